import { useEffect, useRef } from 'react';
import type { FlatList } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ComposeEvent } from '@/core/events';
import type { ComposeRequest } from '@/core/models/ComposeRequest';
import { useStable } from '@/core/useStable';
import { TABS_HEIGHT } from '@/ui/kit/page/PageTabs';

/** What a page of two lists keeps above them: its bar and its tabs. */
const ABOVE = Constants.STATUS_BAR_HEIGHT + 44 + TABS_HEIGHT;

/**
 * What the user writes about stays in view above the field. `placeOf` says where it stands in the list that is shown, -1
 * where it doesn't. Gives what each list is handed over to.
 */
export function useRowInView(composeEvent: ComposeEvent, shown: number, placeOf: (request: ComposeRequest) => number) {
  const lists = useRef<(FlatList | null)[]>([]);
  const follow = useStable((request?: ComposeRequest) => {
    // Whoever answers a comment has it before them.
    const index = request && !request.replyingTo ? placeOf(request) : -1;
    if (index >= 0) lists.current[shown]?.scrollToIndex({ index, viewOffset: ABOVE });
  });
  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, composeEvent, ([request]) => follow(request));
    return () => subscription.remove();
  }, [composeEvent, follow]);
  return (at: number, list: FlatList | null) => void (lists.current[at] = list);
}
