import { checkHasBegun, dataOf, dayAfter, findGame, isDay, playedOn, stateOf } from '../arcade/dailyGame';
import { localDay } from '../data/localDay';
import type { GameRecord } from '../data/types';
import { type Call, me, type CallToAny } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { card } from '../records/users';

const MAX_RANGE_DAYS = 100;
const MAX_LEADERS = 10;
export const MAX_ZONE_MINUTES = 14 * 60;

const played = (call: Call) =>
  call.service.world.gamesByUser.get(me(call)._id).filter(({ game }) => game === call.params.gameName);

/**
 * Returns the longest and the current streak of days with a win. The current one ends with a loss or a missed day, even
 * if the player wins that day's game later.
 */
function streaks(all: GameRecord[], since = '') {
  const games = all.filter(({ isLate }) => !isLate);
  let [longest, current, last] = [0, 0, ''];
  for (const { date } of games
    .filter((game) => game.status === 'VICTORY')
    .sort((a, b) => a.date.localeCompare(b.date))) {
    current = last && dayAfter(last) === date ? current + 1 : 1;
    longest = Math.max(longest, current);
    last = date;
  }
  const isBroken = games.some(({ status, date }) => status === 'DEFEAT' && date > last);
  return {
    longestStreakDays: longest,
    currentStreakDays: last && last >= since && !isBroken ? current : 0,
  };
}

const preferences = (call: CallToAny<'GET getGamePreferencesPath' | 'PUT getGamePreferencesPath'>) => {
  const user = me(call);
  const game = call.params.gameName ?? '';
  if (typeof call.body.sendStreakReminder === 'boolean')
    user.gamePreferences = { ...user.gamePreferences, [game]: call.body.sendStreakReminder };
  return {
    userGamePrefs: { sendStreakReminder: user.gamePreferences?.[game] ?? false },
  };
};

function leaders({ visible, params }: Call) {
  const played = visible.games.where(({ game }) => game === params.gameName);
  const rows = [...new Set(played.map(({ userId }) => userId))].map((id) => ({
    kvUser: card(visible, id),
    ...streaks(played.filter(({ userId }) => userId === id)),
  }));
  return rows
    .filter(({ longestStreakDays }) => longestStreakDays > 0)
    .sort((one, other) => other.longestStreakDays - one.longestStreakDays)
    .slice(0, MAX_LEADERS)
    .map(({ kvUser, longestStreakDays }) => ({ kvUser, longestStreakDays }));
}

export const games = family({
  'GET getGamePath': (call) => {
    const { gameName = '' } = call.params;
    const { gameDate = '', utcOffset } = call.query;
    const user = me(call);
    const timezoneOffset = -Number(utcOffset);
    // Store the offset only with today's game: on a past day, it may have been different because of daylight saving
    // time.
    const isToday = Math.abs(timezoneOffset) <= MAX_ZONE_MINUTES && gameDate === localDay({ ...user, timezoneOffset });
    if (utcOffset && isToday) user.timezoneOffset = timezoneOffset;
    checkHasBegun(user, gameDate);
    const game = playedOn(call.service.world, user._id, gameName, gameDate);
    return { gameData: dataOf(gameName, gameDate, game), gameState: stateOf(game) };
  },
  'GET getGameStreakPath': (call) => {
    const { startDate = '', endDate = '' } = call.query;
    if (!isDay(startDate) || !isDay(endDate)) throw new Problem('These are not dates.');
    const own = new Map(played(call).map((game) => [game.date, game.status]));
    const gamesByDate: Record<string, string> = {};
    for (let day = startDate; day <= endDate && Object.keys(gamesByDate).length < MAX_RANGE_DAYS; day = dayAfter(day))
      gamesByDate[day] = own.get(day) ?? 'DID_NOT_PLAY';
    return { gamesByDate };
  },
  'GET getGameHistoryPath': (call) => {
    const own = played(call).filter((game) => game.status !== 'IN_PROGRESS');
    const wins = own.filter((game) => game.status === 'VICTORY');
    const guesses = wins.map((game) => game.guesses.length);
    const sums = {
      totalGames: own.length,
      totalWins: wins.length,
      totalGuesses: own.reduce((sum, game) => sum + game.guesses.length, 0),
      totalTimeInGames: own.reduce(
        (sum, game) => sum + findGame(game.game).seconds - Math.floor((game.timeRemainingMs ?? 0) / 1000),
        0,
      ),
    };
    return {
      userGameHistory: {
        ...sums,
        ...streaks(own, localDay(me(call), 1)),
        personalBestGuesses: guesses.length ? Math.min(...guesses) : 0,
      },
    };
  },
  'GET getGameLongestStreaksPath': (call) => ({ leaderboard: leaders(call) }),
  'GET getGamePreferencesPath': preferences,
  'PUT getGamePreferencesPath': preferences,
});
