import { useEffect } from 'react';
import { useStable } from '@/core/useStable';
import type { ScreenProps } from './params';

/** Runs each time that a screen is in front again after others lay above it; not when it opens. */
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
    return () => subscriptions.forEach((stop) => stop());
  }, [navigation, act]);
}
