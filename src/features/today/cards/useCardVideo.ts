import { useEffect, useRef, useState } from 'react';
import { Platform } from 'react-native';
import type { VideoControls, VideoProgress } from '@/platform/Video';

/** How much of a clip the user has watched. Times are in seconds. */
export interface ClipView {
  currentTime: number;
  length: number;
  didUseFullScreen: boolean;
  isRepeating: boolean;
  /** Whether the user left the clip before its end. */
  navigatedAway?: boolean;
}

interface Options {
  /** Whether the card is in view. Other cards have no players. */
  active: boolean;
  /** Whether the card has its own clip, such as a trailer. */
  hasClip: boolean;
  /** Whether the card has a video in its background. If it also has a clip, both start together. */
  hasGround?: boolean;
  onView(view: ClipView): void;
}

const NONE = { ground: false, clip: false };
/** A clip counts as watched to the end when less than this remains. */
const END_TOLERANCE_S = 1;
/** Minimum time between two reports that the clip has ended. */
const MIN_END_INTERVAL_MS = 2000;
/** Gives the background video time to seek before it pauses or resumes. */
const TOGGLE_DELAY_MS = 100;

/**
 * Whether a card plays a video in its background. On phones, cards with a trailer don't, because they would have to
 * download it twice.
 */
export const playsBehind = (hasTrailer: boolean) => Platform.OS === 'web' || !hasTrailer;

/** Returns the state and the props of a card's video players, and reports how much of the clip the user has watched. */
export function useCardVideo({ active, hasClip, hasGround = true, onView }: Options) {
  const [loaded, setLoaded] = useState(NONE);
  const [muted, setMuted] = useState(true);
  const [stopped, setStopped] = useState(false);
  /** Whether the full-screen player covers the card. */
  const [covered, setCovered] = useState(false);
  const ground = useRef<VideoControls>(null);
  const clip = useRef<VideoControls>(null);
  const seen = useRef({
    any: false,
    time: 0,
    length: 0,
    ended: false,
    repeating: false,
    full: false,
    usedFull: false,
    /** Start position of the players, in seconds. */
    start: 0,
  });
  const report = useRef(onView);
  useEffect(() => void (report.current = onView));

  // The card's players are unmounted while it is out of view, so they have to load again.
  if (!active && loaded !== NONE) setLoaded(NONE);
  // The clip plays again when the card comes back into view, even if it was paused or covered.
  if (!active && covered) setCovered(false);
  if (!active && stopped) setStopped(false);
  const ready = active && (loaded.ground || !hasGround) && (loaded.clip || !hasClip);
  const playing = ready && !stopped && !covered;

  const view = (part: Partial<ClipView>) =>
    report.current({
      currentTime: seen.current.time,
      length: seen.current.length,
      didUseFullScreen: seen.current.usedFull,
      isRepeating: seen.current.repeating,
      ...part,
    });

  useEffect(() => {
    const { any, full } = seen.current;
    if (active) seen.current.full = false;
    else if (!full) {
      seen.current.start = 0;
      if (hasClip && any) view({ navigatedAway: true });
    }
  }, [active, hasClip]);

  function onProgress({ currentTime, playableDuration: length }: VideoProgress) {
    const now = seen.current;
    Object.assign(now, { any: true, time: currentTime, length });
    if (!length || now.ended || length - currentTime >= END_TOLERANCE_S) return;
    now.ended = true;
    view({ currentTime: length });
    now.repeating = true;
    setTimeout(() => void (now.ended = false), MIN_END_INTERVAL_MS);
  }

  const hasLoaded = (name: keyof typeof NONE, player: VideoControls | null) => {
    if (seen.current.start) player?.seek(seen.current.start);
    setLoaded((now) => ({ ...now, [name]: true }));
  };

  return {
    playing,
    muted,
    /** Whether all players have loaded. */
    ready,
    toggleMuted: () => setMuted(!muted),
    /** Syncs the background video with the clip, then pauses or resumes them. */
    togglePlaying() {
      ground.current?.seek(seen.current.time);
      setTimeout(() => setStopped((now) => !now), TOGGLE_DELAY_MS);
    },
    /**
     * Call when the card changes to another clip, so that the new clip starts from the beginning. With `isReported`,
     * also reports that the user left the previous clip.
     */
    changeClip(isReported: boolean) {
      if (isReported && seen.current.any) view({ navigatedAway: true });
      Object.assign(seen.current, { any: false, time: 0, length: 0, start: 0, repeating: false, usedFull: false });
      setStopped(false);
    },
    position: () => seen.current.time,

    /** Props of the background player. */
    ground: {
      ref: ground,
      paused: !playing,
      muted: true,
      loop: true,
      onLoad: () => hasLoaded('ground', ground.current),
    },
    /** Props of the clip's player. */
    clip: {
      ref: clip,
      paused: !playing,
      muted,
      loop: true,
      onLoad: () => hasLoaded('clip', clip.current),
      onProgress,
      // If the browser refuses to play the clip with sound, mute it, because most cards have no button to resume it.
      // iPhones in Low Power Mode refuse even muted clips until the user presses "Play".
      onRefused: () => (muted ? setStopped(true) : setMuted(true)),
      onToggledOutside(isPlaying: boolean) {
        if (isPlaying) setStopped(false);
        else if (!seen.current.full) setMuted(true);
      },
    },

    /**
     * Pauses for the full-screen player and returns its start position: 0 for a muted clip, because the user wasn't
     * following it.
     */
    enterFullScreen() {
      setCovered(true);
      Object.assign(seen.current, { full: true, usedFull: true, start: seen.current.time });
      return muted ? 0 : seen.current.time;
    },
    /** Resumes at the position where the full-screen player was closed, and stays silent if the user muted it there. */
    leaveFullScreen(position = 0, isMuted = false) {
      if (isMuted) setMuted(true);
      Object.assign(seen.current, { full: false, time: position, start: position });
      ground.current?.seek(position);
      clip.current?.seek(position);
      setCovered(false);
      setStopped(false);
    },
    isFullScreen: () => seen.current.full,

    /** Shows the clip's own player in full screen, with sound. */
    expandClip() {
      Object.assign(seen.current, { full: true, usedFull: true });
      setMuted(false);
      clip.current?.fullscreen();
    },
    shrinkClip() {
      seen.current.full = false;
      setMuted(true);
    },
  };
}

export type CardVideo = ReturnType<typeof useCardVideo>;
