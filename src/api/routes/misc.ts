import type { Provider } from '@/core/Provider';
import type { Quiz } from '@/core/Quiz';
import type { Hashtag, Item, Spark, User } from '@/core/types';
import type { Confirmed, EndpointsOf } from '../endpoints';

export const miscRoutes = {
  getGamePath: '/api/games/data/:gameName',
  getGameHistoryPath: '/api/games/user/history/:gameName',
  getGameStreakPath: '/api/games/:gameName/my/plays/calendar?startDate=:startDate&endDate=:endDate',
  getGameLongestStreaksPath: '/api/games/:gameName/longest/streak',
  getGamePreferencesPath: '/api/games/:gameName/user/preferences',
  streamingConfigPath: '/api/streamingconfig/:region',
  fileSavePath: '/api/files/save',
  heartbeatPath: '/api/beats',
  getSparksPath: '/api/sparks/:userId',
  realizeSparkPath: '/api/sparks/realize/:sparkId',
  dismissSparkPath: '/api/sparks/:sparkId',
  searchHashtagsPath: '/api/hashtags/search/?q=:searchValue',
  followHashtagPath: '/api/hashtags/follow/:hashtag',
  unfollowHashtagPath: '/api/hashtags/unfollow/:hashtag',
  autocompleteHashtagPath: '/api/hashtags/autocomplete/?q=:searchValue',
  getUserTagsPath: '/api/hashtags/following/user/:userId',
  quizByIdPath: '/api/app/quizzes/:quizId',
  advertPath: '/api/adverts',
  reviewSummaryPath: '/api/gptplugin/generate/review/summary/:category/:thirdPartyId',
  activateTvPath: '/api/tv/activate/:code',
  tvAuthCodePath: '/api/tv/generate/authcode',
  tvAuthenticatePath: '/api/tv/authenticate',
} as const;

/** A daily game and the user's progress in it. */
export interface GameDay {
  gameName?: string;
  /** Format: "YYYY-MM-DD". */
  gameDate?: string;
  gameOver?: boolean;
  /** "VICTORY" if the user won, another value if they lost, missing if the game isn't finished. */
  gameResult?: string;
  /** "(skipped)" stands for a turn without a guess. */
  guesses?: string[];
  /** Time left in milliseconds, in one of these two fields. */
  gameClock?: number;
  timeRemainingMs?: number;
  image?: string;
  /** The trailer to guess the title from. */
  clip?: string | null;
  answer?: string;
  itemInfo?: Item & { category?: string };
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

interface StreakHolder {
  kvUser: User;
  longestStreakDays: number;
}

interface GamePreferences {
  response: { userGamePrefs: { sendStreakReminder: boolean } };
}

export interface Advert {
  _id: string;
  title: string;
  text?: string;
  advertiser?: string;
  price?: string;
  picture?: string;
  link: string;
}

export interface ReviewSummary {
  overview: string;
  commonly_mentioned_pros: string[];
  commonly_mentioned_cons: string[];
}

interface Tags {
  response: { results: Hashtag[] };
}

/** Streaming services by key, highest-ranked first. */
export type ProviderTable = Record<string, Provider>;

export type MiscEndpoints = EndpointsOf<
  typeof miscRoutes,
  {
    'GET getGamePath': {
      query: 'gameDate' | 'utcOffset' | 'userId';
      response: { gameData: GameDay; gameState: GameDay };
    };
    'GET getGameHistoryPath': { response: { userGameHistory: GameHistory } };
    /** "VICTORY", "DEFEAT", "IN_PROGRESS" or "DID_NOT_PLAY" by day. */
    'GET getGameStreakPath': { response: { gamesByDate: Record<string, string> } };
    'GET getGameLongestStreaksPath': { response: { leaderboard: StreakHolder[] } };
    'GET getGamePreferencesPath': GamePreferences;
    'PUT getGamePreferencesPath': GamePreferences & { body: { sendStreakReminder: boolean } };
    'GET streamingConfigPath': { response: Record<'US' | 'CA', ProviderTable> };
    /** The request body is a form. */
    'POST fileSavePath': { response: { file: { url: string } } };
    'POST heartbeatPath': Confirmed & { body: { eventType: string; payload: object } };
    'GET getSparksPath': { response: { sparks: Spark[] } };
    'PUT realizeSparkPath': Confirmed;
    'DELETE dismissSparkPath': Confirmed;
    'GET searchHashtagsPath': Tags;
    'GET autocompleteHashtagPath': Tags;
    'POST followHashtagPath': { response: { result: Hashtag } };
    'POST unfollowHashtagPath': { response: { result: Hashtag } };
    'GET getUserTagsPath': { response: { hashtags: Hashtag[] } };
    'GET quizByIdPath': { response: { quiz: Quiz } };
    /** `advert` is null if there is no ad for the requested ad unit. */
    'GET advertPath': { query: 'unit'; response: { advert: Advert | null } };
    'GET reviewSummaryPath': { response: { summary: ReviewSummary } };
    /** `deviceName` is the TV's name. */
    'GET activateTvPath': { query: 'type'; response: { success: boolean; deviceName: string } };
    'POST tvAuthCodePath': {
      body: { deviceType: string; deviceId: string; deviceName: string };
      response: { authCode: string };
    };
    'POST tvAuthenticatePath': {
      body: { authCode: string; deviceId: string };
      response: { user: User; authToken: string };
    };
  }
>;
