import { compareStructural } from 'mobx';
import { useEffect, useRef, useState } from 'react';
import { ClubsService } from '@/api/ClubsService';
import type { Band, BandLayout } from '@/api/feeds/BandCall';
import { FeedService } from '@/api/FeedService';
import { ItemService } from '@/api/ItemService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { keyEvent } from '@/core/events';
import { useNewestOnly } from '@/core/newestOnly';
import type { Ask, Done, Item, List, User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { useStores } from '@/features/stores/StoreContext';
import { useRetryOnReturn } from '@/nav/useReturn';
import type { Content } from '@/records/isHidden';
import { deferUpsertAsk } from '@/records/upsertNested';
import { UserManager } from '@/records/UserManager';
import { session } from '@/session/session';
import { useHidden } from '../useHidden';
import { shuffledFor } from './shuffled';

/** Time limit for data that another module fetches. After that, the band counts as empty. */
const DELIVERY_TIMEOUT_MS = 8000;

export const isSuggestion = ({ _id }: User) =>
  _id !== session.userId &&
  !UserManager.isFollowing(_id) &&
  !UserManager.hasIgnoredSuggestedUser(_id) &&
  !UserManager.hasBlocked(_id) &&
  !UserManager.hasSentFollowRequestToUser(_id);

function isDismissed({ categories, thirdPartyId }: Item) {
  const { dismissedItems } = session.user.contentPreferences ?? {};
  return !!dismissedItems?.[categories?.[0] ?? '']?.includes(String(thirdPartyId));
}

function withoutDismissed({ type }: BandLayout, data: object[]) {
  if (type === 'item') return data.filter((item) => !isDismissed(item));
  return type === 'user' ? data.filter((person) => isSuggestion(person as User)) : data;
}

const POSTS = ['ask', 'discussion', 'events', 'list', 'privateGroupActivity'];

/**
 * Returns the post or person that an entry displays. The band removes the entry when the signed-in user hides that post
 * or mutes that person. Groups and items can't be hidden or muted.
 */
function contentOf({ type = '' }: BandLayout, entry: object): Content {
  if (type === 'user') return { by: entry as User };
  return POSTS.includes(type) ? { record: entry } : {};
}

/** Returns an id that stays the same when the band is reloaded. */
function idOf(entry: object) {
  const { _id, list, categories, thirdPartyId } = entry as Item & { list?: List };
  return _id ?? list?._id ?? `${categories?.[0]}/${thirdPartyId}`;
}

function fetchBand(layout: BandLayout, done: Done<Band>) {
  const { itemFeaturedLists, privateClubActivity, category, thirdPartyId, club } = layout;
  const given: Done<object[]> = (error, data) => done(error, { title: '', data: data ?? [], ...layout });
  if (itemFeaturedLists && category && thirdPartyId)
    return ItemService.getFeaturedListsForItem(category, thirdPartyId, given);
  if (privateClubActivity && club)
    return ClubsService.getPrivateActivity({ clubId: club._id, category: club.category ?? '', callback: given });
  FeedService.getDataForBand(layout, done);
}

const { ASK_EVENTS, DISCOVER_BANDS, ITEM_BANDS } = Constants;

/** Additional events that reload a band, by band key. For example, joining a group reloads the discussions. */
const RELOADED_BY: Record<string, readonly string[]> = {
  [DISCOVER_BANDS.RECENT_ASKS_V2]: [ASK_EVENTS.ASKS_REFRESH],
  [DISCOVER_BANDS.EVENTS]: [DISCOVER_BANDS.MY_CLUBS],
  [DISCOVER_BANDS.COMMUNITY_DISCUSSIONS]: [DISCOVER_BANDS.MY_CLUBS],
  [ITEM_BANDS.ITEM_DISCUSSIONS]: [DISCOVER_BANDS.MY_CLUBS, DISCOVER_BANDS.COMMUNITY_DISCUSSIONS],
};

const failed = new Set<() => void>();

/** Reloads the bands that failed to load. Call when the user retries the surrounding page. */
export const retryBands = () => [...failed].forEach((load) => load());

/**
 * Loads a band and keeps it up to date. Returns null while it loads. When `round` changes, reloads the band, but
 * returns the old content until the new content has loaded.
 */
export function useBand(layout: BandLayout, configure?: (band: Band) => Band, round = 0) {
  const { askStore } = useStores();
  const [band, setBand] = useState<Band | null>(null);
  const newest = useNewestOnly();
  /** The last displayed content, restored if a reload fails. */
  const previous = useRef<Band | null>(null);

  const show = useStable((found: Band, upsert?: ReturnType<typeof deferUpsertAsk>) => {
    const data = Array.isArray(found.data) ? found.data.filter(Boolean) : [];
    if (layout.key === DISCOVER_BANDS.RECENT_ASKS_V2) askStore?.updateAsks(data as Ask[], upsert);
    const ordered = found.enableShuffle === false ? data : shuffledFor(layout, data, idOf);
    const shown = { ...found, data: withoutDismissed(layout, ordered) };
    previous.current = configure?.(shown) ?? shown;
    setBand(previous.current);
  });

  const load = useStable((keepsContent = false) => {
    failed.delete(load);
    if (!keepsContent) setBand(null);
    const upsert = deferUpsertAsk();
    fetchBand(
      layout,
      newest((error, found) => {
        if (error) failed.add(load);
        // Keep the old object if the content hasn't changed. Otherwise, the band would be reported to analytics again.
        const isSame = keepsContent && compareStructural(found?.data, previous.current?.data);
        if ((error || isSame) && previous.current) return setBand(previous.current);
        show({ title: '', data: [], ...layout, ...found, ...(error && { hasFailed: true }) }, upsert);
        if (error) previous.current = null;
      }),
    );
  });

  const { key, subscriptionId, data } = layout;
  const subject = layout.api ?? layout.thirdPartyId;
  const start = useStable(() => {
    if (data) return previous.current ? setBand({ ...previous.current, data }) : show({ title: '', ...layout, data });
    previous.current = null;
    if (!subscriptionId) return load();
    const delivered = layout.subscriptionManager?.getFetchedDataForSubscriptionId(subscriptionId);
    if (delivered) show(delivered);
  });
  const showEmpty = useStable(() => setBand((found) => found ?? { title: '', ...layout, data: [] }));

  useEffect(() => {
    // Reload the band on events named after its `key` or `subscriptionId`. If another module has fetched the data, the
    // event already contains it.
    const names = new Set(
      [key, subscriptionId, ...(RELOADED_BY[key ?? ''] ?? [])].filter((name) => name !== undefined),
    );
    const subscriptions = Array.from(names, (name) =>
      EventEmitterManager.addListener(null, keyEvent(name), ([delivered]) => {
        if (delivered) show(delivered as Band);
        else load();
      }),
    );
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [key, subscriptionId, show, load]);

  const loadedRound = useRef(round);
  useEffect(() => {
    if (loadedRound.current === round) return;
    loadedRound.current = round;
    load(true);
  }, [round, load]);

  // When the user returns to this screen, reload a band that failed to load, because it has no Retry button. Also
  // reload events, which may have started or ended in the meantime.
  useRetryOnReturn(() => {
    if (failed.has(load)) load();
    else if (layout.type === 'events' && layout.api) load(true);
  });
  useEffect(() => () => void failed.delete(load), [load]);

  const change = (edit: (entries: object[]) => object[]) => {
    const { current } = previous;
    if (!current) return;
    previous.current = { ...current, data: edit(current.data) };
    setBand((shown) => shown && previous.current);
  };
  useHidden(change, (entry) => contentOf(layout, entry), start);

  useEffect(() => {
    start();
    const timer = subscriptionId ? setTimeout(showEmpty, DELIVERY_TIMEOUT_MS) : undefined;
    return () => clearTimeout(timer);
  }, [subject, subscriptionId, data, start, showEmpty]);

  return band;
}
