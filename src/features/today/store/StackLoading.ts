import { runInAction } from 'mobx';
import { todayEvents } from '@/analytics/events/today';
import { todayStacks } from '@/api/feeds/todayStacks';
import type { ShownCard } from '@/core/cardTypes';
import { STORAGE_KEYS } from '@/core/constants/storageKeys';
import { KVLogger } from '@/core/KVLogger';
import { TraceHelper } from '@/core/traces/TraceHelper';
import { afterStart } from '@/session/afterStart';
import { CacheManager } from '@/session/cache/CacheManager';
import { ownership } from '@/session/ownership';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { todayStack } from '../sample/todayStack';
import { cardsFor, newTo, ofKnownKinds } from './cards';
import type { CardStack } from './CardStack';
import type { CategoryFilters } from './CategoryFilters';
import type { FeedTabs } from './FeedTabs';
import { fetchStack, fetchStacks, bringsMiscCards } from './fetchStacks';
import type { SideLanes } from './SideLanes';
import { insertAndUpdateUnlockCards } from './unlockCards';

/**
 * Returns whether a response is still needed. It isn't if the session has ended, or if a newer load or a reset has
 * started since.
 */
export type IsWanted = () => boolean;

/** Delay before retrying to load the cards of a newly unlocked category. */
const RETRY_DELAY_MS = 10_000;

/** Maximum number of cards to store, in case the app is opened without a connection on a later day. */
const MAX_STORED = 30;

/** The settings for which the cached cards were loaded. */
const SETTINGS_KEY = 'today.settings';

const FAILED = "We're experiencing issues pulling your Today feed. Please try again later.";

const readSettings = () => JSON.stringify([session.user.todaySettings, session.user.streamingServices ?? []]);

export class StackLoading {
  private turn = 0;
  private current: { isWanted: IsWanted; done: Promise<void> } | null = null;
  private traced = false;
  /** Categories that failed to load. */
  private missing = new Set<string>();
  /** Whether the cards are those of an earlier day, because today's couldn't be loaded. */
  private isOutdated = false;
  /** The settings at the start of the last load. */
  private settings = '';
  /** Whether the current load is an automatic retry, which shows no alert if it fails. */
  private isQuiet = false;
  /** Whether the user stays at the card in view when the next load starts. */
  private stays = false;

  constructor(
    private readonly stack: CardStack,
    private readonly filters: CategoryFilters,
    private readonly lanes: SideLanes,
    private readonly feed: FeedTabs,
  ) {}

  get isBusy() {
    return !!this.current;
  }

  /** Whether the user has changed what Today shows since the last load started. */
  get hasNewSettings() {
    return this.settings !== readSettings();
  }

  /** Loads the whole Today tab. A call during a load waits for it instead of starting another. */
  initialize = (): Promise<void> => {
    if (!session.signedIn) return Promise.resolve();
    if (this.current?.isWanted()) return this.current.done;
    const mine = ++this.turn;
    const isSameSession = session.createCheck();
    const isWanted = () => mine === this.turn && isSameSession();
    const load = { isWanted, done: this.load(isWanted) };
    this.current = load;
    return load.done.finally(() => {
      if (this.current === load) this.current = null;
    });
  };

  /**
   * Loads the whole tab again, for example with other settings. Leaves the user at the card in view if it is in "For
   * You".
   */
  reload() {
    this.drop();
    this.stays = true;
    void this.initialize();
  }

  /** Retries what failed to load, unless a load is in progress. */
  loadMissing = () => {
    if (!session.signedIn || this.current) return;
    if (this.stack.todayFeedFailed) {
      this.isQuiet = true;
      return void this.initialize().finally(() => (this.isQuiet = false));
    }
    const { turn } = this;
    const isSameSession = session.createCheck();
    const isWanted = () => turn === this.turn && isSameSession();
    if (this.isOutdated) this.replaceOutdated(isWanted);
    const categories = [...this.missing];
    this.missing.clear();
    for (const category of categories) {
      void fetchStack(category, bringsMiscCards(category)).then((stack) => {
        if (!isWanted()) return;
        if (stack) this.append(stack.cards);
        else this.missing.add(category);
      });
    }
    if (this.stack.todayFeedFetched) this.lanes.loadMissing(isWanted);
  };

  /** Discards pending responses, so that the next load can start. */
  drop() {
    this.turn++;
    this.current = null;
    this.isQuiet = false;
    this.stays = false;
    this.isOutdated = false;
    this.missing.clear();
  }

  /**
   * Shows the cards of a newly unlocked category. Calls `done` even if they fail to load, because a loader is displayed
   * until then.
   */
  addCategoryOnTodayFeed = async (category: string, done?: () => void) => {
    const isSameSession = session.createCheck();
    const loaded = this.stack.todayFeedFetched;
    const { turn } = this;
    const added = loaded ? await fetchStack(category, true) : await this.initialize();
    if (isSameSession()) {
      runInAction(() => {
        this.filters.turnCategoryFilterOn(category);
        if (!loaded || turn !== this.turn) return;
        // Call this even if no cards have loaded, because it also removes the unlock card.
        this.append(added?.cards ?? []);
        this.missing[added ? 'delete' : 'add'](category);
        if (!added) setTimeout(this.loadMissing, RETRY_DELAY_MS);
      });
    }
    done?.();
  };

