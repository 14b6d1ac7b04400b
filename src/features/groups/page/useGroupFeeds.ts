import { useEffect, useState } from 'react';
import { ClubsService } from '@/api/ClubsService';
import { EVENTS } from '@/core/constants/appEvents';
import { CLUB_EVENTS } from '@/core/constants/domainEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { PagedFeed } from '@/core/PagedFeed';
import { idOf } from '@/core/refs';
import type { Cursors, FeedEntry } from '@/core/types';
import { hearHidden, hearUnmuted } from '@/features/discover/components/useHidden';
import { recent } from '@/records/recent';
import { lists } from '@/records/tables';

export type FeedKind = 'global' | 'asks' | 'discussions' | 'posts' | 'lists';

export const recordIn = ({ source, entry }: FeedEntry) => (source ?? entry ?? {}) as { _id?: string };

const keyOf = (row: FeedEntry) => row._id ?? recordIn(row)._id ?? JSON.stringify(row);

const textOf = (next?: Cursors | null) => (next && Object.values(next).some(Boolean) ? JSON.stringify(next) : null);

const openFeed = (clubId: string, kind: FeedKind, onRefresh: () => void) => {
  let isAsked = false;
  return new PagedFeed<FeedEntry>({
    keyOf,
    recent: recent.of(`group ${clubId} ${kind}`),
    load(cursor, done) {
      if (isAsked && !cursor) onRefresh();
      isAsked = true;
      const next = cursor ? (JSON.parse(cursor) as Cursors) : null;
      ClubsService.getClubFeed(clubId, kind, next, (error, page) =>
        done(error, page && { rows: (page.feed ?? []).filter(Boolean), next: textOf(page.next) }),
      );
    },
  });
};

/**
 * Returns the feeds of a group, one for each kind of post. Each feed loads when it is first displayed. Refreshing it
 * later calls `onRefresh`, so that the page can also reload what isn't in the feeds.
 */
export function useGroupFeeds(clubId: string, onRefresh: () => void) {
  const [feeds] = useState(() => new Map<FeedKind, PagedFeed<FeedEntry>>());
  useEffect(() => {
    const drop = (isGone: (row: FeedEntry) => boolean) =>
      feeds.forEach((feed) => feed.change((rows) => rows.filter((row) => !isGone(row))));
    const stopHiding = hearHidden((isGone) => drop((row) => isGone({ record: recordIn(row) })));
    const stopUnmuting = hearUnmuted(() => feeds.forEach((feed) => feed.reload()));
    // Emitted when the user creates, changes or deletes a list. Remove deleted lists from the feeds.
    const changed = EventEmitterManager.addListener(null, EVENTS.TRIGGER_REFRESH_LIST, () =>
      drop((row) => !!lists.get(recordIn(row)._id)?.archived),
    );
    // When an event ends, the server may create a list of its items. Reload the feeds that contain lists.
    const ended = EventEmitterManager.addListener(null, CLUB_EVENTS.EVENT_ENDED, ([{ clubEvent }]) => {
      if (idOf(clubEvent.club) !== clubId || clubEvent.archived) return;
      for (const kind of ['global', 'lists'] as const) feeds.get(kind)?.reload();
    });
    return () => {
      stopHiding();
      stopUnmuting();
      changed.remove();
      ended.remove();
      feeds.forEach((feed) => feed.stop());
    };
  }, [feeds, clubId]);

  const feedOf = (kind: FeedKind) => {
    let feed = feeds.get(kind);
    if (!feed) feeds.set(kind, (feed = openFeed(clubId, kind, onRefresh)));
    return feed;
  };
  return {
    feedOf,
    /** Refreshes the given feeds, except those that haven't been displayed yet. */
    reload: (...kinds: FeedKind[]) => kinds.forEach((kind) => feeds.get(kind)?.refresh()),
    /**
     * Refreshes a feed when the user returns to the app, unless they have scrolled past its first posts. Returns
     * whether the feed is being refreshed.
     */
    renew: (kind: FeedKind) => !!feeds.get(kind)?.renew(),
    /** Clears the feeds. Call it when the user is no longer in a private group. */
    forget: () => feeds.forEach((feed) => feed.reset()),
  };
}
