import { useEffect } from 'react';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStable } from '@/core/useStable';
import { isHidden, type Content } from '@/records/isHidden';

/** Hears what the user hides, whom they mute or block, and which discussions they delete. Gives the way to stop that. */
export function hearHidden(drop: (isGone: (content: Content) => boolean) => void) {
  const subscriptions = [
    EventEmitterManager.addListener(null, 'PreferenceService.updated', ([news]) => {
      if (news) drop((content) => isHidden(news.report, news.actionType, content));
    }),
    EventEmitterManager.addListener(null, Constants.DISCUSSION_EVENTS.ARCHIVED, ([id]) =>
      drop(({ record }) => (record as { _id?: string } | undefined)?._id === id),
    ),
  ];
  return () => subscriptions.forEach((subscription) => subscription.remove());
}

/** Takes all that out of a feed at once. */
export function useHidden<Row>(change: (edit: (rows: Row[]) => Row[]) => void, contentOf: (row: Row) => Content) {
  const drop = useStable((isGone: (content: Content) => boolean) =>
    change((rows) => rows.filter((row) => !isGone(contentOf(row)))),
  );
  useEffect(() => hearHidden(drop), [drop]);
}
