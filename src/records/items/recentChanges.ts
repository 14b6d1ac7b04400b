import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { CacheManager } from '@/session/cache/CacheManager';
import { stored } from '@/session/cache/stored';
import { session } from '@/session/session';

const KEY = 'recentlyChangedItems';

let changed: Record<string, Item> = {};
let willBeKept = false;

/** Once for all changes that come together. */
function keepSoon() {
  if (willBeKept) return;
  willBeKept = true;
  const sameSession = session.watch();
  void Promise.resolve().then(() => {
    willBeKept = false;
    if (sameSession()) CacheManager.setItem(KEY, changed);
  });
}

/**
 * The items that the user has changed since the item file was written. The file is written after a fetch only, since
 * that takes long with thousands of items; with these a start without network shows the newest state too.
 */
export const recentChanges = {
  add(item: Item) {
    changed[identity.getItemKey(item)] = { ...item };
    keepSoon();
  },

  async read(): Promise<Item[]> {
    const sameSession = session.watch();
    const kept = await stored.record<Record<string, Item>>(KEY);
    if (!sameSession()) return [];
    const whole = Object.entries(kept ?? {}).filter(([, item]) => !!item && typeof item === 'object');
    changed = { ...Object.fromEntries(whole), ...changed };
    return Object.values(changed);
  },

  /** Before a fetch: gives what forgets the changes until now, for when the fetch has brought them into the file. */
  untilNow() {
    const until = { ...changed };
    return () => {
      changed = Object.fromEntries(Object.entries(changed).filter(([key, item]) => until[key] !== item));
      keepSoon();
    };
  },

  reset() {
    changed = {};
  },
};
