import { useEffect, useRef } from 'react';
import type { FlatList } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ComposeEvent } from '@/core/events';
import type { ComposeRequest } from '@/core/models/ComposeRequest';
import { useStable } from '@/core/useStable';
import { TABS_HEIGHT } from '@/ui/kit/page/PageTabs';

const HEADER_HEIGHT = Constants.STATUS_BAR_HEIGHT + 44 + TABS_HEIGHT;

/**
 * Scrolls to the row that the user is commenting on. `shown` is the index of the visible list, and `placeOf` returns
 * the row's index in it, or -1. Call the returned function from the `ref` of each list, with the list's index.
 */
export function useScrollToCommented(
  composeEvent: ComposeEvent,
  shown: number,
  placeOf: (request: ComposeRequest) => number,
) {
  const lists = useRef<(FlatList | null)[]>([]);
  const follow = useStable((request?: ComposeRequest) => {
    // Don't scroll if the user replies to a comment, because that comment is already visible.
    const index = request && !request.replyingTo ? placeOf(request) : -1;
    if (index >= 0) lists.current[shown]?.scrollToIndex({ index, viewOffset: HEADER_HEIGHT });
  });
  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, composeEvent, ([request]) => follow(request));
    return () => subscription.remove();
  }, [composeEvent, follow]);
  return (at: number, list: FlatList | null) => void (lists.current[at] = list);
}
