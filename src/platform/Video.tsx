import { useVideoPlayer, VideoView, type VideoSource } from 'expo-video';
import { useEffect, useImperativeHandle, useRef, type Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface VideoProgress {
  currentTime: number;
  /** How far the clip can be played, in seconds; 0 until that is known. */
  playableDuration: number;
  seekableDuration: number;
}

export interface VideoControls {
  seek(seconds: number): void;
  fullscreen(): void;
}

export interface VideoProps {
  /** An address, or a packaged clip. */
  source: string | number;
  paused?: boolean;
  muted?: boolean;
  loop?: boolean;
  fit?: 'cover' | 'contain';
  controls?: boolean;
  /** Other apps' sound is lowered while it plays; otherwise both are heard. */
  lowersOthers?: boolean;
  style?: StyleProp<ViewStyle>;
  onLoad?(clip: { duration: number }): void;
  onProgress?(progress: VideoProgress): void;
  onEnd?(): void;
  onError?(message: string): void;
  /** The clip stands still although `paused` is off: the browser wants a click first. Phones always play. */
  onRefused?(): void;
  onFullscreenClosed?(): void;
  ref?: Ref<VideoControls>;
}

const sourceOf = (source: string | number): VideoSource =>
  typeof source === 'string' ? { uri: source, useCaching: true } : source;

/** In seconds. Most clips are left after a few; nobody should pay for the rest. */
const BUFFER = { preferredForwardBufferDuration: 5, minBufferForPlayback: 0.5 };

/** Plays a clip, beside whatever other apps play. */
export function Video(props: VideoProps) {
  const { source, paused = false, muted = false, loop = false, fit = 'cover', controls = false, style, ref } = props;
  const { lowersOthers = false } = props;
  const view = useRef<VideoView>(null);
  const newest = useRef(props);
  useEffect(() => void (newest.current = props));

  const player = useVideoPlayer(sourceOf(source), (created) => {
    created.timeUpdateEventInterval = 0.25;
    created.audioMixingMode = lowersOthers ? 'duckOthers' : 'mixWithOthers';
    created.bufferOptions = BUFFER;
  });

  useEffect(() => {
    player.loop = loop;
    player.muted = muted;
    if (paused) player.pause();
    else player.play();
  }, [player, paused, muted, loop]);

  useEffect(() => {
    const subscriptions = [
      player.addListener('sourceLoad', ({ duration }) => newest.current.onLoad?.({ duration })),
      player.addListener('playToEnd', () => newest.current.onEnd?.()),
      player.addListener('statusChange', ({ error }) => error && newest.current.onError?.(error.message)),
      player.addListener('timeUpdate', ({ currentTime }) =>
        newest.current.onProgress?.({
          currentTime,
          playableDuration: player.duration,
          seekableDuration: player.duration,
        }),
      ),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [player]);

  useImperativeHandle(ref, () => ({
    seek(seconds) {
      player.currentTime = seconds;
      if (!newest.current.paused) player.play(); // at its end an iPhone has paused it
    },
    fullscreen: () => void view.current?.enterFullscreen().catch(() => {}),
  }));

  return (
    <VideoView
      ref={view}
      player={player}
      style={style}
      contentFit={fit}
      nativeControls={controls}
      // Android's other surface lies beneath the window, where two clips over each other show one.
      surfaceType="textureView"
      onFullscreenExit={() => newest.current.onFullscreenClosed?.()}
    />
  );
}
