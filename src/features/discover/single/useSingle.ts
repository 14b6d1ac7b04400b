import { useEffect, useState } from 'react';
import { isRejection, messageOf } from '@/core/messageOf';
import { useNewestOnly } from '@/core/newestOnly';
import type { Done, Failure } from '@/core/types';
import { useIsLate } from '@/core/useIsLate';
import { useStable } from '@/core/useStable';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useResume } from '@/nav/useReturn';
import { dialogs } from '@/platform/dialogs';
import { recent } from '@/records/recent';
import { deferUpsertNested } from '@/records/upsertNested';

const FAILURE = 'Something went wrong, please try again later.';

/**
 * Loads the record that a link or notification points to. If that fails, closes the screen and shows an alert. Without
 * a connection, returns the record from last time.
 */
export function useSingle<T extends object>(
  { navigation, route }: Pick<ScreenProps, 'navigation' | 'route'>,
  id: string | undefined,
  load: (id: string, done: Done<T>) => void,
) {
  const isLate = useIsLate(id);
  const last = recent.of<T>(`single ${id}`);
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
        const known = error && !isRejection(error) ? last.get() : undefined;
        if (known) return setFound((before) => before ?? known);
        if (error || !record) return isAgain || fail(error);
        upsert(record);
        setFound(record);
        last.set(record);
      }),
    );
  });
  useEffect(() => start(), [start, id]);
  useResume(navigation, () => found && start(true)); // others may have commented in the meantime
  return found ?? (isLate ? last.get() : undefined);
}
