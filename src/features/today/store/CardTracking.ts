import { todayEvents } from '@/analytics/events/today';
import { UserService } from '@/api/UserService';
import type { ShownCard } from '@/core/cardTypes';
import type { CategoryFilters } from './CategoryFilters';
import type { FeedTabs } from './FeedTabs';
import { reportView } from './reportView';

const NOT_SEEN = ['unlockCat', 'loading', 'pushNote'];
const SCREENPLAY = ['TV & Movies', 'Screenplay'];

function categoriesOf({ categories, category }: ShownCard): string[] {
  if (category && SCREENPLAY.includes(category)) return ['Movies', 'Shows'];
  return categories ? [categories].flat() : category ? [category] : [];
}

function logSeen(card: ShownCard) {
  const id = card.thirdPartyId ?? card._id ?? card.id;
  const type = card.type === 'item' ? card.reasonType || 'item' : card.type;
  if (id && !NOT_SEEN.includes(type)) UserService.logSeenItem(categoriesOf(card), id, type);
}

export class CardTracking {
  constructor(
    private readonly feed: FeedTabs,
    private readonly filters: CategoryFilters,
  ) {}

  /** Call when the card at this position of `activeFeed` has come to rest. */
  trackItem = (position: number) => {
    const card = this.feed.activeFeed[position];
    if (!card) return;
    logSeen(card);

    const origin = this.feed.todayOrigin;
    const filters = this.filters.activeCategoriesDisplay;
    const keys = this.feed.activeFeedKeys;
    const from = this.feed.swipedFrom;
    if (from) {
      const { key, ...left } = from;
      // Cards may have been inserted since the last report, so the position of the previous card may be outdated.
      const before = key && keys.includes(key) ? keys.indexOf(key) : from.index;
      const swipeDirection = position > before ? 'Up' : position < before ? 'Down' : undefined;
      todayEvents.swipedTodayCard({ ...left, swipeDirection });
      this.feed.interact();
    }
    this.feed.swipedFrom = { item: card, key: keys[position], index: position, origin, filters };
    void reportView(card, { index: position, origin }, filters);
  };

  /**
   * Call when the user reaches the next card without a swipe, for example after returning to the tab, so that it isn't
   * reported as a swipe.
   */
  resetSwipe = () => {
    this.feed.swipedFrom = null;
  };
}
