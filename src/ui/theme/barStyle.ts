import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { navigationRef } from '@/nav/navigationRef';
import type { Theme } from './useTheme';

type Scheme = Theme['themeName'];

let theme: Scheme = 'light';
/** What is behind the status bar, most recent last. Without a scheme, it follows the theme. */
let grounds: { scheme?: Scheme }[] = [];
/** Whether a banner in the theme's color covers the top of all screens. */
let isUnderBanner = false;

/**
 * Keeps the system's status bar readable on top of the current screen. Until the first screen appears, the splash
 * screen is visible, which needs light text.
 */
export function updateBarStyle() {
  const ground = (!isUnderBanner && grounds.at(-1)?.scheme) || theme;
  const isLight = !navigationRef.isReady() || ground === 'dark';
  globalThis.KVStatusBar?.setBarStyle(isLight ? 'light-content' : 'dark-content');
}

export function setBarTheme(scheme: Scheme) {
  theme = scheme;
  updateBarStyle();
}

/** Call this when the banner appears, and the returned function when it has gone. */
export function addBanner() {
  isUnderBanner = true;
  updateBarStyle();
  return () => {
    isUnderBanner = false;
    updateBarStyle();
  };
}

export const topGround = () => grounds.at(-1)?.scheme;

/** For whatever covers the current screen. Returns a function that undoes it. */
export function addTopGround(scheme?: Scheme) {
  const ground = { scheme };
  grounds = [...grounds, ground];
  updateBarStyle();
  return () => {
    grounds = grounds.filter((other) => other !== ground);
    updateBarStyle();
  };
}

/**
 * Call this in a screen whose top doesn't change with the theme, for example because there is a picture. Keeps the text
 * of the status bar readable there while the screen is focused.
 */
export function useTopGround(scheme?: Scheme) {
  useFocusEffect(useCallback(() => addTopGround(scheme), [scheme]));
}
