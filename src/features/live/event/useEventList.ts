import { useEffect, useState } from 'react';
import { ClubsService } from '@/api/ClubsService';
import type { ClubEvent, List } from '@/core/types';

const RETRY_DELAY_MS = 5000;
const MAX_RETRIES = 10;

const isReady = (list?: Partial<List> | null): list is List => !!list?.title;

/** Fetches the list of an event's items. Retries, because the server may still be creating it. */
export function useEventList(given?: Partial<List>, event?: ClubEvent) {
  const [list, setList] = useState(() => (isReady(given) ? given : null));
  const [hasFailed, setFailed] = useState(false);
  const id = given && !list ? event?._id : undefined;

  useEffect(() => {
    if (!id) return undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOpen = true;
    const fetchList = (attempt: number) =>
      ClubsService.getCustomListForEvent(id, (_error, found) => {
        if (!isOpen) return;
        if (isReady(found)) setList(found);
        else if (attempt < MAX_RETRIES) timer = setTimeout(fetchList, RETRY_DELAY_MS, attempt + 1);
        else setFailed(true);
      });
    fetchList(0);
    return () => {
      isOpen = false;
      clearTimeout(timer);
    };
  }, [id]);
  return { list, hasFailed: hasFailed || (!!given && !list && !id) };
}
