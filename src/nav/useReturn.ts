import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { APP_EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStable } from '@/core/useStable';
import type { ScreenProps } from './params';

type Navigation = Pick<ScreenProps['navigation'], 'isFocused' | 'addListener'>;

/**
 * Calls back when the user returns to the app and this screen is in front. If `waits` is set and another screen is in
 * front, calls back once the user has returned from that one.
 */
export function useResume(navigation: Navigation, onResume: () => void, waits = false) {
  const act = useStable(onResume);
  useEffect(() => {
    let isDue = false;
    const resume = () => {
      isDue = waits && !navigation.isFocused();
      if (navigation.isFocused()) act();
    };
    const subscription = EventEmitterManager.addListener(null, APP_EVENTS.RESUME, resume);
    const stop = navigation.addListener('focus', () => isDue && resume());
    return () => {
      subscription.remove();
      stop();
    };
  }, [navigation, act, waits]);
}

/** Calls back when the user returns to the screen from another one or from another app, but not when it opens. */
export function useReturn(navigation: Navigation, onReturn: () => void) {
  const act = useStable(onReturn);
  useResume(navigation, act);
  useEffect(() => {
    let wasCovered = false;
    const subscriptions = [
      navigation.addListener('blur', () => void (wasCovered = true)),
      navigation.addListener('focus', () => {
        if (wasCovered) act();
        wasCovered = false;
      }),
    ];
    return () => subscriptions.forEach((stop) => stop());
  }, [navigation, act]);
}

/** A component outside of all screens is always in front. */
const noScreen: Navigation = { isFocused: () => true, addListener: () => () => {} };

/** Retries a failed request when the user returns. Use it in the component that displays the error. */
export function useRetryOnReturn(retry?: () => void) {
  useReturn((useContext(NavigationContext) as Navigation | undefined) ?? noScreen, () => retry?.());
}
