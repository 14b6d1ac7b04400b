import dayjs from 'dayjs';
import { dayOf, isDay, today } from '@/core/days';
import type { Item, User } from '@/core/types';
import { session } from '@/session/session';
import { request } from './CoreService';
import { promised } from './promised';
import { route } from './route';

/** A daily game and the user's progress in it. */
export interface GameDay {
  gameName?: string;
  /** Format: "YYYY-MM-DD". */
  gameDate?: string;
  gameOver?: boolean;
  /** "VICTORY" for a won game, something else for a lost one, missing for an unfinished one. */
  gameResult?: string;
  /** "(skipped)" stands for a turn without a guess. */
  guesses?: string[];
  /** Time left, stored in one of these two fields; the other is 0. */
  gameClock?: number;
  timeRemainingMs?: number;
  image?: string;
  answer?: string;
  itemInfo?: Item;
}

export interface GameHistory {
  totalGames: number;
  totalWins: number;
  totalGuesses: number;
  /** In seconds. */
  totalTimeInGames: number;
  currentStreakDays: number;
  longestStreakDays: number;
  personalBestGuesses: number;
}

interface Preferences {
  sendStreakReminder: boolean;
}

interface ShareAsset {
  game: string;
  gameData: GameDay;
  template: string;
  callback?(url: string): void;
}

/** The daily games. Every call rejects with the server's error. */
export const ArcadeService = {
  /** The game of a day with the user's progress. Defaults to today. */
  getGameForDate(gameName: string, date?: Date | string) {
    const isGiven = typeof date === 'string' ? isDay(date) : !!date;
    const gameDate = isGiven ? dayOf(date!) : today();
    const utcOffset = dayjs(isGiven ? date : undefined).utcOffset();
    const url = route('getGamePath', { gameName }, { gameDate, utcOffset, userId: session.userId });
    return promised<{ gameData: GameDay; gameState: GameDay }>((callback) => request.get(url, callback));
  },

  getGameHistory: (gameName: string) =>
    promised<{ userGameHistory: GameHistory }>((callback) =>
      request.get(route('getGameHistoryPath', { gameName }), callback),
    ),

  /** The result of each day in a period. Dates are "YYYY-MM-DD". */
  getGameStreak(gameName: string, startDate: string, endDate: string) {
    const url = route('getGameStreakPath', { gameName, startDate, endDate });
    return promised<{ gamesByDate: Record<string, string> }>((callback) => request.get(url, callback));
  },

  getLongestStreaks: (gameName: string) =>
    promised<{ leaderboard: { kvUser?: User; longestStreakDays: number }[] }>((callback) =>
      request.get(route('getGameLongestStreaksPath', { gameName }), callback),
    ),

  async getNotificationPreferenceForGame(gameName?: string) {
    if (!gameName) return undefined;
    const url = route('getGamePreferencesPath', { gameName });
    return (await promised<{ userGamePrefs: Preferences }>((callback) => request.get(url, callback))).userGamePrefs;
  },

  async setNotificationPreferenceForGame(gameName: string | undefined, sendStreakReminder: boolean) {
    if (!gameName) return undefined;
    const url = route('getGamePreferencesPath', { gameName });
    const send = promised<{ userGamePrefs: Preferences }>((callback) =>
      request.put(url, { sendStreakReminder }, callback),
    );
    return (await send).userGamePrefs;
  },

  /** Passes the URL of an image of the result. */
  getGameShareAsset({ game, gameData, template, callback }: ShareAsset) {
    callback?.(route('getShareGamePath', { game, user: session.userId, date: gameData.gameDate }, { template }));
  },
};
