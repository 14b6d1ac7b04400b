import { action, computed, makeObservable, observable, observableRef } from 'mobx';
import type { ShownCard } from '@/core/cardTypes';
import { processState } from '@/session/processState';
import { newTo, ofKnownKinds, withoutUnwanted } from './cards';
import type { CategoryFilters } from './CategoryFilters';
import { placePromotions } from './promotions';
import { insertAndUpdateUnlockCards } from './unlockCards';

/** The daily cards of the "For You" tab. The arrays are replaced, never mutated. */
export class CardStack {
  /**
   * The cards of all categories. `filteredTodayFeed` leaves out the hidden categories and moves promotions into place.
   */
  todayFeed: ShownCard[] = [];
  todayFeedFetched = false;
  /** Whether the last load failed and left no cards to show. */
  todayFeedFailed = false;
  /** Whether all categories have finished loading. */
  todayFeedLogReady = false;

  constructor(private readonly filters: CategoryFilters) {
    makeObservable(this, {
      todayFeed: observableRef,
      todayFeedFetched: observable,
      todayFeedFailed: observable,
      todayFeedLogReady: observable,
      // Kept alive, because it is expensive and also read by timers and callbacks, which don't observe it.
      filteredTodayFeed: computed({ keepAlive: true }),
      clear: action,
      fail: action,
      show: action,
      append: action,
      keepOnly: action,
    });
  }

  get filteredTodayFeed(): ShownCard[] {
    const cards = this.filters.pick(withoutUnwanted(this.todayFeed));
    return this.todayFeedFetched ? placePromotions(cards, (processState.accountAge ?? 0) > 0) : cards;
  }

  clear() {
    this.todayFeed = [];
    this.todayFeedFetched = false;
    this.todayFeedFailed = false;
    this.todayFeedLogReady = false;
  }

  fail() {
    this.todayFeedFailed = !this.todayFeedFetched;
  }

  show(cards: ShownCard[]) {
    this.todayFeed = cards;
    this.todayFeedFetched = true;
    this.todayFeedFailed = false;
  }

  keepOnly(isKept: (card: ShownCard) => boolean) {
    this.todayFeed = this.todayFeed.filter(isKept);
  }

  /** Adds the cards of another category, except those already present, and updates the unlock cards. */
  append(cards: ShownCard[]) {
    const added = newTo(this.todayFeed, ofKnownKinds(cards));
    this.show(insertAndUpdateUnlockCards([...this.todayFeed, ...added]));
  }
}
