import { useEffect } from 'react';
import { useStable } from '@/core/useStable';
import { closeSelf } from './closeSelf';
import type { ScreenProps } from './params';
import { useBack } from './useBack';

/**
 * Calls `act` when the user goes back from the screen in any way, including a swipe. Doesn't call it when a link or a
 * tab closes the screen.
 */
export function useWentBack({ navigation, route }: Pick<ScreenProps, 'navigation' | 'route'>, act?: () => void) {
  const answer = useStable(() => act?.());
  // In browsers, the Back button replaces the whole stack, as links do, so `beforeRemove` would report no "POP". Close
  // the screen here instead.
  useBack(() => closeSelf({ navigation, route }), !!act);
  useEffect(
    () =>
      navigation.addListener('beforeRemove', ({ data }) => {
        if (['POP', 'GO_BACK'].includes(data.action.type)) answer();
      }),
    [navigation, answer],
  );
}
