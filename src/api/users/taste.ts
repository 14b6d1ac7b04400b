import { onboardingEvents } from '@/analytics/events/onboarding';
import { CategoryHelper } from '@/core/CategoryHelper';
import { genres } from '@/core/items/genres';
import type { Done, User } from '@/core/types';
import { session } from '@/session/session';
import { field, storedField } from '../callbacks';
import { request, type Reply } from '../CoreService';
import type { Url } from '../endpoints';
import { promised } from '../promised';
import { route } from '../route';
import type { GenreCounts, GenreTaste, LikedDigest } from '../routes/users';
import { deferOwnUser, storeOwnUser } from './callbacks';

function getTaste<T extends object>(url: Url<{ GET: { response: { tasteProfile: T } } }>, done: Done<T>) {
  request.get(url, ({ error, tasteProfile }) => (tasteProfile ? done(null, tasteProfile) : done(error, null)));
}

/** Categories whose last selection contained subgenres. Covers only selections since the app started. */
const withSubgenres = new Set<string>();

/**
 * Whether the user's selection on the server contains subgenres of this category. If so, an empty list must be sent
 * when the user deselects the last one.
 */
const hasSubgenres = (category: string) =>
  withSubgenres.has(category) ||
  Object.entries(session.user.userSelectedSubGenre ?? {}).some(
    ([name, stored]) => stored.length > 0 && CategoryHelper.format(name) === category,
  );

export const taste = {
  /** Doesn't call back on failure. */
  getBadgesForUser(done: Done<User>) {
    request.get(route('getBadgesByIdPath', { userId: session.userId }), ({ user }) => {
      if (user) done(null, user);
    });
  },

  getTasteProfilePersonalityForUser(category: string, done: Done<Pick<GenreCounts, 'genres'>>) {
    getTaste(route('tasteProfilePersonalityPath', { category, userId: session.userId }), done);
  },

  getTasteProfileGenresForUser(done: Done<GenreTaste>) {
    getTaste(route('tasteProfileGenresPath', { userId: session.userId }), done);
  },

  /** Rejects with undefined if the user has no taste profile yet. */
  getTasteProfileGenresForUserId(userId: string): Promise<GenreTaste> {
    return new Promise((resolve, reject) => {
      getTaste(route('tasteProfileGenresPath', { userId }), (error, taste) => (taste ? resolve(taste) : reject(error)));
    });
  },

  async getRecentLikesByGenre(handle: string, category: string, genreName: string) {
    return (await promised.get(route('recentLikesByGenrePath', { handle, category, genreName }))).result;
  },

  /** Resolves even if the request fails; check `error`. */
  getUserCategoryDigest(userId: string): Promise<Reply<{ result: LikedDigest }>> {
    return new Promise((resolve) => request.get(route('userCategoryDigestPathV2', { userId }), resolve));
  },

  /** Loads a score for how well the user's taste matches that of another user. */
  findPeopleKorvantaScore(handle: string, done: Done<number>) {
    const url = route('peopleKorvantaScorePath', { handle1: session.user.handle, handle2: handle });
    request.get(url, field('score', done));
  },

  /** Loads a score for how well an item matches the user's taste. */
  findPersonalItemScore(category: string, thirdPartyId: string | number, done: Done<number>) {
    request.get(route('pesonalItemScorePath', { category, thirdPartyId }), field('score', done));
  },

  updateInterestProfile(changes: Record<string, unknown>, done?: Done<User>) {
    const interestProfile = { ...session.user.interestProfile, ...changes };
    const url = route('updateInterestProfile', { userId: session.userId });
    // The response contains the user as `users`.
    request.post(url, { interestProfile }, storedField('users', deferOwnUser(['interestProfile']), done));
  },

  /** `names` may contain genres and subgenres; the server stores them separately. */
  updateUserGenres(category: string, names: string[], done?: Done<User>) {
    const subGenres = genres.filterStrictSubgenresFromList(category, names);
    if (subGenres.length > 0 || hasSubgenres(category)) taste.updateUserSubgenres(category, subGenres);
    withSubgenres[subGenres.length > 0 ? 'add' : 'delete'](category);
    const url = route('updateUserGenres', { userId: session.userId, category: category.toLowerCase() });
    const store = storeOwnUser(done, ['userSelectedGenre']);
    request.put(url, { userSelectedGenre: genres.filterStrictGenresFromList(category, names) }, store);
  },

  updateUserSubgenres(category: string, subGenres: string[], done?: Done<User>) {
    const store = storeOwnUser(done, ['userSelectedSubGenre']);
    request.put(route('updateUserSubgenres'), { category, subGenres }, store);
  },

  /** Updates the genres of several categories. Calls back once for each category with a selection. */
  updateAllUserGenres(byCategory: Record<string, Record<string, unknown>>, done?: Done<User>) {
    for (const [category, chosen] of Object.entries(byCategory)) {
      const names = Object.keys(chosen);
      if (names.length === 0) continue;
      onboardingEvents.onboardingCategorySelected({ category, genres: names, origin: 'Onboarding' });
      taste.updateUserGenres(category === 'TV & Movies' ? 'Screenplay' : category, names, done);
    }
  },
};
