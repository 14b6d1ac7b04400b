import dayjs from 'dayjs';
import { dayOf, isDay, today } from '@/core/days';
import type { Item, User } from '@/core/types';
import { session } from '@/session/session';
import { request } from './CoreService';
import { promised } from './promised';
import { route } from './route';

/** A day of a game, as far as it was played. */
export interface GameDay {
  gameName?: string;
  /** As "YYYY-MM-DD". */
  gameDate?: string;
  gameOver?: boolean;
  /** "VICTORY", or another word for a lost game. An unfinished one has none. */
  gameResult?: string;
  /** "(skipped)" for a turn without a guess. */
  guesses?: string[];
  /** What was left on the clock; the first of the two that isn't 0 counts. */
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

/** The daily games. Each call gives the server's reply, or fails with its error. */
export const ArcadeService = {
  /** The game of a day, and how far the user has come with it; today's without a date. */
  getGameForDate(gameName: string, date?: Date | string) {
    const isGiven = typeof date === 'string' ? isDay(date) : !!date;
    const gameDate = isGiven ? dayOf(date!) : today();
    const utcOffset = dayjs(isGiven ? date : undefined).utcOffset();
    const url = route('getGamePath', { gameName }, { gameDate, utcOffset, userId: session.userId });
    return promised<{ gameData: GameDay; gameState: GameDay }>((answer) => request.get(url, answer));
  },

  getGameHistory: (gameName: string) =>
    promised<{ userGameHistory: GameHistory }>((answer) =>
      request.get(route('getGameHistoryPath', { gameName }), answer),
    ),

  /** How each day of a span ended, by date; both dates as "YYYY-MM-DD". */
  getGameStreak(gameName: string, startDate: string, endDate: string) {
    const url = route('getGameStreakPath', { gameName, startDate, endDate });
    return promised<{ gamesByDate: Record<string, string> }>((answer) => request.get(url, answer));
  },

  /** Whose rows of won days are the longest. */
  getLongestStreaks: (gameName: string) =>
    promised<{ leaderboard: { kvUser?: User; longestStreakDays: number }[] }>((answer) =>
      request.get(route('getGameLongestStreaksPath', { gameName }), answer),
    ),

  async getNotificationPreferenceForGame(gameName?: string) {
    if (!gameName) return undefined;
    const url = route('getGamePreferencesPath', { gameName });
    return (await promised<{ userGamePrefs: Preferences }>((answer) => request.get(url, answer))).userGamePrefs;
  },

  async setNotificationPreferenceForGame(gameName: string | undefined, sendStreakReminder: boolean) {
    if (!gameName) return undefined;
    const url = route('getGamePreferencesPath', { gameName });
    const send = promised<{ userGamePrefs: Preferences }>((answer) => request.put(url, { sendStreakReminder }, answer));
    return (await send).userGamePrefs;
  },

  /** Hands over the address of a picture of the result. */
  getGameShareAsset({ game, gameData, template, callback }: ShareAsset) {
    callback?.(route('getShareGamePath', { game, user: session.userId, date: gameData.gameDate }, { template }));
  },
};
