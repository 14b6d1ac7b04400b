import { useEffect, useRef, useState, type CSSProperties } from 'react';
import { View } from 'react-native';
import { http } from './http';
import { isSafePage } from './webAddress';
import type { WebPageProps } from './WebPage';

const BRIDGE = `window.ReactNativeWebView={postMessage:function(text){parent.postMessage(String(text),"*")}};`;
const asText = (script: string) => script.replace(/<\/(script)/gi, '<\\/$1');

/** Fetches the text of a page that needs headers, because a frame can't send any. */
function useFetchedPage(uri: string, headers: Record<string, string> | undefined, script = '', onError?: () => void) {
  const [page, setPage] = useState<string>();
  const key = headers && JSON.stringify(headers);
  useEffect(() => {
    if (!key || !isSafePage(uri)) return undefined;
    const stop = new AbortController();
    // Don't follow redirects, which would send the headers to other sites.
    http
      .send(uri, { headers: JSON.parse(key) as Record<string, string>, redirect: 'error', signal: stop.signal })
      .then(async (response) => {
        if (!response.ok) throw new Error(String(response.status));
        const base = `<base href="${uri.replace(/"/g, '%22')}">`;
        setPage(`${base}<script>${BRIDGE}</script>${await response.text()}<script>${asText(script)}</script>`);
      })
      .catch(() => stop.signal.aborted || onError?.());
    return () => stop.abort();
    // oxlint-disable-next-line react/exhaustive-deps -- a new `onError` must not reload the page
  }, [uri, key, script]);
  return page;
}

export function WebPage({
  uri,
  headers,
  script,
  isPaused,
  onMessage,
  onLoad,
  onError,
  onTouch,
  title,
  style,
}: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const page = useFetchedPage(uri, headers, script, onError);
  const isSafe = isSafePage(uri);

  useEffect(() => {
    if (!isSafe) onError?.();
    // oxlint-disable-next-line react/exhaustive-deps -- report each unsafe URL only once
  }, [uri]);

  useEffect(() => {
    if (isPaused !== undefined) frame.current?.contentWindow?.postMessage(isPaused ? 'pause' : 'resume', '*');
  }, [isPaused]);

  useEffect(() => {
    const receive = ({ source, data }: MessageEvent) => {
      if (source === frame.current?.contentWindow) onMessage?.(typeof data === 'string' ? data : JSON.stringify(data));
    };
    // Pages from other sites don't report clicks, but the first click moves the focus into the frame.
    const blur = () => setTimeout(() => document.activeElement === frame.current && onTouch?.());
    window.addEventListener('message', receive);
    window.addEventListener('blur', blur);
    return () => {
      window.removeEventListener('message', receive);
      window.removeEventListener('blur', blur);
    };
  });

  const isReady = isSafe && (!headers || page !== undefined);
  return (
    <View style={style}>
      {isReady && (
        <iframe
          ref={frame}
          title={title ?? 'Web page'}
          {...(headers ? { srcDoc: page } : { src: inTheme(uri) })}
          sandbox={headers ? 'allow-scripts' : sandboxFor(uri)}
          allow="autoplay; encrypted-media; fullscreen"
          referrerPolicy="strict-origin-when-cross-origin"
          style={headers ? OWN : FILL}
          onLoad={onLoad}
        />
      )}
    </View>
  );
}

/** Adds the app's color scheme to the URLs of the server's own pages, because a frame only knows the system's. */
function inTheme(uri: string) {
  const url = new URL(uri);
  if (url.origin !== location.origin) return uri;
  url.searchParams.set('theme', document.documentElement.style.colorScheme);
  return url.href;
}

/**
 * Players from other sites need access to their own storage. Pages from the app's own origin must not access the app's
 * storage.
 */
const sandboxFor = (uri: string) =>
  `allow-scripts allow-forms allow-popups${new URL(uri).origin === location.origin ? '' : ' allow-same-origin'}`;

const FILL: CSSProperties = { border: 0, flex: 1, width: '100%', height: '100%' };
/**
 * Pages with headers use the light color scheme. In a dark frame, they would get a white background instead of a
 * transparent one.
 */
const OWN: CSSProperties = { ...FILL, colorScheme: 'light' };
