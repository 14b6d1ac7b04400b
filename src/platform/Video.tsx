import { useVideoPlayer, VideoView, type VideoSource } from 'expo-video';
import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState, type Ref } from 'react';
import { AppState, Platform, View, type StyleProp, type ViewStyle } from 'react-native';
import { callMode } from './webrtc';

export interface VideoProgress {
  currentTime: number;
  /** Length of the clip in seconds. 0 while unknown. */
  playableDuration: number;
  seekableDuration: number;
}

export interface VideoControls {
  seek(seconds: number): void;
  fullscreen(): void;
}

export interface VideoProps {
  /** A URL or a packaged clip. */
  source: string | number;
  paused?: boolean;
  muted?: boolean;
  loop?: boolean;
  fit?: 'cover' | 'contain';
  controls?: boolean;
  /** Whether the clip lowers the volume of other apps while playing. */
  lowersOthers?: boolean;
  style?: StyleProp<ViewStyle>;
  onLoad?(clip: { duration: number }): void;
  onProgress?(progress: VideoProgress): void;
  onEnd?(): void;
  onError?(message: string): void;
  /** Called if the browser refuses to play, usually because it requires a click first. Phones always play. */
  onRefused?(): void;
  /**
   * Called when something outside the app pauses a clip with sound, such as a call or unplugged headphones. In browsers,
   * also when a media key pauses or resumes it.
   */
  onToggledOutside?(isPlaying: boolean): void;
  onFullscreenClosed?(): void;
  ref?: Ref<VideoControls>;
}

const sourceOf = (source: string | number): VideoSource =>
  typeof source === 'string' ? { uri: source, useCaching: true } : source;

/** In seconds. Short, because users leave most clips early. */
const BUFFER_OPTIONS = { preferredForwardBufferDuration: 5, minBufferForPlayback: 0.5 };

/** After this time without playback, something outside the app has paused the clip. Looping and seeking take less. */
const INTERRUPTED_MS = 500;
/** On iOS, a clip may stop this long before its end. */
const END_TOLERANCE_S = 0.5;

/** Plays a clip without interrupting other apps. On iPhones, it fails during a live event. */
export function Video(props: VideoProps) {
  // Even a muted player would switch the iPhone's audio to playback, which turns off the user's microphone.
  const [isInCall] = useState(() => Platform.OS === 'ios' && callMode.isOn);
  useEffect(() => {
    if (isInCall) props.onError?.('Clips can’t be played during a live event.');
    // oxlint-disable-next-line react/exhaustive-deps -- report it only once
  }, []);
  return isInCall ? <View style={props.style} /> : <Player {...props} />;
}

function Player(props: VideoProps) {
  const { source, paused = false, muted = false, loop = false, fit = 'cover', controls = false, style, ref } = props;
  const { lowersOthers = false } = props;
  const view = useRef<VideoView>(null);
  const newest = useRef(props);
  useEffect(() => void (newest.current = props));

  const player = useVideoPlayer(sourceOf(source), (created) => {
    created.timeUpdateEventInterval = 0.25;
    created.audioMixingMode = lowersOthers ? 'duckOthers' : 'mixWithOthers';
    created.bufferOptions = BUFFER_OPTIONS;
    // Otherwise, iPhones with AirPlay would send clips that start by themselves to the TV, with sound even if muted.
    created.allowsExternalPlayback = lowersOthers;
  });

  // iPhones restore the volume of other apps when a clip is muted, but not when its player is removed, which happens
  // right after this.
  useLayoutEffect(() => () => void (lowersOthers && (player.muted = true)), [player, lowersOthers]);

  useEffect(() => {
    player.loop = loop;
    player.muted = muted;
    // Let the phone lock during clips that only serve as a background. Set the property only when it changes, because
    // Android would add another listener each time.
    const isWatched = !loop || !muted;
    if (player.keepScreenOnWhilePlaying !== isWatched) player.keepScreenOnWhilePlaying = isWatched;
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

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const reportPause = () => {
      const { paused: isPaused, muted: isMuted, loop: isLooping, onToggledOutside } = newest.current;
      const isOver = !isLooping && player.currentTime > player.duration - END_TOLERANCE_S;
      // Clips also pause when the app leaves the foreground, and resume below.
      if (AppState.currentState !== 'active') return;
      if (isPaused || isOver || player.playing || player.status !== 'readyToPlay') return;
      if (isMuted) player.play();
      else onToggledOutside?.(false);
    };
    const subscriptions = [
      player.addListener('playingChange', ({ isPlaying }) => {
        clearTimeout(timer);
        if (!isPlaying) timer = setTimeout(reportPause, INTERRUPTED_MS);
      }),
      AppState.addEventListener('change', () => clearTimeout(timer)),
    ];
    return () => {
      clearTimeout(timer);
      subscriptions.forEach((subscription) => subscription.remove());
    };
  }, [player]);

  // iOS pauses clips when the app leaves the foreground, but doesn't resume them.
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      const { paused: isPaused, loop: isLooping } = newest.current;
      if (state === 'active' && !isPaused && (isLooping || player.currentTime < player.duration)) player.play();
    });
    return () => subscription.remove();
  }, [player]);

  useImperativeHandle(ref, () => ({
    seek(seconds) {
      player.currentTime = seconds;
      if (!newest.current.paused) player.play(); // iOS pauses the clip at its end.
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
      allowsVideoFrameAnalysis={false} // iOS would display its button for selecting text on paused clips
      // Android's default surface is behind the window, where only one of two overlapping clips is visible.
      surfaceType="textureView"
      onFullscreenExit={() => newest.current.onFullscreenClosed?.()}
    />
  );
}
