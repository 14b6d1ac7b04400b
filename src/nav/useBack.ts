import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { useStable } from '@/core/useStable';
import { shell } from '@/platform/shell';

/** Runs when the user presses Back or Escape, as long as it is `on`; in a screen only while that is in front. */
export function useBack(act: () => void, on = true) {
  const screen = useContext(NavigationContext);
  const answer = useStable(() => {
    act();
    return true;
  });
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
