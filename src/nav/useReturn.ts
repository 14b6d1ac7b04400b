import { useEffect } from 'react';
import { APP_EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStable } from '@/core/useStable';
import type { ScreenProps } from './params';

/** Calls back when the user returns to the screen from another one or from another app, but not when it opens. */
export function useReturn(navigation: ScreenProps['navigation'], onReturn: () => void) {
  const act = useStable(onReturn);
  useEffect(() => {
    let wasCovered = false;
    const subscriptions = [
      navigation.addListener('blur', () => void (wasCovered = true)),
      navigation.addListener('focus', () => {
        if (wasCovered) act();
        wasCovered = false;
      }),
    ];
    const resume = EventEmitterManager.addListener(null, APP_EVENTS.RESUME, () => navigation.isFocused() && act());
    return () => {
      subscriptions.forEach((stop) => stop());
      resume.remove();
    };
  }, [navigation, act]);
}
