import { compareStructural, reaction, runInAction } from 'mobx';
import { todayStacks } from '@/api/feeds/todayStacks';
import { EVENTS } from '@/core/constants/appEvents';
import { STORAGE_KEYS } from '@/core/constants/storageKeys';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { identity } from '@/core/items/identity';
import type { Item, User } from '@/core/types';
import { hearHidden, hearUnmuted } from '@/features/discover/components/useHidden';
import type { RootStore } from '@/features/stores/RootStore';
import type { Content } from '@/records/isHidden';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { CardStack } from './store/CardStack';
import { CardTracking } from './store/CardTracking';
import { Carousel } from './store/Carousel';
import { CategoryFilters } from './store/CategoryFilters';
import { FeedTabs } from './store/FeedTabs';
import { GenreTabs } from './store/GenreTabs';
import { SideLanes } from './store/SideLanes';
import { SimilarItems } from './store/SimilarItems';
import { StackLoading } from './store/StackLoading';

/** Wait before reloading the cards, because the user may change several settings in a row. */
const RELOAD_DELAY_MS = 1000;

export class TodayStore {
  private readonly filters = new CategoryFilters();
  private readonly stack = new CardStack(this.filters);
  private readonly lanes = new SideLanes(this.filters);
  private readonly carousel = new Carousel();
  private readonly feed = new FeedTabs(this.stack, this.lanes, this.carousel);
  private readonly genres = new GenreTabs(this.feed);
  private readonly loading = new StackLoading(this.stack, this.filters, this.lanes, this.feed);
  private readonly tracking = new CardTracking(this.feed, this.filters);
  private readonly similar = new SimilarItems(this.stack, this.lanes, this.feed);

  constructor(readonly rootStore: RootStore) {
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
    hearHidden((isGone) => this.drop(isGone));
    hearUnmuted(() => this.reload());
    reaction(
      () => {
        const { _id, todaySettings, streamingServices = [] } = session.user;
        return { _id, todaySettings, streamingServices };
      },
      (now, before) => {
        if (now._id === before._id && before.todaySettings && this.loading.hasNewSettings) this.reload();
      },
      { equals: compareStructural, delay: RELOAD_DELAY_MS },
    );
  }

  get todayFeed() {
    return this.stack.todayFeed;
  }
  get filteredTodayFeed() {
    return this.stack.filteredTodayFeed;
  }
  get todayFeedFetched() {
    return this.stack.todayFeedFetched;
  }
  get todayFeedFailed() {
    return this.stack.todayFeedFailed;
  }
  get todayFeedLogReady() {
    return this.stack.todayFeedLogReady;
  }
  initialize = this.loading.initialize;
  loadMissing = this.loading.loadMissing;
  addCategoryOnTodayFeed = this.loading.addCategoryOnTodayFeed;
  setLikedItem = this.similar.setLikedItem;

  get isScreenplayActive() {
    return this.filters.isScreenplayActive;
  }
  get isBooksActive() {
    return this.filters.isBooksActive;
  }
  get isPodcastsActive() {
    return this.filters.isPodcastsActive;
  }
  get categoryFilters() {
    return this.filters.categoryFilters;
  }
  get activeCategories() {
    return this.filters.activeCategories;
  }
  get allCategoriesActive() {
    return this.filters.allCategoriesActive;
  }
  get activeCategoriesDisplay() {
    return this.filters.activeCategoriesDisplay;
  }
  /** Changes which categories the Today tab shows, and returns to the first card. */
  setCategoryFilters = (...active: Parameters<CategoryFilters['setCategoryFilters']>) => {
    this.filters.setCategoryFilters(...active);
    this.carousel.snapLater(() => 0, 0);
  };
  turnCategoryFilterOn = this.filters.turnCategoryFilterOn;

  get tabs() {
    return this.feed.tabs;
  }
  get tabsKey() {
    return this.feed.tabsKey;
  }
  get activeTab() {
    return this.feed.activeTab;
  }
  get activeFeed() {
    return this.feed.activeFeed;
  }
  get activeFeedKeys() {
    return this.feed.activeFeedKeys;
  }
  get currentFeedIndex() {
    return this.feed.currentFeedIndex;
  }
  get firstInteraction() {
    return this.feed.firstInteraction;
  }
  get todayOrigin() {
    return this.feed.todayOrigin;
  }
  isTabActive = this.feed.isTabActive;
  setActiveTab = this.feed.setActiveTab;
  showCategory = this.feed.showCategory;
  checkForTabChange = this.feed.checkForTabChange;
  goToPreviousTab = this.feed.goToPreviousTab;
  setCurrentFeedIndex = this.feed.setCurrentFeedIndex;

  get drillDownTabs() {
    return this.feed.drillDownTabs;
  }
  get loadingGenreTabData() {
    return this.genres.loadingGenreTabData;
  }
  isGenreActive = this.genres.isGenreActive;
  addGenreTab = this.genres.addGenreTab;
  removeGenreTab = this.genres.removeGenreTab;
  removeDrillDownTab = this.genres.removeDrillDownTab;

  setCarouselRef = this.carousel.setCarouselRef;
  carouselMoveNext = this.carousel.carouselMoveNext;
  carouselMoveTop = this.carousel.carouselMoveTop;
  trackItem = this.tracking.trackItem;
  resetSwipe = this.tracking.resetSwipe;

  private reload() {
    todayStacks.clearCachedCards();
    // Nothing to reload yet, for example during setup.
    if (!this.todayFeedFetched && !this.loading.isBusy) return;
    this.loading.reload();
  }

  /** Removes matching cards from the feed and its cache. */
  private drop(isGone: (content: Content) => boolean) {
    const isKept = (card: object | null) => !isGone({ record: card, by: (card as { user?: User } | null)?.user });
    runInAction(() => {
      this.stack.keepOnly(isKept);
      this.lanes.keepOnly(isKept);
    });
    this.forget(isKept);
  }

  /** Call when the user has rejected a title. Its card is still in view, so it remains until they return to the app. */
  forgetTitle = (item: Item) => this.forget((card) => !identity.isSameItem(card, item));

  /** Removes cards from the cache if `isKept` returns false for them. */
  private forget(isKept: (card: object) => boolean) {
    todayStacks.keepTodayCards(isKept);
    CacheManager.editItem<object[]>(STORAGE_KEYS.LAST_TODAY_CARDS, (cards) => (cards ?? []).filter(isKept));
  }

  reset() {
    runInAction(() => {
      this.loading.drop();
      this.stack.clear();
      this.lanes.reset();
      this.feed.reset();
    });
  }
}
