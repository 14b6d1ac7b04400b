import dayjs from 'dayjs';
import { dayOf, isDay, today } from '@/core/days';
import { session } from '@/session/session';
import { promised } from './promised';
import { route } from './route';
import type { GameDay } from './routes/misc';

interface ShareAsset {
  game: string;
  gameData: GameDay;
  template: string;
  callback?(url: string): void;
}

/** The daily games. Requests reject with the server's error. */
export const ArcadeService = {
  getGameForDate(gameName: string, date?: Date | string) {
    const isGiven = typeof date === 'string' ? isDay(date) : !!date;
    const gameDate = isGiven ? dayOf(date!) : today();
    const utcOffset = dayjs(isGiven ? date : undefined).utcOffset();
    const url = route('getGamePath', { gameName }, { gameDate, utcOffset, userId: session.userId });
    return promised.get(url);
  },

  getGameHistory: (gameName: string) => promised.get(route('getGameHistoryPath', { gameName })),

  /** Loads the result of each day in a period. Dates are "YYYY-MM-DD". */
  getGameStreak(gameName: string, startDate: string, endDate: string) {
    return promised.get(route('getGameStreakPath', { gameName, startDate, endDate }));
  },

  getLongestStreaks: (gameName: string) => promised.get(route('getGameLongestStreaksPath', { gameName })),

  async getNotificationPreferenceForGame(gameName?: string) {
    if (!gameName) return undefined;
    return (await promised.get(route('getGamePreferencesPath', { gameName }))).userGamePrefs;
  },

  async setNotificationPreferenceForGame(gameName: string | undefined, sendStreakReminder: boolean) {
    if (!gameName) return undefined;
    const url = route('getGamePreferencesPath', { gameName });
    return (await promised.put(url, { sendStreakReminder })).userGamePrefs;
  },

  /** Calls back with the URL of an image of the result. */
  getGameShareAsset({ game, gameData, template, callback }: ShareAsset) {
    callback?.(route('getShareGamePath', { game, user: session.userId, date: gameData.gameDate }, { template }));
  },
};
