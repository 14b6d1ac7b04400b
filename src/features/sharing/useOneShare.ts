import { useState } from 'react';
import { usePressGuard } from '@/core/pressGuard';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';

export const PROBLEM = 'Oops, we ran into a problem trying to share';

/** Returns whether the user is still waiting. Call it before opening or displaying anything. */
export type IsWanted = () => boolean;

/** Runs one share at a time. `isWanted` returns false once the screen closes or another screen covers it. */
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
