import { useEffect } from 'react';
import { Constants } from '@/core/Constants';
import { ActionType } from '@/core/constants/feedback';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStable } from '@/core/useStable';
import { isPrivateTo } from '@/records/followGroups';
import { isHidden, type Content } from '@/records/isHidden';
import { session } from '@/session/session';

type Drop = (isGone: (content: Content) => boolean) => void;

/**
 * Calls `drop` when the user hides a post, blocks a person, mutes a person or category, deletes a list, discussion or
 * group post, or is no longer in a private group. Returns a function that unsubscribes.
 */
export function hearHidden(drop: Drop, actions?: string[]) {
  const subscriptions = [
    EventEmitterManager.addListener(null, 'PreferenceService.updated', ([news]) => {
      if (news && (!actions || actions.includes(news.actionType)))
        drop((content) => isHidden(news.report, news.actionType, content));
    }),
    ...([Constants.DISCUSSION_EVENTS.ARCHIVED, 'Groups.postDeleted', 'Lists.deleted'] as const).map((event) =>
      EventEmitterManager.addListener(null, event, ([id]) =>
        drop(({ record }) => (record as { _id?: string } | undefined)?._id === id),
      ),
    ),
    EventEmitterManager.addListener(null, 'Groups.left', ([id]) => drop(({ record }) => isPrivateTo(id, record))),
  ];
  return () => subscriptions.forEach((subscription) => subscription.remove());
}

/** Same as `hearHidden`, but ignores muting and blocking: the posts of a muted user stay visible on their profile. */
export const hearRemoved = (drop: Drop) => hearHidden(drop, [ActionType.HIDE_POST]);

/** Users often unmute several people in a row, and each reload takes many requests. */
const RELOAD_DELAY_MS = 1000;

/**
 * Calls `reload` when the user unmutes or unblocks someone, or unmutes a category. Returns a function that
 * unsubscribes.
 */
export function hearUnmuted(reload: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const subscription = EventEmitterManager.addListener(null, 'PreferenceService.updated', ([news]) => {
    if (news) return;
    clearTimeout(timer);
    timer = setTimeout(session.unlessEnded(reload), RELOAD_DELAY_MS);
  });
  return () => {
    clearTimeout(timer);
    subscription.remove();
  };
}

/** Removes hidden rows from a feed immediately, and reloads the feed after an unmute. */
export function useHidden<Row>(
  change: (edit: (rows: Row[]) => Row[]) => void,
  contentOf: (row: Row) => Content,
  reload: () => void,
) {
  const drop = useStable((isGone: (content: Content) => boolean) =>
    change((rows) => rows.filter((row) => !isGone(contentOf(row)))),
  );
  const refresh = useStable(reload);
  useEffect(() => hearHidden(drop), [drop]);
  useEffect(() => hearUnmuted(refresh), [refresh]);
}
