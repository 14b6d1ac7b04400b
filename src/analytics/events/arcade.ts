import dayjs from 'dayjs';
import { setPeopleProperties } from '@/core/analytics';
import { TextHelper } from '@/core/TextHelper';
import { event, members } from '../event';
import { fields, origin, user } from '../parts';

interface Play {
  game: string;
  gameData?: { gameDate?: string; gameResult?: string } | null;
  /** For example, "Game Started". */
  step?: string;
  archive?: unknown;
}

interface Stats {
  totalGames?: number;
  longestStreakDays?: number;
  percentWon?: number;
  averageGuesses?: number;
  personalBestGuesses?: number;
  averageTime?: number;
}

export const arcadeEvents = members({
  gamePageViewed: event('Page Viewed', user, origin, fields({ 'Game Name': 'game' })),
  gameState: event('Game Initiated', user, origin, ({ game, gameData, step, archive }: Play) => ({
    'Game Name': TextHelper.autoCapitalize(game),
    'Game Date': gameData?.gameDate ?? dayjs().format('YYYY-MM-DD'),
    'From Archive': !!archive,
    Solved: gameData?.gameResult === 'VICTORY',
    'Game Played In': 'app',
    ...(step && { Step: step }),
  })),
  sharedGame: event('Shared Game', user, origin, ({ game }: { game: string; gameData?: unknown }) => ({ Game: game })),
  gameResults: ({ game, result }: { game: string; result?: Stats | null }) =>
    setPeopleProperties({
      [`${TextHelper.autoCapitalize(game)} Stats`]: result
        ? {
            'Total Plays': result.totalGames,
            'Longest Streak': result.longestStreakDays,
            'Win Percentage': result.percentWon,
            'Average Guesses': result.averageGuesses,
            'Top # of Guesses': result.personalBestGuesses,
            'Average Guess Time': result.averageTime,
          }
        : {},
    }),
});
