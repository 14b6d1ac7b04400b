import { compareShallow } from 'mobx';
import { UserService } from '@/api/UserService';
import { STORAGE_KEYS } from '@/core/constants/storageKeys';
import { latest } from '@/core/latest';
import { withMember } from '@/core/members';
import { type Page, PagedFeed } from '@/core/PagedFeed';
import type { Failure, List } from '@/core/types';
import { traits } from '@/records/lists/traits';
import { lists as records } from '@/records/tables';
import { CacheManager } from '@/session/cache/CacheManager';
import { storable, storedPage } from '@/session/cache/storedPage';
import { session } from '@/session/session';

/** Loads the user's lists page by page, with one feed per category. */
export class ListPages {
  private readonly feeds = new Map<string, PagedFeed<List>>();

  of(category: string) {
    let feed = this.feeds.get(category);
    if (!feed) this.feeds.set(category, (feed = createFeed(category)));
    return feed;
  }

  /** Reloads every category that was loaded before, including empty and failed ones. */
  refresh = () => this.feeds.forEach((feed) => (feed.ended || feed.error || feed.rows.length) && feed.refresh());
  reset = () => this.feeds.forEach((feed) => feed.reset());

  /** Stores the newest lists on the device, for a start without a connection. Call when the app may be about to end. */
  store = () =>
    this.feeds.forEach((feed, category) => {
      if (feed.ended || feed.rows.length) CacheManager.setItem(storageKey(category), newest(category));
    });
}

const storageKey = (category: string) => `${STORAGE_KEYS.OWN_LISTS}_${category}`;
const newest = (category: string) =>
  storable(knownLists(category).sort((one, other) => dateOf(other).localeCompare(dateOf(one))));

const PAGE_SIZE = 15;
/** The server's limit for the size of a page. */
const MAX_PAGE_SIZE = 100;

/**
 * Maximum number of list revisions to send with a request. They are part of the URL, which must not become too long.
 */
const MAX_REVISIONS = 300;

const createFeed = (category: string) => {
  /** The revision of each loaded list, and the list's fields when it was loaded. */
  const loaded = new Map<string, { revision: string; fields: List }>();
  /** Returns the revision of a list, unless the list has changed on this device since it was loaded. */
  const revisionOf = (list: List) => {
    const { revision, fields } = loaded.get(list._id) ?? {};
    return revision && compareShallow(fields, { ...list }) ? [revision] : [];
  };
  /** Whether the stored lists were displayed during the request. Some of them may have been deleted since. */
  let hasShownStored = false;
  const recent = storedPage(storageKey(category), (stored: List[]): Page<List, string> => {
    hasShownStored = true;
    return { rows: stored.map((list) => records.get(list._id) ?? records.upsert(list)) };
  });
  return new PagedFeed<List>({
    keyOf: ({ _id }) => _id,
    recent,
    load: function load(before = latest, done) {
      hasShownStored = false;
      const take = records.deferUpsert();
      const known = before === latest ? knownLists(category) : [];
      const limit = known.length ? MAX_PAGE_SIZE : PAGE_SIZE;
      const missing = new Map(known.map((list) => [list._id, list]));
      const revisions = known.flatMap(revisionOf).slice(0, MAX_REVISIONS);
      const found: List[] = [];
      const unchanged: List[] = [];
      const newRevisions: Record<string, string> = {};
      const loadFrom = (start: string) =>
        void UserService.fetchCurrentUserLists(category, start, limit, revisions).then(
          (page) => {
            if (hasShownStored) return load(before, done);
            const { lists, before: next, unchanged: unchangedIds = [] } = page;
            found.push(...lists);
            unchanged.push(...unchangedIds.flatMap((id) => records.get(id) ?? []));
            for (const id of [...lists.map(({ _id }) => _id), ...unchangedIds]) missing.delete(id);
            Object.assign(newRevisions, page.revisions);
            const count = lists.length + unchangedIds.length;
            // Only the last page is shorter than the limit. Known lists that aren't on any page were deleted, or the
            // user removed them from their saved lists.
            const isLast = count < limit;
            // Pages are large, so load another one only if a known list should have been on the pages loaded so far,
            // going by its date, but wasn't. It may be on a later page, because its date on this device can be newer
            // than the server's.
            const isMissing = (list: List) => !!next && dateOf(list) >= next;
            if (!isLast && next !== start && Array.from(missing.values()).some(isMissing)) return loadFrom(next!);
            if (isLast) for (const list of missing.values()) take(asGone(list));
            const changed = found.map((list) => take(withUserAsFollower(list)));
            for (const list of changed) {
              const revision = newRevisions[list._id];
              if (revision) loaded.set(list._id, { revision, fields: { ...list } });
            }
            done(null, { rows: [...changed, ...unchanged], next: count ? next : null });
          },
          (error: Failure) => done(error),
        );
      loadFrom(before);
    },
  });
};

const knownLists = (category: string) =>
  records.all.filter((list) => traits.isHeld(list) && traits.getCategoryKey(list) === category);

/**
 * Returns the date by which the server sorts lists. If the list was changed on this device, the date may be later than
 * the server's.
 */
const dateOf = (list: List) => (traits.isOwn(list) ? list.lastUpdateDate : list.savedDate) ?? list.createDate ?? '';

/** Returns the fields that mark a list as deleted, or as no longer saved by the user. */
const asGone = (list: List): List =>
  traits.isOwn(list)
    ? { _id: list._id, archived: true }
    : { _id: list._id, followers: withMember(list.followers, session.user, false) };

/** The server returns only lists that the user created or saved, but `followers` may not include the user yet. */
const withUserAsFollower = (list: List): List =>
  traits.isOwn(list) ? list : { ...list, followers: withMember(list.followers, session.user, true) };
