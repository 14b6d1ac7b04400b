import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { navigationRef } from '@/nav/navigationRef';
import type { Theme } from './useTheme';

type Scheme = Theme['themeName'];

let theme: Scheme = 'light';
/** The grounds that screens in front say they have at the top, the latest last. */
let grounds: { scheme: Scheme }[] = [];

/**
 * Keeps the system's clock readable over the screen in front. Before the first screen that is the start picture, on which
 * only light text can be read.
 */
export function updateBarStyle() {
  const ground = navigationRef.isReady() ? (grounds.at(-1)?.scheme ?? theme) : 'dark';
  globalThis.KVStatusBar?.setBarStyle(ground === 'dark' ? 'light-content' : 'dark-content');
}

export function setBarTheme(scheme: Scheme) {
  theme = scheme;
  updateBarStyle();
}

/** For a screen whose picture or color reaches under the status bar and doesn't follow the theme. */
export function useTopGround(scheme: Scheme) {
  useFocusEffect(
    useCallback(() => {
      const ground = { scheme };
      grounds = [...grounds, ground];
      updateBarStyle();
      return () => {
        grounds = grounds.filter((other) => other !== ground);
        updateBarStyle();
      };
    }, [scheme]),
  );
}
