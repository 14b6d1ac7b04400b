import { useEffect, useState } from 'react';
import { ItemService } from '@/api/ItemService';
import type { Failure, Item } from '@/core/types';
import type { RouteParams } from '@/nav/params';

/** The title that a route is about. A link names it only, so it is fetched then. */
export function useItemOfRoute({ item, type, category = type, thirdPartyId }: RouteParams['ItemComments'] = {}) {
  const [state, setState] = useState<{ item?: Item; error?: Failure | null }>({});
  const [turn, setTurn] = useState(0);
  useEffect(() => {
    if (item) return undefined;
    let isOpen = true;
    ItemService.getFullItem(thirdPartyId ?? '', category ?? '', (error, found) => {
      if (isOpen) setState(found ? { item: found } : { error: error ?? 'This title is not known.' });
    });
    return () => void (isOpen = false);
  }, [item, category, thirdPartyId, turn]);

  const retry = () => {
    setState({});
    setTurn(turn + 1);
  };
  return { item: item ?? state.item, error: state.error, retry };
}
