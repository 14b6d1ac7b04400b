import { useEffect, useMemo, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { useStable } from '@/core/useStable';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';

/** Displayed if the error has no message for users. */
export const FAILED = 'There was an error. Please try again later.';

/**
 * Adds a "SAVE" button to the header and returns its action, so that Enter in the form's last field can also run it.
 * `save` must call its callback: with an error message to display it, or without arguments to close the page.
 */
export function useSaveAction(
  title: string,
  { navigation, route }: Pick<ScreenProps, 'navigation' | 'route'>,
  save: (end: (problem?: string) => void) => void,
) {
  const [isBusy, setBusy] = useState(false);
  const isBlocked = useRef(false);
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);

  const run = useStable(() => {
    Keyboard.dismiss();
    if (isBlocked.current) return;
    isBlocked.current = true;
    setBusy(true);
    save((problem) => {
      if (!isOpen.current) return;
      setBusy(false);
      if (!problem) return closeSelf({ navigation, route });
      const free = () => void (isBlocked.current = false);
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
