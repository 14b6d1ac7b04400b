import { useEffect, useImperativeHandle, useRef, useState, type CSSProperties } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import type { VideoProps } from './Video';

/**
 * Returns a clip's URL. In browsers, the bundler replaces packaged clips with their URLs, so other values only occur in
 * unit tests.
 */
const addressOf = (source: string | number) =>
  typeof source === 'string' ? source : (Image.resolveAssetSource?.(source)?.uri ?? String(source));

/** Browsers on iPhones have their own functions and events for clips in full screen. */
type SafariVideo = HTMLVideoElement & { webkitEnterFullscreen?(): void };

const finite = (seconds: number) => (Number.isFinite(seconds) ? seconds : 0);

export function Video(props: VideoProps) {
  const { source, paused = false, muted = false, loop = false, fit = 'cover', controls, style, ref } = props;
  const element = useRef<HTMLVideoElement>(null);
  const newest = useRef(props);
  useEffect(() => void (newest.current = props));

  const [play] = useState(
    () => () =>
      element.current?.play().catch((error: Error) => {
        // "AbortError" means that the video was paused or replaced in the meantime.
        if (error.name !== 'AbortError') newest.current.onRefused?.();
      }),
  );

  // Also run this after a change of `muted`, because browsers that refuse to play a clip with sound may play it
  // without.
  useEffect(() => {
    if (paused) element.current?.pause();
    else if (!element.current?.ended) void play();
  }, [paused, muted, source, play]);

  // As on phones, clips pause while the app is in the background. Clips that the user has paused, for example with a
  // media key, stay paused.
  useEffect(() => {
    let wasPlaying = false;
    const follow = () => {
      if (document.visibilityState !== 'visible') {
        wasPlaying ||= element.current?.paused === false;
        element.current?.pause();
      } else {
        if (wasPlaying && !newest.current.paused) void play();
        wasPlaying = false;
      }
    };
    document.addEventListener('visibilitychange', follow);
    return () => document.removeEventListener('visibilitychange', follow);
  }, [play]);

  // A cached clip may have loaded before React attached its listeners.
  useEffect(() => {
    const video = element.current;
    if (video && video.readyState >= video.HAVE_METADATA) props.onLoad?.({ duration: finite(video.duration) });
    // oxlint-disable-next-line react/exhaustive-deps -- `onLoadedMetadata` reports later clips
  }, []);

  useEffect(() => {
    const video = element.current;
    const onChange = () => document.fullscreenElement !== video && newest.current.onFullscreenClosed?.();
    const events = ['fullscreenchange', 'webkitendfullscreen'];
    for (const event of events) video?.addEventListener(event, onChange);
    return () => events.forEach((event) => video?.removeEventListener(event, onChange));
  }, []);

  useImperativeHandle(ref, () => ({
    seek(seconds) {
      if (!element.current) return;
      element.current.currentTime = seconds;
      if (!paused) void play(); // The element pauses itself at the end.
    },
    fullscreen() {
      const video: SafariVideo | null = element.current;
      if (video?.webkitEnterFullscreen && !video.requestFullscreen) video.webkitEnterFullscreen();
      else video?.requestFullscreen?.().catch(() => {});
    },
  }));

  return (
    <View style={[style, styles.clip]}>
      {/* oxlint-disable-next-line jsx-a11y/media-has-caption -- trailers have no captions */}
      <video
        ref={element}
        src={addressOf(source)}
        muted={muted}
        loop={loop}
        controls={controls}
        playsInline
        preload="auto"
        style={{ ...FILL, objectFit: fit }}
        onLoadedMetadata={({ currentTarget }) => props.onLoad?.({ duration: finite(currentTarget.duration) })}
        onPause={({ currentTarget: { paused: isPaused, ended } }) => {
          if (isPaused && !ended && !paused && document.visibilityState === 'visible') props.onToggledOutside?.(false);
        }}
        onPlay={({ currentTarget }) => {
          if (!currentTarget.paused && paused) props.onToggledOutside?.(true);
        }}
        onEnded={() => props.onEnd?.()}
        onError={({ currentTarget }) => props.onError?.(currentTarget.error?.message || 'The clip can’t be played.')}
        onTimeUpdate={({ currentTarget: { currentTime, duration, seekable } }) =>
          props.onProgress?.({
            currentTime,
            playableDuration: finite(duration),
            seekableDuration: seekable.length ? finite(seekable.end(seekable.length - 1)) : 0,
          })
        }
      />
    </View>
  );
}

const FILL: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' };
const styles = StyleSheet.create({ clip: { overflow: 'hidden' } });
