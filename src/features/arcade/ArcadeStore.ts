import dayjs from 'dayjs';
import { action, makeObservable, observable } from 'mobx';
import { ArcadeService } from '@/api/ArcadeService';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { RootStore } from '@/features/stores/RootStore';
import { session } from '@/session/session';

const GAMES = ['framequip', 'cinequip', 'streamquip', 'pagequip'] as const;
export type GameId = (typeof GAMES)[number];

const DAY = 'YYYY-MM-DD';
/** Besides today. */
const DAYS_BACK = 30;

/** What the user has played, by game and day. */
export class ArcadeStore {
  /** "VICTORY", "DID_NOT_PLAY", "IN_PROGRESS" or another word for a lost game, by the device's calendar. */
  private days: Partial<Record<GameId, Record<string, string>>> = {};

  private loading: Promise<unknown> | null = null;

  constructor(readonly rootStore: RootStore) {
    makeObservable<this, 'days'>(this, { days: observable.ref, updateGame: action, reset: action });
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
  }

  /** Loads how the last days of each game went. Calls that come meanwhile share that load. */
  initialize = () => {
    const load = (this.loading ??= Promise.all(GAMES.map((game) => this.loadGame(game))));
    return load.finally(() => {
      if (this.loading === load) this.loading = null;
    });
  };

  getGameStatusForToday = (game: GameId) => this.days[game]?.[dayjs().format(DAY)];

  updateGame(game: GameId, statuses: Record<string, string>) {
    this.days = { ...this.days, [game]: { ...this.days[game], ...statuses } };
  }

  reset() {
    this.loading = null;
    this.days = {};
  }

  private async loadGame(game: GameId) {
    const sameSession = session.watch();
    const today = dayjs();
    const first = today.subtract(DAYS_BACK, 'day').format(DAY);
    // Without an answer the games can be played all the same.
    const reply = await ArcadeService.getGameStreak(game, first, today.format(DAY)).catch(() => null);
    if (reply?.gamesByDate && sameSession()) this.updateGame(game, reply.gamesByDate);
  }
}
