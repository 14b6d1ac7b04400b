import { useRef, useState } from 'react';
import { Animated, Platform } from 'react-native';
import { ItemService } from '@/api/ItemService';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { itemRecords } from '@/records/items/records';
import { session } from '@/session/session';
import type { ListItem } from '../items/ListTip';

const votesOf = ({ totalRecommendations = 0 }: ListItem) => totalRecommendations;

/** Sorts by number of ratings. Items with the same number keep their order. */
export const byVotes = (items: readonly ListItem[]) => [...items].sort((one, other) => votesOf(other) - votesOf(one));

export const totalVotes = (items: readonly ListItem[]) => items.reduce((sum, item) => sum + votesOf(item), 0);

type Marks = Pick<Item, 'recommended' | 'disliked' | 'bookmarked'>;

const isRated = ({ recommended, disliked }: Marks) => !!recommended && !disliked;

const animate = (value: Animated.Value, toValue: number, duration = 250) =>
  Animated.timing(value, { toValue, duration, useNativeDriver: Platform.OS !== 'web' });

/**
 * Returns a live list's items, sorted by number of ratings, and the total number of ratings. Updates both when the user
 * rates an item. After the user's first rating or save, also loads similar items.
 */
export function useLiveRatings(loaded: readonly ListItem[]) {
  // Only the user's own records contain the user's ratings.
  const [items, setItems] = useState(() =>
    byVotes(
      loaded.map((item) => {
        const { recommended, disliked, bookmarked } = itemRecords.getItem(item) ?? {};
        return { ...item, recommended, disliked, bookmarked };
      }),
    ),
  );
  const [votes, setVotes] = useState(() => totalVotes(loaded));
  // 0 before the user's first rating, 1 right after a rating, 2 a moment later.
  const [voted, setVoted] = useState(0);
  const [actedOn, setActedOn] = useState<Item | null>(null);
  const [similarItems, setSimilarItems] = useState<Item[]>([]);
  const [marks] = useState(() => ({
    incrementPosition: new Animated.Value(0),
    incrementOpacity: new Animated.Value(0),
    votedOpacity: new Animated.Value(1),
  }));
  const isAsked = useRef(false);

  const countUp = () => {
    const { incrementPosition, incrementOpacity, votedOpacity } = marks;
    incrementPosition.setValue(0);
    const rise = [animate(incrementPosition, -25, 750), animate(incrementOpacity, 1, 750), animate(votedOpacity, 0)];
    Animated.parallel(rise).start(({ finished }) => {
      // Count the rating even if the next one interrupts the animation.
      setVotes((before) => before + 1);
      if (!finished) return;
      setVoted(1);
      const praise = [
        animate(votedOpacity, 1),
        Animated.delay(2000),
        animate(incrementOpacity, 0),
        animate(votedOpacity, 0),
      ];
      Animated.sequence(praise).start((end) => {
        if (!end.finished) return;
        setVoted(2);
        animate(votedOpacity, 1).start();
      });
    });
  };

  const findSimilar = async (item: Item) => {
    if (isAsked.current) return;
    isAsked.current = true;
    setActedOn(item);
    const category = item.categories?.[0] ?? 'Unknown';
    setSimilarItems(await ItemService.getInternalSimilarItemsWithPromise(category, item.thirdPartyId ?? ''));
  };

  /** Call after the user has rated, disliked or saved an item, or undone one of these actions. */
  const onItemUpdate = (change: Marks, item?: Item) => {
    const before = items.find((one) => identity.isSameItem(one, item));
    if (!item || !before) return;
    const step = Number(isRated(change)) - Number(isRated(before));
    if (step > 0) countUp();
    if (step < 0) setVotes((total) => total - 1);
    if (step > 0 || (!step && change.bookmarked && !before.bookmarked)) void findSimilar(item);

    const { recommended, disliked, bookmarked } = change;
    const after = { ...before, recommended, disliked, bookmarked, totalRecommendations: votesOf(before) + step };
    if (step < 0) after.userLikes = before.userLikes?.filter(({ _id }) => _id !== session.userId);
    setItems((all) => byVotes(all.map((one) => (one === before ? after : one))));
  };

  return { items, total: { votes, voted, marks }, actedOn, similarItems, onItemUpdate };
}
