import { CoreService } from './CoreService';
import { promised } from './promised';
import { route } from './route';

/** The daily games. */
class Arcade extends CoreService {
  /** How each day of a span ended, by date; both dates as "YYYY-MM-DD". */
  getGameStreak(gameName: string, startDate: string, endDate: string) {
    const url = route('getGameStreakPath', { gameName, startDate, endDate });
    return promised<{ gamesByDate: Record<string, string> }>((answer) => this.get(url, answer));
  }
}

export const ArcadeService = new Arcade();
