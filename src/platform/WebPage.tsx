import { useEffect, useRef } from 'react';
import { Platform, View, type StyleProp, type ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';
import { otherApps } from './otherApps';
import { isSafePage, sameOrigin } from './webAddress';

export interface WebPageProps {
  /** Pages open over https only, and over http from this machine and the app's own service. */
  uri: string;
  /** Sent to the page's own origin only. */
  headers?: Record<string, string>;
  /** Runs in the page when it has loaded. Browsers allow that only for pages opened with `headers`. */
  script?: string;
  /** Whether the page may go to an address. Browsers don't ask. */
  allow?(url: string): boolean;
  /** The text that the page has posted to the app. */
  onMessage?(text: string): void;
  onLoad?(): void;
  onError?(): void;
  /** The user has done something in the page. */
  onTouch?(): void;
  title?: string;
  style?: StyleProp<ViewStyle>;
}

/** Whatever isn't on this list the library would hand to the system, which opens any app. */
const ALL = ['*'];
/** What a player or advert within the page may show. */
const INNER = /^(https:|about:|blob:|data:)/i;
/** Android asks about pages within the page only when they have such an address, and doesn't say which kind it asks about. */
const INNER_ON_ANDROID = /^(about:|blob:|data:)/i;
const WRITING = /^(mailto|sms|tel):/i;

/** A web page within the app. */
export function WebPage({ uri, headers, script, allow, onMessage, onLoad, onError, onTouch, style }: WebPageProps) {
  /** iOS asks for the page itself too, before it loads; Android only for what follows. */
  const first = useRef(Platform.OS === 'ios');
  const isSafe = isSafePage(uri);

  useEffect(() => {
    if (!isSafe) onError?.();
    // oxlint-disable-next-line react/exhaustive-deps -- once for each address
  }, [uri]);

  function mayGo({ url, isTopFrame = !INNER_ON_ANDROID.test(url) }: { url: string; isTopFrame?: boolean }) {
    if (!isTopFrame) return INNER.test(url);
    if (WRITING.test(url)) void otherApps.open(url);
    if (!isSafePage(url)) return false;
    const isFirst = first.current;
    first.current = false;
    // A page opened with headers stays where it is: another one would get them too.
    return (!headers || sameOrigin(url, uri)) && (isFirst || (allow?.(url) ?? true));
  }

  if (!isSafe) return <View style={style} />;
  return (
    <WebView
      source={{ uri, headers }}
      style={style}
      injectedJavaScript={script}
      originWhitelist={ALL}
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      // A sign-out can't clear the cookies of pages on iOS, so none are kept there.
      incognito={Platform.OS === 'ios' || !!headers}
      onShouldStartLoadWithRequest={mayGo}
      onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
      onLoad={onLoad}
      onError={onError}
      onHttpError={onError}
      onTouchStart={onTouch}
    />
  );
}
