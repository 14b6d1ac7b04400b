import { request } from './CoreService';
import { promised } from './promised';
import { route } from './route';

/** The daily games. */
export const ArcadeService = {
  /** How each day of a span ended, by date; both dates as "YYYY-MM-DD". */
  getGameStreak(gameName: string, startDate: string, endDate: string) {
    const url = route('getGameStreakPath', { gameName, startDate, endDate });
    return promised<{ gamesByDate: Record<string, string> }>((answer) => request.get(url, answer));
  },
};
