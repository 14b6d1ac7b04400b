import { onboardingEvents } from '@/analytics/events/onboarding';
import { genres } from '@/core/items/genres';
import type { Done, Failure, User } from '@/core/types';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { request, type Reply } from '../CoreService';
import { promised } from '../promised';
import { route } from '../route';
import { keepUser } from './answers';

type TasteReply = { tasteProfile: object };

function getTaste(url: string, done: (error?: Failure | null, taste?: object | null) => void) {
  request.get<TasteReply>(url, ({ error, tasteProfile }) =>
    tasteProfile ? done(null, tasteProfile) : done(error, null),
  );
}

function getScore(url: string, done: Done<number>) {
  request.get<{ score: number }>(url, ({ error, score }) => done(error, score));
}

/** What the user likes, how that is scored, and the interests and genres that they choose. */
export const taste = {
  /** Answers only when there are badges to show. */
  getBadgesForUser(done: Done<User>) {
    request.get<{ user: User }>(route('getBadgesByIdPath', { userId: session.userId }), ({ user }) => {
      if (user) done(null, user);
    });
  },

  getTasteProfilePersonalityForUser(category: string, done: Done<object>) {
    getTaste(route('tasteProfilePersonalityPath', { category, userId: session.userId }), done);
  },

  getTasteProfileGenresForUser(done: Done<object>) {
    getTaste(route('tasteProfileGenresPath', { userId: session.userId }), done);
  },

  /** Fails without an error when the user has no taste profile yet. */
  getTasteProfileGenresForUserId(userId: string): Promise<object> {
    return new Promise((resolve, reject) => {
      getTaste(route('tasteProfileGenresPath', { userId }), (error, taste) => (taste ? resolve(taste) : reject(error)));
    });
  },

  async getRecentLikesByGenre(handle: string, category: string, genreName: string): Promise<unknown> {
    const url = route('recentLikesByGenrePath', { handle, category, genreName });
    return (await promised<{ result: unknown }>((answer) => request.get(url, answer))).result;
  },

  /** Gives failed replies too. */
  getUserCategoryDigest(userId: string): Promise<Reply<{ result: unknown }>> {
    return new Promise((resolve) => request.get(route('userCategoryDigestPathV2', { userId }), resolve));
  },

  /** How well two people's tastes match. */
  findPeopleKorvantaScore(handle: string, done: Done<number>) {
    getScore(route('peopleKorvantaScorePath', { handle1: session.user.handle, handle2: handle }), done);
  },

  /** How well an item suits the user. */
  findPersonalItemScore(category: string, thirdPartyId: string | number, done: Done<number>) {
    getScore(route('pesonalItemScorePath', { category, thirdPartyId }), done);
  },

  updateInterestProfile(changes: Record<string, unknown>, done?: Done<User>) {
    const sameSession = session.watch();
    const interestProfile = { ...session.user.interestProfile, ...changes };
    const url = route('updateInterestProfile', { userId: session.userId });
    // The server calls the one record "users".
    request.post<{ users: User }>(url, { interestProfile }, ({ error, users }) => {
      if (!error && sameSession()) accountState.setCurrentUser(users);
      done?.(error, users);
    });
  },

  /** Takes genres and subgenres together; the server keeps them apart. */
  updateUserGenres(category: string, names: string[], done?: Done<User>) {
    const subGenres = genres.filterStrictSubgenresFromList(category, names);
    if (subGenres.length > 0) taste.updateUserSubgenres(category, subGenres);
    const url = route('updateUserGenres', { userId: session.userId, category: category.toLowerCase() });
    request.put(url, { userSelectedGenre: genres.filterStrictGenresFromList(category, names) }, keepUser(done));
  },

  updateUserSubgenres(category: string, subGenres: string[], done?: Done<User>) {
    request.put(route('updateUserSubgenres'), { category, subGenres }, keepUser(done));
  },

  /** Takes a record of chosen genres for each category, and answers once for each that has some. */
  updateAllUserGenres(byCategory: Record<string, Record<string, unknown>>, done?: Done<User>) {
    for (const [category, chosen] of Object.entries(byCategory)) {
      const names = Object.keys(chosen);
      if (names.length === 0) continue;
      onboardingEvents.onboardingCategorySelected({ category, genres: names, origin: 'Onboarding' });
      taste.updateUserGenres(category === 'TV & Movies' ? 'Screenplay' : category, names, done);
    }
  },
};