  private async load(isWanted: IsWanted) {
    try {
      await Promise.all([this.filters.initializeCategories(isWanted), this.checkCache(isWanted)]);
      if (!isWanted()) return;
      await this.loadCards(isWanted);
      // Load the lanes after the cards: the tab can't display them earlier, and browsers limit parallel requests.
      if (isWanted() && this.stack.todayFeedFetched) this.lanes.load(isWanted);
    } catch (error) {
      KVLogger.logError(error);
      if (isWanted()) this.stack.fail();
    }
  }

  /**
   * Clears the cached cards if the settings that they depend on have changed since they were loaded, for example on
   * another device.
   */
  private async checkCache(isWanted: IsWanted) {
    const before = await CacheManager.getItemWithPromise<string>(SETTINGS_KEY);
    if (!isWanted()) return;
    const settings = readSettings();
    this.settings = settings;
    if (settings === before || !session.user.todaySettings) return;
    if (before) todayStacks.clearCachedCards();
    CacheManager.setItem(SETTINGS_KEY, settings);
  }

  private loadCards(isWanted: IsWanted) {
    if (processState.useTodayCombinedCards) return this.fetchTodayFeedForYou(isWanted);
    if (processState.useTodayDemoCards) return this.fetchTodayFeedDemo();
    return this.fetchTodayFeed(isWanted);
  }

  private async fetchTodayFeed(isWanted: IsWanted) {
    const stopTrace = this.startTrace();
    runInAction(() => {
      this.stack.clear();
      this.feed.restart(this.stays);
    });
    this.stays = false;
    this.missing.clear();
    this.isOutdated = false;
    const answer = await fetchStacks(
      (cards) => isWanted() && this.append(cards),
      (category) => isWanted() && this.missing.add(category),
    );
    stopTrace();
    if (!isWanted()) return;
    if (!answer) return this.showLastCards(isWanted);
    const cards = newTo([], ofKnownKinds(insertAndUpdateUnlockCards(answer.cards)));
    if (!answer.fromStore) {
      CacheManager.setItem(STORAGE_KEYS.LAST_TODAY_CARDS, answer.cards.slice(0, MAX_STORED));
      const tab = { title: 'For You' };
      todayEvents.todayStackLoaded({ active: [], tab, data: answer.cards, injectedData: cards, origin: 'Today' });
    }
    runInAction(() => {
      this.show(cards);
      this.stack.todayFeedLogReady = true;
    });
  }

  /** Shows the cards that were loaded last, for example if the app is opened without a connection the next morning. */
  private async showLastCards(isWanted: IsWanted) {
    const last = await CacheManager.getItemWithPromise<ShownCard[]>(STORAGE_KEYS.LAST_TODAY_CARDS);
    if (!isWanted()) return;
    if (!last?.length || session.user.suspended) return this.showFetchDataError();
    this.missing.clear();
    this.isOutdated = true;
    runInAction(() => {
      this.show(newTo([], ofKnownKinds(insertAndUpdateUnlockCards(last))));
      this.stack.todayFeedLogReady = true;
    });
  }

  /** Reloads the stack once today's cards are in the cache, so that the old ones stay until then. */
  private replaceOutdated(isWanted: IsWanted) {
    this.isOutdated = false;
    const nothing = () => {};
    void fetchStacks(nothing, nothing).then((answer) => {
      if (!isWanted()) return;
      if (answer) void this.initialize();
      else this.isOutdated = true;
    });
  }

  /** For testing: loads a single stack instead of one per category. The previous cards stay until it has loaded. */
  private async fetchTodayFeedForYou(isWanted: IsWanted) {
    const stopTrace = this.startTrace();
    const cards = await new Promise<ShownCard[] | null>((resolve) => {
      todayStacks.getTodayFeedShuffled('Screenplay', false, (error, feed) =>
        resolve(error || !feed?.data ? null : cardsFor('today', feed.data)),
      );
    });
    stopTrace();
    if (!isWanted()) return;
    if (cards) this.show(ofKnownKinds(insertAndUpdateUnlockCards(cards)));
    else this.showFetchDataError();
  }

  private fetchTodayFeedDemo() {
    this.show(ofKnownKinds(cardsFor('today', todayStack)));
  }

  private show(cards: ShownCard[]) {
    ownership.setGlobalAccountAge();
    this.stack.show(cards);
    this.reportPromotions();
  }

  private append(cards: ShownCard[]) {
    this.stack.append(cards);
    this.reportPromotions();
  }

  private reportPromotions() {
    const data = this.stack.filteredTodayFeed;
    afterStart(() => todayEvents.todayStackPromoInsert({ data, origin: 'Today' }));
  }

  private showFetchDataError() {
    this.stack.fail();
    // Suspended users see a different dialog, which explains why there are no cards.
    if (session.user.suspended || this.isQuiet) return;
    // The app also retries automatically, so the cards may have loaded by the time the user closes the alert.
    KVLogger.errorAlert('Oops!', FAILED, () => void (this.stack.todayFeedFetched || this.initialize()));
  }

  /** Measures only the first load after the app has started. Call the returned function when the load ends. */
  private startTrace() {
    const trace = this.traced ? null : TraceHelper.startTrace('today_stack');
    this.traced = true;
    return () => void trace?.then(TraceHelper.stopTrace);
  }
}
