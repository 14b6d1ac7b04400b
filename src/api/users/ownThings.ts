import { when } from 'mobx';
import { Constants } from '@/core/Constants';
import type { Ask, Done, Item, List } from '@/core/types';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { field } from '../callbacks';
import { request, type Reply } from '../CoreService';
import type { Endpoint, Url } from '../endpoints';
import { promised } from '../promised';
import { route } from '../route';
import type { Endpoints } from '../routes/sharedRoutes';
import { profiles } from './profiles';

type VeskReply = Reply<Endpoints['GET recentVeskQueriesPath']['response']>;

/**
 * Like `promised.get`, but rejects with `IGNORE_RESULT` if the user signs out before the response arrives. Otherwise,
 * the promise would never settle, because responses are discarded after a sign-out, and the stores would wait for it
 * forever.
 */
function whileSignedIn<E extends Endpoint>(url: Url<{ GET: E }>) {
  const { userId } = session;
  const sessionEnd = when(() => session.userId !== userId);
  const rejection = sessionEnd.then(() => Promise.reject({ code: Constants.IGNORE_RESULT }));
  return Promise.race([promised.get(url), rejection]).finally(() => sessionEnd.cancel());
}

export const ownThings = {
  /** Pass `after` to load only later changes. Rejects with `IGNORE_RESULT` if the user signs out first. */
  async fetchCurrentUserItems(fields: string, after?: string | null): Promise<Item[]> {
    const url = route('allItemsForUserPath', { userId: session.userId }, { fields, after: after || undefined });
    return (await whileSignedIn(url)).items ?? [];
  },

  /** Pass the revisions of known lists to load only lists that have changed. */
  fetchCurrentUserLists(category: string, before: string | number, limit = 15, revisions: readonly string[] = []) {
    const known = revisions.join() || undefined;
    return whileSignedIn(route('userListsPath', { category }, { before, limit, known }));
  },

  getListsFollowed(userId: string | null | undefined, done: Done<List[]>) {
    if (!userId) return done({ error: 'missing userId' } as object);
    request.get(route('getMyListsFollowedPath'), ({ error, listsFollowed }) => done(error, listsFollowed ?? []));
  },

  async getUserItemsForCategory(category: string): Promise<Item[]> {
    return (await promised.get(route('userItemsByCategoryPath', { category }))).items ?? [];
  },

  getSuggestedContent(done?: Done<Item[]>) {
    request.get(route('getSuggestedContentPath', { userId: session.userId }), field('feed', done));
  },

  getAsksForUser(userId: string, done: Done<Ask[]>) {
    profiles.getUserById(userId, 'asks', 'asks', (error, user) => done(error, user?.asks ?? []));
  },

  getMyAsks(done: Done<Ask[]>) {
    CacheManager.getItemAndFetchNewData<Ask[]>(Constants.USER_ASKS, done, (fetched) => {
      ownThings.getAsksForUser(session.userId, (error, asks) => {
        if (!error && asks) session.setUser({ ...session.user, asks });
        fetched(error, asks);
      });
    });
  },

  /** Loads the user's questions to Vesk, the built-in assistant. Resolves even on failure: check `error`. */
  getRecentVeskQueries(beforeDate: string | number, limit?: number) {
    const url = route('recentVeskQueriesPath', {}, { beforeDate, limit: limit || undefined });
    return new Promise<VeskReply>((resolve) => request.get(url, resolve));
  },
};
