import { action, computed, makeObservable, observable } from 'mobx';
import type { ShownCard, TodayTab } from '@/core/cardTypes';
import { KVLogger } from '@/core/KVLogger';
import { withoutUnwanted } from './cards';
import type { CategoryFilters } from './CategoryFilters';
import { type Lane, type LaneContent, LANES } from './laneTable';

/** How long a tab that has loaded stays hidden while tabs before it are still loading. */
const MAX_WAIT_MS = 4000;

/**
 * The lanes of the Today tab: tabs beside the daily cards, such as "Trending". Each loads independently and keeps its
 * cards if a reload fails.
 */
export class SideLanes {
  private readonly contents = observable.map<string, LaneContent>({}, { deep: false });
  /** During the first load: ids of the lanes that are still loading. */
  private readonly pending = observable.set<string>();
  /** Lanes that failed to load. */
  private readonly missing = new Set<Lane>();

  constructor(private readonly filters: CategoryFilters) {
    makeObservable(this, {
      tabs: computed({ keepAlive: true }),
      load: action,
      replace: action,
      keepOnly: action,
      reset: action,
    });
  }

  /**
   * The lanes with cards, in the order of the tab strip. Each waits for those before it, so that the strip only grows at
   * its end while the user reaches for a tab.
   */
  get tabs(): TodayTab[] {
    const firstPending = LANES.findIndex(({ id }) => this.pending.has(id));
    const tabs = LANES.slice(0, firstPending < 0 ? undefined : firstPending).flatMap(({ id, only }): TodayTab[] => {
      const lane = this.contents.get(id);
      if (!lane || (only && !this.filters.includes(only))) return [];
      const isWhole = only || this.filters.allCategoriesActive;
      const cards = withoutUnwanted(lane.cards);
      return [{ id, title: lane.title, data: isWhole ? cards : this.filters.pick(cards) }];
    });
    return tabs.filter(({ data }) => data.length);
  }

  /** Loads the lanes in parallel. Ignores responses once `isWanted` returns false. */
  load(isWanted: () => boolean, lanes = LANES) {
    this.missing.clear();
    if (!this.contents.size) {
      for (const { id } of lanes) this.pending.add(id);
      setTimeout(
        action(() => this.pending.clear()),
        MAX_WAIT_MS,
      );
    }
    for (const lane of lanes) {
      lane.fetch().then(
        action((content) => {
          if (content && isWanted()) this.contents.set(lane.id, content);
          this.pending.delete(lane.id);
        }),
        action((error: unknown) => {
          if (isWanted()) this.missing.add(lane);
          this.pending.delete(lane.id);
          // Errors from the server aren't `Error` instances and have been logged already.
          if (error instanceof Error) KVLogger.logError(error);
        }),
      );
    }
  }

  loadMissing(isWanted: () => boolean) {
    this.load(isWanted, [...this.missing]);
  }

  cardsOf = (id: string) => this.contents.get(id)?.cards;

  replace(id: string, cards: ShownCard[]) {
    const lane = this.contents.get(id);
    if (lane) this.contents.set(id, { ...lane, cards });
  }

  keepOnly(isKept: (card: ShownCard) => boolean) {
    for (const [id, lane] of this.contents) this.contents.set(id, { ...lane, cards: lane.cards.filter(isKept) });
  }

  reset() {
    this.missing.clear();
    this.pending.clear();
    this.contents.clear();
  }
}
