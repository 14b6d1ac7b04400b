import type { ShownCard } from '@/core/cardTypes';
import type { Item } from '@/core/types';
import { TodayManager } from '../TodayManager';
import { isSameTitle } from './cards';
import type { CardStack } from './CardStack';
import type { FeedTabs } from './FeedTabs';
import type { SideLanes } from './SideLanes';

export class SimilarItems {
  constructor(
    private readonly stack: CardStack,
    private readonly lanes: SideLanes,
    private readonly feed: FeedTabs,
  ) {}

  /**
   * Call when the user has given an item a high rating. If the item's card is in view, inserts a card with similar
   * items after it.
   */
  setLikedItem = async (item: Item) => {
    const { activeFeed, currentFeedIndex: position } = this.feed;
    const liked = activeFeed[position];
    if (!liked || !isSameTitle(liked, item) || activeFeed[position + 1]?.type === 'dynamicCard') return;
    const { tab = '' } = liked;
    const data = this.cardsOf(tab);
    const index = data.indexOf(liked);
    if (index < 0) return;

    const options = { dataForCard: liked, data, index, tab };
    const changed = await TodayManager.insertCardForType('dynamicCard', options);
    const added = changed.find((card) => !data.includes(card));
    // The cards may have changed while the new card was loading.
    const cards = this.cardsOf(tab);
    const behind = cards.indexOf(liked) + 1;
    if (!added || !behind || cards.some(({ _id }) => _id === added._id)) return;
    this.replace(tab, [...cards.slice(0, behind), added, ...cards.slice(behind)]);
  };

  /** Returns a tab's cards, including those hidden by filters. Empty for genre tabs. */
  private cardsOf = (tab: string): ShownCard[] =>
    tab === 'today' ? this.stack.todayFeed : (this.lanes.cardsOf(tab) ?? []);

  private replace(tab: string, cards: ShownCard[]) {
    if (tab === 'today') this.stack.show(cards);
    else this.lanes.replace(tab, cards);
  }
}
