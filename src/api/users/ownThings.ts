import { Constants } from '@/core/Constants';
import type { Ask, Done, Item } from '@/core/types';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { request, type Answer, type Reply } from '../CoreService';
import { promised } from '../promised';
import { route } from '../route';
import { profiles } from './profiles';

interface ListsPage {
  lists: object[];
  /** Names the next page. */
  before: string;
}

async function ofThisSession<T>(url: string): Promise<Reply<T>> {
  const sameSession = session.watch();
  const reply = await promised<T>((answer: Answer<T>) => request.get(url, answer));
  return sameSession() ? reply : Promise.reject({ code: Constants.IGNORE_RESULT });
}

/** The user's items, lists and asks. */
export const ownThings = {
  /** With `after`, only what has changed since. Fails with `IGNORE_RESULT` when the user has changed meanwhile. */
  async fetchCurrentUserItems(fields: string, after?: string | null): Promise<Item[]> {
    const url = route('allItemsForUserPath', { userId: session.userId }, { fields, after: after || undefined });
    return (await ofThisSession<{ items: Item[] }>(url)).items ?? [];
  },

  fetchCurrentUserLists(category: string, before: string | number, limit = 15): Promise<Reply<ListsPage>> {
    return ofThisSession(route('userListsPath', { category }, { before, limit }));
  },

  /** The lists that the signed-in user follows. */
  getListsFollowed(userId: string | null | undefined, done: Done<object[]>) {
    if (!userId) return done({ error: 'missing userId' } as object);
    request.get<{ listsFollowed: object[] }>(route('getMyListsFollowedPath'), ({ error, listsFollowed }) =>
      done(error, listsFollowed ?? []),
    );
  },

  async getUserItemsForCategory(category: string): Promise<Item[]> {
    const url = route('userItemsByCategoryPath', { category });
    return (await promised<{ items: Item[] }>((answer) => request.get(url, answer))).items ?? [];
  },

  getSuggestedContent(done?: Done<object[]>) {
    const url = route('getSuggestedContentPath', { userId: session.userId });
    request.get<{ feed: object[] }>(url, ({ error, feed }) => done?.(error, feed));
  },

  getAsksForUser(userId: string, done: Done<Ask[]>) {
    profiles.getUserById(userId, 'asks', 'asks', (error, user) => done(error, user?.asks ?? []));
  },

  getMyAsks(done: Done<Ask[]>) {
    CacheManager.getItemAndFetchNewData<Ask[]>(Constants.USER_ASKS, done, (fetched) => {
      const sameSession = session.watch();
      ownThings.getAsksForUser(session.userId, (error, asks) => {
        if (!error && asks && sameSession()) session.setUser({ ...session.user, asks });
        fetched(error, asks);
      });
    });
  },

  /** What the user has asked the companion. Gives failed replies too. */
  getRecentVeskQueries(beforeDate: string | number, limit?: number): Promise<Reply> {
    const url = route('recentVeskQueriesPath', {}, { beforeDate, limit: limit || undefined });
    return new Promise((resolve) => request.get(url, resolve));
  },
};
