import { useEffect } from 'react';
import { useStable } from '@/core/useStable';
import type { ScreenProps } from './params';

/** Calls back when the screen regains focus, but not when it opens. */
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
