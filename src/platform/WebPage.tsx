import { useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';
import { sameOrigin } from './webAddress';

export interface WebPageProps {
  /** Pages open over https only, and over http from this machine. */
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

/** A web page within the app. */
export function WebPage({ uri, headers, script, allow, onMessage, onLoad, onError, onTouch, style }: WebPageProps) {
  const first = useRef(true);
  return (
    <WebView
      source={{ uri, headers }}
      style={style}
      injectedJavaScript={script}
      originWhitelist={['https://*', 'http://localhost:*', 'http://127.0.0.1:*']}
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      incognito={!!headers}
      onShouldStartLoadWithRequest={({ url }) => {
        const isFirst = first.current;
        first.current = false;
        // A page opened with headers stays where it is: another one would get them too.
        return (!headers || sameOrigin(url, uri)) && (isFirst || (allow?.(url) ?? true));
      }}
      onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
      onLoad={onLoad}
      onError={onError}
      onHttpError={onError}
      onTouchStart={onTouch}
    />
  );
}
