import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { useStable } from '@/core/useStable';
import { shell } from '@/platform/shell';

/**
 * Calls `act` when the user presses Back or Escape, if `on` is set and the screen is focused. If `act` returns false,
 * Back continues with the next handler. Set `isAbove` for a modal that stays on top of all screens.
 */
export function useBack(act: () => void | false, on = true, isAbove = false) {
  const parent = useContext(NavigationContext);
  const screen = isAbove ? undefined : parent;
  const answer = useStable(() => act() !== false);
  useEffect(() => {
    if (!on) return undefined;
    let stop: (() => void) | undefined;
    const begin = () => void (stop ??= shell.onBack(answer));
    const end = () => {
      stop?.();
      stop = undefined;
    };
    if (!screen || screen.isFocused()) begin();
    const subscriptions = [screen?.addListener('focus', begin), screen?.addListener('blur', end)];
    return () => {
      end();
      subscriptions.forEach((unsubscribe) => unsubscribe?.());
    };
  }, [on, screen, answer]);
}
