import { action, computed, makeObservable, observable, observableRef, runInAction } from 'mobx';
import { todayEvents } from '@/analytics/events/today';
import type { ShownCard, TodayTab } from '@/core/cardTypes';
import { cardKeys, categoryOf } from './cards';
import type { CardStack } from './CardStack';
import type { Carousel } from './Carousel';
import type { SideLanes } from './SideLanes';

const FOR_YOU = { id: 'today', title: 'For You' };

/**
 * Until the user's first interaction, the feed contains only this many cards from the active tab, and one card from
 * each of the other tabs.
 */
const INITIAL_CARDS = 10;
/**
 * Delay before the jump to a tab if opening it is the user's first interaction. That interaction adds the remaining
 * cards to the feed, and they have to be laid out before the jump.
 */
const FIRST_JUMP_DELAY_MS = 1000;

/** All tabs in one sequence of cards: moving through the cards changes the tab, and vice versa. */
export class FeedTabs {
  activeTab = FOR_YOU.id;
  /** Whether the user has swiped or picked a tab. */
  firstInteraction = false;
  /** Genre tabs in the order in which they were opened. */
  drillDownTabs: TodayTab[] = [];
  /** Keys of the cards up to the one in view. Empty until the carousel first moves. */
  private wayToView: string[] = [];
  /** The card reported last. Null after a jump, so that the next card isn't reported as a swipe. */
  swipedFrom: { item: ShownCard; key?: string; index: number; origin: string; filters: string } | null = null;

  constructor(
    private readonly stack: CardStack,
    private readonly lanes: SideLanes,
    readonly carousel: Carousel,
  ) {
    makeObservable<FeedTabs, 'wayToView'>(this, {
      activeTab: observable,
      firstInteraction: observable,
      drillDownTabs: observableRef,
      wayToView: observableRef,
      tabs: computed({ keepAlive: true }),
      tabsKey: computed,
      activeFeed: computed({ keepAlive: true }),
      activeFeedKeys: computed({ keepAlive: true }),
      currentFeedIndex: computed,
      // Computed, because every card reads it and should re-render only when the text changes.
      todayOrigin: computed,
      activate: action,
      changeGenreTabs: action,
      interact: action,
      setCurrentFeedIndex: action,
      restart: action,
      reset: action,
    });
  }

  /**
   * The tabs in the tab strip: each main tab, followed by the genre tabs that were opened from it or from another of
   * its genre tabs.
   */
  get tabs(): TodayTab[] {
    const lanes = [{ ...FOR_YOU, data: this.stack.filteredTodayFeed }, ...this.lanes.tabs];
    const rootOf = ({ rootTab }: TodayTab) => (lanes.some(({ id }) => id === rootTab) ? rootTab : FOR_YOU.id);
    return lanes.flatMap((lane) => [lane, ...this.drillDownTabs.filter((tab) => rootOf(tab) === lane.id)]);
  }

  get tabsKey() {
    return this.tabs.map(({ id }) => id).join(',');
  }

  /** The cards in the carousel, tab by tab. */
  get activeFeed(): ShownCard[] {
    if (!this.stack.todayFeedFetched) return [];
    if (this.firstInteraction) return this.tabs.flatMap(({ data }) => data);
    return this.tabs.flatMap(({ id, data }) => data.slice(0, id === this.activeTab ? INITIAL_CARDS : 1));
  }

  get activeFeedKeys() {
    return cardKeys(this.activeFeed);
  }

  /** Position in `activeFeed` of the card in view. If that card is removed, the next one takes its place. */
  get currentFeedIndex() {
    const keys = this.activeFeedKeys;
    const last = this.wayToView.findLastIndex((key) => keys.includes(key));
    const isGone = last < this.wayToView.length - 1;
    const position = keys.indexOf(this.wayToView[last] ?? '') + (isGone ? 1 : 0);
    return Math.max(0, Math.min(position, keys.length - 1));
  }

  get todayOrigin() {
    return `Home | ${this.tabs.find(({ id }) => id === this.activeTab)?.title ?? FOR_YOU.title}`;
  }

