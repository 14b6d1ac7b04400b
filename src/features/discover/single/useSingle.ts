import { useEffect, useState } from 'react';
import { messageOf } from '@/core/messageOf';
import { useNewestOnly } from '@/core/newestOnly';
import type { Done, Failure } from '@/core/types';
import { useStable } from '@/core/useStable';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useResume } from '@/nav/useReturn';
import { dialogs } from '@/platform/dialogs';
import { deferUpsertNested } from '@/records/upsertNested';

const FAILURE = 'Something went wrong, please try again later.';

/** Loads the record that a link points to. If that fails, closes the screen and shows an alert. */
export function useSingle<T extends object>(
  { navigation, route }: Pick<ScreenProps, 'navigation' | 'route'>,
  id: string | undefined,
  load: (id: string, done: Done<T>) => void,
) {
  const [found, setFound] = useState<T | null>(null);
  const newest = useNewestOnly();
  const fail = (error?: Failure | null) => {
    closeSelf({ navigation, route });
    dialogs.alert(messageOf(error, FAILURE), '', [{ text: 'OK' }]);
  };
  const start = useStable((isAgain = false) => {
    if (!id) return fail();
    const upsert = deferUpsertNested();
    load(
      id,
      newest((error, record) => {
        if (error || !record) return isAgain || fail(error);
        upsert(record);
        setFound(record);
      }),
    );
  });
  useEffect(() => start(), [start, id]);
  useResume(navigation, () => found && start(true)); // others may have commented in the meantime
  return found;
}
