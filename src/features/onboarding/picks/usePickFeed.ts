import { useCallback, useEffect, useState } from 'react';
import { ActiveFindService } from '@/api/ActiveFindService';
import { FeedService } from '@/api/FeedService';
import { identity } from '@/core/items/identity';
import { KVLogger } from '@/core/KVLogger';
import { useNewestOnly } from '@/core/newestOnly';
import type { Done, Failure, Item } from '@/core/types';
import { choices } from '../choices';

interface Wanted {
  category: string;
  tag?: string;
  selectedGenres?: string[];
}

/** What is picked already stands first; each title stands once. */
function withPicks(category: string, items: Item[]) {
  const all = [...choices.getSelectedItemsForCategory(category), ...items];
  return Array.from(new Map(all.toReversed().map((item) => [identity.getItemKey(item), item])).values()).toReversed();
}

/** The titles to pick from: those that fit the genres or the tag, or what a search has found. */
export function usePickFeed({ category, tag, selectedGenres }: Wanted) {
  const [items, setItems] = useState<Item[]>([]);
  const [found, setFound] = useState<Item[]>([]);
  /** Says why a search shows what was there before. */
  const [notice, setNotice] = useState('');
  const [isLoading, setLoading] = useState(true);
  const [attempt, setAttempt] = useState(0);
  const newest = useNewestOnly();
  const served = category === 'TV & Movies' ? 'Screenplay' : category;

  useEffect(() => {
    let open = true;
    const answer: Done<Item[]> = (error, feed) => {
      if (!open) return;
      setLoading(false);
      if (!error && Array.isArray(feed)) return setItems(withPicks(category, feed));
      const retry = () => {
        setLoading(true);
        setAttempt((count) => count + 1);
      };
      KVLogger.errorAlert('Oops!', 'There was an error. Please try again later.', retry);
    };
    if (tag) FeedService.getItemsForPickRecs(served, tag, answer);
    else FeedService.getPick5OnboardingItemsWithGenres(served, selectedGenres, answer);
    return () => void (open = false);
  }, [category, served, tag, selectedGenres, attempt]);

  const search = useCallback(
    (searchText: string) => {
      newest.drop();
      setNotice('');
      if (!searchText.trim()) {
        setLoading(false);
        return setFound([]);
      }
      setLoading(true);
      const answer = newest((error?: Failure | null, results?: Item[]) => {
        setLoading(false);
        setFound(results ?? []);
        if (error) setNotice('The search did not work. Please try again.');
        else if (!results?.length) setNotice(`We didn't find a match for '${searchText.trim()}'.`);
      });
      ActiveFindService.find(served, { filter: 'korvanta-v2', searchText }, answer);
    },
    [served, newest],
  );

  /** A title that was found and picked stays in view when the search is over. */
  const keep = (item: Item) => setItems((before) => (before.includes(item) ? before : withPicks(category, before)));

  return { items: found.length ? found : items, isLoading, notice, search, keep };
}
