import { action, computed, makeObservable, observable } from 'mobx';
import { ArcadeService } from '@/api/ArcadeService';
import { EVENTS } from '@/core/constants/appEvents';
import { addDays, isDay, today } from '@/core/days';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { RootStore } from '@/features/stores/RootStore';
import { gameOf, type GameId } from './Games';

/** Date range of a request, inclusive. */
interface Span {
  startDate: string;
  endDate: string;
}

const DAYS_BACK = 30;
const spanTo = (endDate: string): Span => ({ startDate: addDays(endDate, -DAYS_BACK), endDate });

/**
 * Creates a map of a game's statuses by day: "VICTORY", "DID_NOT_PLAY", "IN_PROGRESS", or any other text for a lost
 * game.
 */
const statuses = () => observable.map<string, string>();

export class ArcadeStore {
  cinequipMap = statuses();
  framequipMap = statuses();
  streamquipMap = statuses();
  pagequipMap = statuses();

  /** The earliest date range requested so far. "View More" loads the one before it. */
  cinequipStartAndEndDate = spanTo(today());
  framequipStartAndEndDate = spanTo(today());
  streamquipStartAndEndDate = spanTo(today());
  pagequipStartAndEndDate = spanTo(today());

  /** Date ranges that failed to load. The game's next load includes them, so that the archive has no gap. */
  private missing: { game: GameId; span: Span }[] = [];
  /**
   * Games that ended on this device, most recent last, such as "cinequip2024-05-31". Responses to earlier requests may
   * still have their old status.
   */
  private ended: string[] = [];
  private loading: Promise<unknown> | null = null;

  constructor(readonly rootStore: RootStore) {
    makeObservable(this, {
      cinequipGames: computed,
      framequipGames: computed,
      streamquipGames: computed,
      pagequipGames: computed,
      updateGame: action,
      reset: action,
    });
    EventEmitterManager.addListener(null, EVENTS.GAME_PLAYED, ([{ gameName, gameDate, gameResult }]) => {
      const game = gameOf(gameName)?.id;
      if (!game || !isDay(gameDate)) return;
      this.ended.push(game + gameDate);
      this.updateGame(game, { [gameDate]: String(gameResult ?? '') });
    });
    EventEmitterManager.addListener(null, EVENTS.TRIGGER_GAME_LOAD, ([game]) => void this.loadGame(game));
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
  }

  get cinequipStatusForToday() {
    return this.getGameStatusForToday('cinequip');
  }
  get framequipStatusForToday() {
    return this.getGameStatusForToday('framequip');
  }
  get streamquipStatusForToday() {
    return this.getGameStatusForToday('streamquip');
  }
  get pagequipStatusForToday() {
    return this.getGameStatusForToday('pagequip');
  }

  get cinequipGames() {
    return this.getGameStreakForGame('cinequip');
  }
  get framequipGames() {
    return this.getGameStreakForGame('framequip');
  }
  get streamquipGames() {
    return this.getGameStreakForGame('streamquip');
  }
  get pagequipGames() {
    return this.getGameStreakForGame('pagequip');
  }

  async initialize() {
    if (this.loading) return;
    const load = this.loadAllGames();
    this.loading = load;
    void load.finally(() => {
      if (this.loading === load) this.loading = null;
    });
  }

  loadAllGames = () =>
    Promise.all(['framequip', 'cinequip', 'streamquip', 'pagequip'].map((game) => this.loadGame(game)));

  /**
   * Reloads the earliest date range requested so far. If that range ended before today, also reloads the latest 31
   * days.
   */
  loadGame(name: string) {
    const game = gameOf(name)?.id;
    if (!game) return undefined;
    const last = this[`${game}StartAndEndDate`];
    return this.load(game, last.endDate < today() ? [last, spanTo(today())] : [last]);
  }

  /** Loads the 31 days before the earliest date range requested so far. */
  loadMoreForGame(name: string) {
    const game = gameOf(name)?.id;
    if (!game) return undefined;
    const next = spanTo(addDays(this[`${game}StartAndEndDate`].startDate, -1));
    this[`${game}StartAndEndDate`] = next;
    return this.load(game, [next]);
  }

  async loadGameForDates(game: GameId, startDate: string, endDate: string) {
    const endedBefore = this.ended.length;
    // Show no error, because games can be played without their history.
    const reply = await ArcadeService.getGameStreak(game, startDate, endDate).catch(() => null);
    if (!reply?.gamesByDate) return void this.missing.push({ game, span: { startDate, endDate } });
    const news = this.ended.slice(endedBefore);
    const days = Object.entries(reply.gamesByDate).filter(([day]) => !news.includes(game + day));
    this.updateGame(game, Object.fromEntries(days));
  }

  updateGame(game: GameId, days: Record<string, string>) {
    this[`${game}Map`].merge(days);
  }

  getGameStatusForToday = (game: GameId) => this[`${game}Map`].get(today());

  /** Returns the known days of a game with their statuses, latest first. */
  getGameStreakForGame = (game: GameId) =>
    Array.from(this[`${game}Map`], ([dateForQuery, status]) => ({ dateForQuery, status })).sort((one, other) =>
      one.dateForQuery < other.dateForQuery ? 1 : -1,
    );

  reset() {
    for (const game of ['cinequip', 'framequip', 'streamquip', 'pagequip'] as const) {
      this[`${game}Map`].clear();
      this[`${game}StartAndEndDate`] = spanTo(today());
    }
    this.missing = [];
    this.ended = [];
    this.loading = null;
  }

  private load(game: GameId, spans: Span[]) {
    const missing = this.missing.filter((one) => one.game === game).map(({ span }) => span);
    this.missing = this.missing.filter((one) => one.game !== game);
    const all = new Map([...spans, ...missing].map((span) => [span.startDate, span]));
    return Promise.all(
      Array.from(all.values(), ({ startDate, endDate }) => this.loadGameForDates(game, startDate, endDate)),
    );
  }
}
