import { useState } from 'react';
import { usePressGuard } from '@/core/pressGuard';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';

export const PROBLEM = 'Oops, we ran into a problem trying to share';

/** What a share asks before each step that others see: whether the user still waits for it. */
export type IsWanted = () => boolean;

/**
 * One share at a time, from the press to its end. It belongs to the screen that began it: once that has closed, or
 * another one lies over it, nothing opens any more.
 */
export function useOneShare({ navigation }: Pick<ScreenProps, 'navigation'>) {
  const [isBusy, setBusy] = useState(false);
  const run = usePressGuard(async (share: (isWanted: IsWanted) => Promise<unknown>) => {
    setBusy(true);
    const isSameSession = session.createCheck();
    const isWanted = () => isSameSession() && navigation.isFocused();
    try {
      await share(isWanted);
    } catch {
      if (isWanted()) dialogs.alert(PROBLEM);
    }
    setBusy(false);
  });
  return { isBusy, run };
}
