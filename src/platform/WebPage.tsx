import { useEffect, useRef, useState } from 'react';
import { Platform, View, type StyleProp, type ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';
import { deviceInfo } from './deviceInfo';
import { links } from './links';
import { otherApps } from './otherApps';
import { shell } from './shell';
import { isSafePage, sameOrigin } from './webAddress';

export interface WebPageProps {
  /** Must be https, unless it is on this device or on the app's own server. */
  uri: string;
  /** Sent only to the page's own origin. */
  headers?: Record<string, string>;
  /** Runs in the page after it has loaded. In browsers, only runs in pages with `headers`. */
  script?: string;
  /** Whether the page may navigate to a URL. Never called in browsers. */
  allow?(url: string): boolean;
  /**
   * Whether something covers the page. The page receives the message "pause" when it is covered, and "resume" when it
   * no longer is.
   */
  isPaused?: boolean;
  /** Called with the text that the page posts to the app. */
  onMessage?(text: string): void;
  onLoad?(): void;
  onError?(): void;
  onTouch?(): void;
  title?: string;
  style?: StyleProp<ViewStyle>;
}

/**
 * Allows all URLs here, so that `onShouldStartLoadWithRequest` is called for each of them and can reject it. If this
 * list rejected a URL, the library would pass it to the system, which may open any app.
 */
const ANY_URL = ['*'];
/** URLs that frames may load, for example for players and ads. */
const FRAME_URL = /^(https:|about:|blob:|data:)/i;
/** Android doesn't report whether a URL is for a frame, but only frames use these schemes. */
const ANDROID_FRAME_URL = /^(about:|blob:|data:)/i;
const WRITING = /^(mailto|sms|tel):/i;
const FULL_SCREEN = 'full screen: ';
/** Tells the app when a video fills the screen, so that Android's Back closes it instead of the app's page. */
const FULL_SCREEN_SCRIPT = `;document.addEventListener('fullscreenchange', () =>
  ReactNativeWebView.postMessage('${FULL_SCREEN}' + !!document.fullscreenElement));`;

/** Opens a page's link to a new window, such as “Watch on YouTube” in a video that can't be played elsewhere. */
function openWindow(url: string) {
  if (WRITING.test(url)) void otherApps.open(url);
  else if (isSafePage(url)) void links.open(url);
}

export function WebPage({
  uri,
  headers,
  script,
  isPaused,
  allow,
  onMessage,
  onLoad,
  onError,
  onTouch,
  style,
}: WebPageProps) {
  const view = useRef<WebView>(null);
  /** Whether the next navigation is to the initial page. Only iOS reports that navigation. */
  const first = useRef(Platform.OS === 'ios');
  /** Counts how often the page's process has ended. Systems end it to free memory, which leaves the view blank. */
  const [endings, setEndings] = useState(0);
  const startAgain = () => {
    first.current = Platform.OS === 'ios';
    setEndings((count) => count + 1);
  };
  const isSafe = isSafePage(uri);

  const [isFull, setFull] = useState(false);
  useEffect(() => {
    if (!isFull) return undefined;
    return shell.onBack(() => {
      view.current?.injectJavaScript('document.exitFullscreen(); true;');
      setFull(false); // a page that stays in full screen must not block Back
      return true;
    });
  }, [isFull]);

  useEffect(() => {
    if (!isSafe) onError?.();
    // oxlint-disable-next-line react/exhaustive-deps -- report each unsafe URL only once
  }, [uri]);

  useEffect(() => {
    if (isPaused === undefined) return;
    view.current?.injectJavaScript(`window.postMessage('${isPaused ? 'pause' : 'resume'}', '*'); true;`);
  }, [isPaused]);

  function mayGo({ url, isTopFrame = !ANDROID_FRAME_URL.test(url) }: { url: string; isTopFrame?: boolean }) {
    if (!isTopFrame) return FRAME_URL.test(url);
    if (WRITING.test(url)) void otherApps.open(url);
    if (!isSafePage(url)) return false;
    const isFirst = first.current;
    first.current = false;
    // A page with headers can't navigate to another site, because a redirect would send the headers there.
    return (!headers || sameOrigin(url, uri)) && (isFirst || (allow?.(url) ?? true));
  }

  if (!isSafe) return <View style={style} />;
  return (
    <WebView
      key={endings}
      ref={view}
      // Without a referrer, some video players refuse to play. Apps identify themselves by their bundle id.
      source={{ uri, headers: { Referer: `https://${deviceInfo.bundleId()}`, ...headers } }}
      style={style}
      injectedJavaScript={Platform.OS === 'android' ? (script ?? '') + FULL_SCREEN_SCRIPT : script}
      originWhitelist={ANY_URL}
      allowsInlineMediaPlayback
      allowsFullscreenVideo // without it, the full-screen button of video players does nothing on Android
      mediaPlaybackRequiresUserAction={false}
      // Use incognito mode on iOS, because signing out can't clear the cookies of web pages there.
      incognito={Platform.OS === 'ios' || !!headers}
      onShouldStartLoadWithRequest={mayGo}
      onOpenWindow={({ nativeEvent }) => openWindow(nativeEvent.targetUrl)}
      onMessage={({ nativeEvent: { data } }) => {
        if (data.startsWith(FULL_SCREEN)) setFull(data === `${FULL_SCREEN}true`);
        else onMessage?.(data);
      }}
      onLoad={onLoad}
      onError={onError}
      onHttpError={onError}
      onContentProcessDidTerminate={startAgain}
      onRenderProcessGone={startAgain}
      onTouchStart={onTouch}
    />
  );
}
