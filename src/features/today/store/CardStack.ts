import { action, computed, makeObservable, observable, observableRef } from 'mobx';
import type { ShownCard } from '@/core/cardTypes';
import { processState } from '@/session/processState';
import { identityOf, ofKnownKinds } from './cards';
import type { CategoryFilters } from './CategoryFilters';
import { placePromotions } from './promotions';
import { insertAndUpdateUnlockCards } from './unlockCards';

/** The day's cards of the "For You" tab. Lists are replaced, never written into. */
export class CardStack {
  /** As loaded: every category, promotions not yet placed. */
  todayFeed: ShownCard[] = [];
  todayFeedFetched = false;
  /** No card came at the last load, and nothing is loading. */
  todayFeedFailed = false;
  /** The cards are in place, so that views of them may be reported. */
  todayFeedLogReady = false;

  constructor(private readonly filters: CategoryFilters) {
    makeObservable(this, {
      todayFeed: observableRef,
      todayFeedFetched: observable,
      todayFeedFailed: observable,
      todayFeedLogReady: observable,
      // Read by timers and callbacks too, and costly to make anew.
      filteredTodayFeed: computed({ keepAlive: true }),
      clear: action,
      fail: action,
      show: action,
      append: action,
      keepOnly: action,
    });
  }

  /** What the user sees: the chosen categories, with the promotions in their places. */
  get filteredTodayFeed(): ShownCard[] {
    const cards = this.filters.pick(this.todayFeed);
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

  /** Adds the cards of one more category without those that every category brings; its unlock card goes. */
  append(cards: ShownCard[]) {
    const present = new Set(this.todayFeed.map(identityOf));
    const added = ofKnownKinds(cards).filter((card) => !present.has(identityOf(card)));
    this.show(insertAndUpdateUnlockCards([...this.todayFeed, ...added]));
  }
}
