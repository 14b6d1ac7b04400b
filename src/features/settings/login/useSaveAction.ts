import { useEffect, useMemo, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { useStable } from '@/core/useStable';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';

/** For a failure that says nothing which users could read. */
export const FAILED = 'There was an error. Please try again later.';

/**
 * Gives a form its header with "SAVE", and the same action for its last field. `save` ends with what was wrong, or with
 * nothing. What went wrong is said, and everything typed stays; once the user has read it, the form can be sent again.
 * After a save the page closes.
 */
export function useSaveAction(
  title: string,
  { navigation, route }: Pick<ScreenProps, 'navigation' | 'route'>,
  save: (end: (problem?: string) => void) => void,
) {
  const [isBusy, setBusy] = useState(false);
  const isHeld = useRef(false);
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);

  const run = useStable(() => {
    Keyboard.dismiss();
    if (isHeld.current) return;
    isHeld.current = true;
    setBusy(true);
    save((problem) => {
      if (!isOpen.current) return;
      setBusy(false);
      if (!problem) return closeSelf({ navigation, route });
      const free = () => void (isHeld.current = false);
      // The keyboard has to go first.
      setTimeout(() => dialogs.alert('Oops!', problem, [{ text: 'OK', onPress: free }], { cancelable: false }));
    });
  });

  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.shadowHeader(title),
        ...(isBusy ? NavigationHeaders.rightLoader() : NavigationHeaders.rightTextAction('SAVE', run)),
      }),
      [title, isBusy, run],
    ),
  );
  return run;
}