  isTabActive = (id: string) => this.activeTab === id;

  activate(id: string) {
    this.activeTab = id;
  }

  interact() {
    this.firstInteraction = true;
  }

  changeGenreTabs(change: (tabs: TodayTab[]) => TodayTab[]) {
    this.drillDownTabs = change(this.drillDownTabs);
  }

  /** Activates a tab and jumps to its first card. */
  setActiveTab = (id: string, byUser = false) => {
    if (byUser) {
      const filter = this.tabs.find((tab) => tab.id === id)?.title;
      todayEvents.interactedWithContentFilter({ filter, origin: this.todayOrigin });
    }
    this.jumpTo(id);
  };

  /** Jumps to the first title of a category in "For You". */
  showCategory = (category: string) =>
    this.jumpTo(FOR_YOU.id, (card) => card.type === 'item' && categoryOf(card) === category);

  /** Activates a tab and jumps to its first card that passes the test or, if there is none, to its first card. */
  private jumpTo(id: string, isWanted: (card: ShownCard) => boolean = () => true) {
    this.swipedFrom = null;
    const delay = this.firstInteraction ? 0 : FIRST_JUMP_DELAY_MS;
    runInAction(() => {
      this.activate(id);
      this.interact();
    });
    this.carousel.snapLater(() => {
      const cards = this.activeFeed.filter(({ tab }) => tab === id);
      return this.activeFeed.indexOf((cards.find(isWanted) ?? cards[0])!);
    }, delay);
  }

  /** Call when a card has come into view, to activate its tab. */
  checkForTabChange = (card?: ShownCard | null) => {
    if (card?.tab && card.tab !== this.activeTab) this.activate(card.tab);
  };

  /** Jumps to the tab before the active one, or from the first to the last. */
  goToPreviousTab = () => {
    const cards = this.activeFeed;
    const start = cards.findIndex(({ tab }) => tab === this.activeTab);
    const tab = cards.at(start > 0 ? start - 1 : -1)?.tab;
    if (!tab) return;
    this.activate(tab);
    this.carousel.snapTo(cards.findIndex((card) => card.tab === tab));
  };

  /** Returns the key of the card in view if it belongs to the active tab. */
  keyInView() {
    const position = this.currentFeedIndex;
    return this.activeFeed[position]?.tab === this.activeTab ? this.activeFeedKeys[position] : undefined;
  }

  /** Jumps to the card with this key. Returns whether there is one. */
  returnTo(key?: string) {
    const position = key === undefined ? -1 : this.activeFeedKeys.indexOf(key);
    const tab = this.activeFeed[position]?.tab;
    if (!tab) return false;
    this.swipedFrom = null;
    this.activate(tab);
    this.carousel.snapTo(position);
    return true;
  }

  /** Call when the card at this position has come into view. */
  setCurrentFeedIndex = (position: number) => {
    const way = this.activeFeedKeys.slice(0, position + 1);
    // When the user unlocks a category, its unlock card is removed, and its new cards are added before the remaining
    // unlock cards. Leave the remaining ones out of `wayToView`, or `currentFeedIndex` would skip the new cards.
    const isUnlock = (at: number) => this.activeFeed[at]?.type === 'unlockCat';
    this.wayToView = isUnlock(position) ? way.filter((_, at) => at === position || !isUnlock(at)) : way;
    // The remaining cards are usually added when a card has come to rest. Add them earlier, because a user who swipes
    // quickly may run out of cards before that.
    if (position >= INITIAL_CARDS / 2) this.interact();
  };

  /**
   * Returns to the first card, or stays at the card in view if it is in "For You" and `stays` is set. Call before new
   * cards load.
   */
  restart(stays = false) {
    this.carousel.stop();
    if (!stays || this.activeTab !== FOR_YOU.id) this.wayToView = [];
    this.activeTab = FOR_YOU.id;
    this.swipedFrom = null;
  }

  reset() {
    this.restart();
    this.drillDownTabs = [];
  }
}
