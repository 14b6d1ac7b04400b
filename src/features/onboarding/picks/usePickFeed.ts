import { startTransition, useCallback, useEffect, useState } from 'react';
import { searchEvents } from '@/analytics/events/search';
import { ActiveFindService } from '@/api/ActiveFindService';
import { FeedService } from '@/api/FeedService';
import { afterFrame } from '@/core/frames';
import { identity } from '@/core/items/identity';
import { KVLogger } from '@/core/KVLogger';
import { useNewestOnly } from '@/core/newestOnly';
import { wholeFeed, type Feed } from '@/core/PagedFeed';
import type { Done, Failure, Item } from '@/core/types';
import { categoryOf, servedName } from '../categories';
import { choices } from '../choices';

interface FeedOptions {
  category: string;
  tag?: string;
  selectedGenres?: string[];
  excludeSelected?: boolean;
  origin: string;
}

const isPickable = (item: Item | null) => !!item?.thirdPartyId && !!item.title && !!categoryOf(item);

/** Puts the user's earlier picks at the top of the list or, if `excludeSelected` is set, removes them from it. */
function arrange(items: Item[], { category, excludeSelected }: FeedOptions) {
  const good = items.filter(isPickable);
  if (excludeSelected) return good.filter((item) => !choices.isItemSelected(item));
  return [...choices.getSelectedItemsForCategory(category), ...good];
}

/** Returns the titles to pick from: suggestions for the genres or the tag, or search results. */
export function usePickFeed(wanted: FeedOptions) {
  const { category, tag, selectedGenres, excludeSelected, origin } = wanted;
  const [items, setItems] = useState<Item[]>([]);
  const [found, setFound] = useState<Item[]>([]);
  /** Shown while a search is in progress, and if it found nothing or failed. */
  const [notice, setNotice] = useState('');
  const [isLoading, setLoading] = useState(true);
  const [error, setError] = useState<Failure | null>(null);
  const [attempt, setAttempt] = useState(0);
  const newest = useNewestOnly();
  const served = servedName(category);

  const retry = useCallback(() => {
    setError(null);
    setLoading(true);
    setAttempt((count) => count + 1);
  }, []);

  useEffect(() => {
    let open = true;
    const callback: Done<Item[]> = async (failure, feed) => {
      await choices.restored;
      if (!open) return;
      if (!failure && Array.isArray(feed)) {
        // A transition, so that the page stays responsive while the first tiles render.
        return startTransition(() => {
          setLoading(false);
          setItems(arrange(feed, { category, excludeSelected, origin }));
        });
      }
      setLoading(false);
      setError(failure ?? { message: 'No titles came.' });
      KVLogger.errorAlert('Oops!', 'There was an error. Please try again later.', () => open && retry());
    };
    // Delayed, so that the page renders first.
    afterFrame(() => {
      if (!open) return;
      if (tag) FeedService.getItemsForPickRecs(served, tag, callback);
      else FeedService.getPick5OnboardingItemsWithGenres(served, selectedGenres, callback);
    });
    return () => void (open = false);
  }, [category, served, tag, selectedGenres, excludeSelected, origin, attempt, retry]);

  const search = useCallback(
    (searchText: string) => {
      newest.drop();
      setNotice('');
      if (!searchText.trim()) return setFound([]);
      const about = { query: searchText, categoryData: category, origin };
      searchEvents.executedSearch(about);
      setNotice('Searching …');
      const callback = newest((failure?: Failure | null, results?: Item[]) => {
        const good = (results ?? []).filter(isPickable);
        setFound(good);
        if (!failure && results) searchEvents.resolvedSearch({ ...about, items: results });
        if (failure) setNotice('The search did not work. Please try again.');
        else setNotice(good.length ? '' : `We didn't find a match for '${searchText.trim()}'.`);
      });
      ActiveFindService.find(served, { filter: 'korvanta-v2', searchText }, callback);
    },
    [category, served, origin, newest],
  );

  /**
   * Adds a search result to the suggestions when the user picks it, and removes it when they unpick it. Otherwise, a
   * pick would disappear when the user clears the search.
   */
  const keep = useCallback((item: Item, isPicked: boolean) => {
    setItems((before) => {
      const others = before.filter((one) => !identity.isSameItem(one, item));
      if (!isPicked) return others;
      return others.length < before.length ? before : [item, ...before];
    });
  }, []);

  const isSearch = found.length > 0;
  const rows = isSearch ? found : items;
  const feed: Feed<Item> = {
    ...wholeFeed(rows, identity.getItemKey),
    busy: isLoading ? 'first' : null,
    error: rows.length ? null : error,
    failed: error ? 'first' : null,
    retry,
  };
  return { feed, notice, search, keep, isSearch };
}
