import { Constants } from '@/core/Constants';
import type { Done, User } from '@/core/types';
import { UserManager } from '@/records/UserManager';
import { CacheManager } from '@/session/cache/CacheManager';
import { friends } from '@/session/friends';
import { session } from '@/session/session';
import { field } from '../callbacks';
import { request, type Reply } from '../CoreService';
import type { Url } from '../endpoints';
import { route } from '../route';
import type { FollowCard } from '../routes/users';
import { storedUsers, storeOwnUser } from './callbacks';
import { following } from './following';
import { signIn } from './signIn';

type Id = string | number;
type Users = Done<User[]>;

const { FACEBOOK_FRIENDS, SIMILAR_USERS, NETWORK_FRIENDS } = Constants.CACHE;
const NOT_CONNECTED = 'User is not connected to Facebook.';

const isConnected = () => Boolean(session.user.facebookId && session.user.facebookToken);

function findFriends(source: typeof friends.getFBFriendsIds, notifyFriends: boolean, done: Users) {
  if (!isConnected()) return done(NOT_CONNECTED, []);
  const onFriends: Parameters<typeof source>[0] = session.unlessEnded((error, found) => {
    if (error || !found?.length) return done(error, []);
    signIn.getUsersFromFacebookIds(found.map(({ id }) => id).join(','), notifyFriends, done);
  });
  source(onFriends);
}

/** Loads suggested people. Calls back with the cached ones if the request fails. */
function fetchOrRead(key: string, url: Url<{ GET: { response: { users: User[] } } }>, done: Users) {
  request.get(url, ({ error, users }) => {
    if (!error) CacheManager.setItem(key, users);
    if (!error) return done(null, users);
    const onCached = session.unlessEnded((cached: User[] | null) => done(cached ? null : error, cached));
    CacheManager.getItem<User[]>(key, onCached);
  });
}

export const friendFinding = {
  /** Finds the user's Facebook friends who have an account here. */
  getFacebookFriends(notifyFriends: boolean, done: Users) {
    findFriends(friends.getFacebookFriends, notifyFriends, done);
  },

  getSuggestedFriends(notifyFriends: boolean, done: Users) {
    if (!isConnected()) return done(NOT_CONNECTED, []);
    CacheManager.getItemAndFetchNewData<User[]>(FACEBOOK_FRIENDS, done, (fetched) =>
      findFriends(friends.getFBFriendsIds, notifyFriends, fetched),
    );
  },

  getSimilarUsers(done: Users) {
    fetchOrRead(SIMILAR_USERS, route('getSimilarUsersPath', { userId: session.userId }), done);
  },

  getNetworkFriends(done: Users) {
    fetchOrRead(NETWORK_FRIENDS, route('getNetworkFriendsPath', { userId: session.userId }), done);
  },

  /** Loads cards with people to follow. Resolves even if the request fails; check `error`. */
  getRecommendedFollow(): Promise<Reply<{ result: FollowCard[] }>> {
    return new Promise((resolve) => request.get(route('recommendedFollowPath'), resolve));
  },

  getExperts(done?: Users) {
    request.post(route('expertsPath'), { interests: session.user.interests ?? [] }, storedUsers(done));
  },

  getAllExpertUsers(done: Users) {
    request.get(route('allExpertsPath'), field('users', done));
  },

  getFeaturedUsers(done: Users) {
    request.get(route('getFeaturedProfilesPath'), field('users', done));
  },

  getTikTokInfluencers(done: Users) {
    request.get(route('onboardingSuggestedUsers'), field('users', done));
  },

  /** Loads the people in a user's network who recommend an item. */
  myNetwork(userId: string, thirdPartyId: Id, category?: string | null, done?: Users) {
    const url = route('myNetworkPath', { userId }, { thirdPartyId, category: category || undefined });
    request.get(url, field('network', done));
  },

  /** Like `myNetwork`, but for several items at once. The result is grouped by item. */
  getRecommendedUsers(
    thirdPartyIds: Id[] | null | undefined,
    category: string | null | undefined,
    done: Done<Record<string, User[]> | User[]>,
  ) {
    if (!thirdPartyIds?.length) return done({ error: 'thirdPartyIds are required' } as object, []);
    const body = { thirdPartyIds, ...(category && { category }) };
    const url = route('myNetworkBatched', { userId: session.userId });
    request.post(url, body, ({ error, network }) => done(error, network ?? []));
  },

  /** Stops suggesting a person, even if the request fails. */
  ignoreSuggestedUser(ignoreUserId: string, done?: Done<User>) {
    const keep = storeOwnUser(undefined, ['ignoredSuggestedUsers']);
    request.put(route('ignoreSuggestedUserPath'), { ignoreUserId }, (reply) => {
      keep(reply);
      UserManager.ignoreSuggestedUser(ignoreUserId);
      done?.(reply.error, reply.user);
    });
  },

  cleanSuggestedItems: (users: User[]) =>
    users.filter(({ _id }) => _id !== session.userId && !following.isFollowing(_id)),
};
