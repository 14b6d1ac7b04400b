import { useLayoutEffect, useState } from 'react';
import { AccessibilityInfo, Animated, Easing, Platform } from 'react-native';
import { useStable } from '@/core/useStable';
import { settle } from '@/platform/settle';
import { startPicture } from '@/platform/startPicture';
import { prepareSplash, Splash } from './Splash';

interface Entry {
  /** Initial offset to the right, for a window that is 375 points wide. */
  offset: number;
  delay?: number;
  fade?: { duration: number; delay: number };
}

/** All elements take the same time to move, so those with a larger offset move faster. */
const ENTRIES = {
  logo: { offset: 132, fade: { duration: 100, delay: 100 } },
  slides: { offset: 375 },
  message: { offset: 595, fade: { duration: 50, delay: 100 } },
  dots: { offset: 140, delay: 202, fade: { duration: 100, delay: 437 } },
  google: { offset: 490 },
  facebook: { offset: 680 },
  email: { offset: 870 },
  apple: { offset: 1060 },
  terms: { offset: 69, fade: { duration: 336, delay: 300 } },
} satisfies Record<string, Entry>;

type EntranceName = keyof typeof ENTRIES;

const NAMES = Object.keys(ENTRIES) as EntranceName[];
const ENTRANCE_DELAY_MS = 3798;
const SPLASH_DURATION_MS = 4000;
const MOVE_MS = 672;
const MOVE_EASING = Easing.bezier(0.5, 0, 0, 1);
const useNativeDriver = Platform.OS !== 'web';

/** The splash animation is skipped if the app took longer than this to start. */
const MAX_START_MS = 3000;
const SPLASH_TIMEOUT_MS = 1500;

async function mayPlay() {
  if (startPicture.age() > MAX_START_MS || (await AccessibilityInfo.isReduceMotionEnabled())) return false;
  return settle(() => prepareSplash().then(() => true), false, SPLASH_TIMEOUT_MS);
}

/** The splash animation plays at most once per app start. */
let played = false;

const newValues = () =>
  Object.fromEntries(
    NAMES.map((name) => [
      name,
      { place: new Animated.Value(played ? 1 : 0), sight: new Animated.Value(played ? 1 : 0) },
    ]),
  ) as Record<EntranceName, { place: Animated.Value; sight: Animated.Value }>;

type Values = ReturnType<typeof newValues>;

const movesOf = (values: Values) =>
  Animated.parallel(
    NAMES.flatMap((name) => {
      const { delay = 0, fade = { duration: 0, delay: 0 } }: Entry = ENTRIES[name];
      const { place, sight } = values[name];
      const common = { toValue: 1, useNativeDriver };
      return [
        Animated.timing(place, { ...common, duration: MOVE_MS, delay: ENTRANCE_DELAY_MS + delay, easing: MOVE_EASING }),
        Animated.timing(sight, { ...common, duration: fade.duration, delay: ENTRANCE_DELAY_MS + fade.delay }),
      ];
    }),
  );

interface Props {
  values: Values;
  /** Called when the splash animation has ended or was skipped. */
  onOver(): void;
}

/**
 * Plays the splash animation. As it ends, the elements of the welcome screen move into place. If it is skipped, they
 * appear immediately. This is a separate component, so that its state doesn't re-render the whole screen.
 */
export function Entrance({ values, onOver }: Props) {
  const [isPlaying, setPlaying] = useState(false);
  const finish = useStable(onOver);

  useLayoutEffect(() => {
    if (played) return finish();
    let open = true;
    let timer: ReturnType<typeof setTimeout>;
    const moves = movesOf(values);
    const end = () => {
      played = true;
      setPlaying(false);
      finish();
    };
    void mayPlay().then((plays) => {
      if (!open) return;
      if (!plays) {
        for (const { place, sight } of Object.values(values)) [place, sight].forEach((value) => value.setValue(1));
        end();
        return startPicture.leave();
      }
      setPlaying(true);
      moves.start();
      startPicture.leave();
      timer = setTimeout(end, SPLASH_DURATION_MS);
    });
    return () => {
      open = false;
      clearTimeout(timer);
      moves.stop();
    };
  }, [values, finish]);

  return isPlaying ? <Splash /> : null;
}

export function useEntrance(width: number) {
  const [values] = useState(newValues);

  const styleOf = (name: EntranceName) => {
    const { place, sight } = values[name];
    const outputRange = [(ENTRIES[name].offset * width) / 375, 0];
    return { opacity: sight, transform: [{ translateX: place.interpolate({ inputRange: [0, 1], outputRange }) }] };
  };

  return { values, styleOf };
}
