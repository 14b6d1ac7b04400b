import { useEffect, useRef, useState } from 'react';
import type { VideoControls, VideoProgress } from '@/platform/Video';

/** How much of a clip was seen. */
export interface ClipView {
  currentTime: number;
  length: number;
  didUseFullScreen: boolean;
  isRepeating: boolean;
  /** The card went out of view; otherwise the clip has come to its end. */
  navigatedAway?: boolean;
}

interface Options {
  /** Only the card in view has players. */
  active: boolean;
  /** Besides the moving ground there is a clip to watch; both start together. */
  hasClip: boolean;
  /** False where the clip is all that plays. */
  hasGround?: boolean;
  onView(view: ClipView): void;
}

const NONE = { ground: false, clip: false };
/** This near to its end, in seconds, a clip counts as seen. */
const NEAR_END = 1;
/** Its end is reported once in this time. */
const ONE_END_MS = 2000;
/** Lets the ground find its place first. */
const TOGGLE_MS = 100;

/** Plays a card's clips while it is in view and reports how much of them was seen. */
export function useCardVideo({ active, hasClip, hasGround = true, onView }: Options) {
  const [loaded, setLoaded] = useState(NONE);
  const [muted, setMuted] = useState(true);
  const [stopped, setStopped] = useState(false);
  /** A full-screen player lies over the card, or is about to. */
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
    /** Where the players begin when they have loaded. */
    start: 0,
  });
  const report = useRef(onView);
  useEffect(() => void (report.current = onView));

  // Players that are gone have loaded nothing.
  if (!active && loaded !== NONE) setLoaded(NONE);
  // Whatever lay over the card, and whether or not it was paused, it plays again as soon as it is in view.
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
    if (!length || now.ended || length - currentTime >= NEAR_END) return;
    now.ended = true;
    view({ currentTime: length });
    now.repeating = true;
    setTimeout(() => void (now.ended = false), ONE_END_MS);
  }

  const hasLoaded = (name: keyof typeof NONE, player: VideoControls | null) => {
    if (seen.current.start) player?.seek(seen.current.start);
    setLoaded((now) => ({ ...now, [name]: true }));
  };

  return {
    playing,
    muted,
    /** The players have their pictures, whether or not they move. */
    ready,
    toggleMuted: () => setMuted(!muted),
    /** Stops or goes on, with the ground where the clip is. */
    togglePlaying() {
      ground.current?.seek(seen.current.time);
      setTimeout(() => setStopped((now) => !now), TOGGLE_MS);
    },
    /** Another clip takes the place of this one, from its beginning. `isReported` when the user left this one early. */
    changeClip(isReported: boolean) {
      if (isReported && seen.current.any) view({ navigatedAway: true });
      Object.assign(seen.current, { any: false, time: 0, length: 0, start: 0, repeating: false, usedFull: false });
      setStopped(false);
    },
    position: () => seen.current.time,

    /** For the player behind everything. */
    ground: {
      ref: ground,
      paused: !playing,
      muted: true,
      loop: true,
      onLoad: () => hasLoaded('ground', ground.current),
    },
    /** For the player of the clip itself. */
    clip: {
      ref: clip,
      paused: !playing,
      muted,
      loop: true,
      onLoad: () => hasLoaded('clip', clip.current),
      onProgress,
    },

    /** Stops for the full-screen player. Returns where that begins: a silent clip was not followed. */
    enterFullScreen() {
      setCovered(true);
      Object.assign(seen.current, { full: true, usedFull: true, start: seen.current.time });
      return muted ? 0 : seen.current.time;
    },
    /** Goes on where the full-screen player was left. */
    leaveFullScreen(position = 0) {
      Object.assign(seen.current, { full: false, time: position, start: position });
      ground.current?.seek(position);
      clip.current?.seek(position);
      setCovered(false);
      setStopped(false);
    },
    isFullScreen: () => seen.current.full,

    /** Shows the clip itself over the whole screen, with its sound. */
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
