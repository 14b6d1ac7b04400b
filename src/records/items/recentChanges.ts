import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { CacheManager } from '@/session/cache/CacheManager';
import { stored } from '@/session/cache/stored';
import { session } from '@/session/session';
import { ItemCacheHelper } from './ItemCacheHelper';

const KEY = 'recentlyChangedItems';

let changed: Record<string, Item> = {};
let isSaveScheduled = false;

function scheduleSave() {
  if (isSaveScheduled) return;
  isSaveScheduled = true;
  const isSameSession = session.createCheck();
  void Promise.resolve().then(() => {
    isSaveScheduled = false;
    if (isSameSession()) CacheManager.setItem(KEY, changed);
  });
}

/**
 * Whether the item file contains a newer version of the item than this log. This happens after another browser tab has
 * overwritten the log with its own.
 */
const isOutdated = (key: string, { lastUpdateDate = '' }: Item) =>
  lastUpdateDate < (ItemCacheHelper.getCachedItem(key)?.lastUpdateDate ?? '');

/**
 * Items changed since the item file was last written. Writing the file is slow with thousands of items, so it only
 * happens after a fetch. This small log provides the changes if the app starts offline.
 */
export const recentChanges = {
  add(item: Item) {
    changed[identity.getItemKey(item)] = { ...item };
    scheduleSave();
  },

  async read(): Promise<Item[]> {
    const isSameSession = session.createCheck();
    const kept = await stored.record<Record<string, Item>>(KEY);
    if (!isSameSession()) return [];
    const isUsable = ([key, item]: [string, Item]) => !!item && typeof item === 'object' && !isOutdated(key, item);
    changed = { ...Object.fromEntries(Object.entries(kept ?? {}).filter(isUsable)), ...changed };
    return Object.values(changed);
  },

  /**
   * Call before a fetch. Call the returned function once the fetched items are in the file: it removes the changes
   * logged before the fetch.
   */
  snapshot() {
    const until = { ...changed };
    return () => {
      changed = Object.fromEntries(Object.entries(changed).filter(([key, item]) => until[key] !== item));
      scheduleSave();
    };
  },

  reset() {
    changed = {};
  },
};
