import { useState } from 'react';
import { listEvents } from '@/analytics/events/lists';
import { STORAGE_KEYS } from '@/core/constants/storageKeys';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { usePressGuard } from '@/core/pressGuard';
import type { Item, List } from '@/core/types';
import { AuthManager } from '@/features/account/AuthManager';
import { showCreateError } from '@/features/lists/showCreateError';
import { useStores } from '@/features/stores/StoreContext';
import { createScreenCheck, push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import type { UseActionSet } from '../product/ProductCardActions';
import { categoryPicture } from '../unlock/categoryPicture';
import { withoutRepeats } from '../withoutRepeats';

const MIN_PICKS = 6;
const THANKS = 'Thanks For Your Input';

/** Returns the fields of a new list for the picked items, with a title such as "My Favorite romance books". */
export function favoritesList(items: Item[], tag?: string): Partial<List> & { autoRecommendItems: boolean } {
  const category = items[0]?.categories?.[0] ?? '';
  const isScreen = isScreenplayCategory(category);
  const things = isScreen ? 'shows and movies' : category.toLowerCase();
  return {
    title: ['My Favorite', tag, things].filter(Boolean).join(' '),
    owner: session.userId,
    categories: isScreen ? ['Shows', 'Movies'] : [category],
    description: '',
    isPrivate: false,
    autoRecommendItems: false,
  };
}

/** Returns what the picks are, such as "movies", or "shows and movies" if there are both. */
function kindOf(picks: Item[], category: string) {
  const kinds = new Set(picks.flatMap(({ categories }) => categories?.[0] ?? []));
  const [kind = category] = kinds.size > 1 ? ['shows and movies'] : kinds;
  return kind.toLowerCase();
}

interface Progress {
  picks: Item[];
  list?: List;
}

/** Progress by card. Stored here because the carousel unmounts cards that are far from the one in view. */
const progressOf = new WeakMap<object, Progress>();

export const useTodayPickMoreActions: UseActionSet = ({ item, origin }) => {
  const { todayStore, listStore } = useStores();
  const [{ picks, list }, setProgress] = useState<Progress>(progressOf.get(item) ?? { picks: [] });
  const advance = (progress: Progress) => {
    progressOf.set(item, progress);
    setProgress(progress);
  };
  const [isBusy, setBusy] = useState(false);
  const category = item.categories?.[0] ?? '';

  const create = usePressGuard(async () => {
    const isSameScreen = createScreenCheck();
    setBusy(true);
    const created = await listStore.createListWithItems(favoritesList(picks, item.tag), picks, showCreateError);
    setBusy(false);
    if (!created) return;
    const own = { ...created, owner: session.user };
    listEvents.createdNewList({ list: own, origin: 'Today' });
    advance({ picks, list: own });
    if (isSameScreen()) overlays.open('shareList', { list: own, origin: 'Today' });
    CacheManager.setItem(STORAGE_KEYS.LAST_CREATEDLIST, { ...own, tagId: item._id });
  });

  const pick = () =>
    push('RecSelection', {
      category: isScreenplayCategory(category) ? 'TV & Movies' : category,
      tag: item.tag ?? 'none',
      origin: 'Today Auto List Tag',
      ignoreMinRequirement: true,
      finishCallback(items: Item[] = []) {
        const all = withoutRepeats([...picks, ...items]);
        const missing = MIN_PICKS - all.length;
        advance({ picks: all });
        if (missing > 0) {
          const bodyText = `Pick ${missing} more to make a list.`;
          if (items.length) overlays.showToast({ position: 'flex-start', pointerEvents: 'auto', bodyText });
          return;
        }
        AuthManager.refreshCurrentUser();
        todayStore.carouselMoveNext();
        // This card, which now offers to create the list, moves out of view.
        overlays.showTodayToast({
          message: `${all.length} favorites picked`,
          actionText: 'Create List',
          action: () => void create(),
          isStillTrue: () => !progressOf.get(item)?.list,
          type: 'Created List',
          origin: 'Today',
        });
      },
    });

  const shared = { image: categoryPicture(category), secondary: todayStore.carouselMoveNext };
  if (list) {
    return {
      ...shared,
      title: THANKS,
      description: 'Your list has been created.',
      cta: 'View this List',
      primary: () =>
        push('ListDetail', { list: { ...list }, itemsPopulated: true, origin: `List Results | ${origin}` }),
    };
  }
  if (picks.length >= MIN_PICKS) {
    return {
      ...shared,
      title: THANKS,
      description: `Would you like to create a list of these ${kindOf(picks, category)}?`,
      cta: 'Create this List',
      primary: () => void create(),
      isBusy,
    };
  }
  const title = [item.introHeadline, item.introBody].filter(Boolean).join('\n');
  return { ...shared, title, description: item.reasonText, cta: "Let's do it", primary: pick };
};
