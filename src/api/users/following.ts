import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Done, User } from '@/core/types';
import { changeAll } from '@/records/changeAll';
import type { Send } from '@/records/Entry';
import { people } from '@/records/tables';
import { updatePeople } from '@/records/updateAuthor';
import { UserManager } from '@/records/UserManager';
import { accountState } from '@/session/accountState';
import { pendingWrites } from '@/session/pendingWrites';
import { session } from '@/session/session';
import { request, type ReplyCallback } from '../CoreService';
import type { BodyOf, Url } from '../endpoints';
import { PreferenceService } from '../PreferenceService';
import { route } from '../route';
import { userField } from './callbacks';
import { profiles } from './profiles';

const { EVENTS } = Constants;

const updateLocally = (fields: Partial<User>) => session.setUser({ ...session.user, ...fields });

function emitFollowed(userId: string) {
  EventEmitterManager.emit(null, EVENTS.PROFILE_FOLLOWED_PENDING, userId);
  EventEmitterManager.emit(null, EVENTS.PROFILE_FOLLOWED, userId);
}

type Standing = NonNullable<User['standing']>;

/** Follows or unfollows users. The optimistic state lasts until the signed-in user's own record contains the change. */
function changeStanding(
  ids: string[],
  standing: Standing,
  send: Send<User, User> | Send<User, User>[],
  done: Done<User>,
) {
  if (!ids.length) return [send].flat()[0]!(done, session.user);
  changeAll(
    people,
    Array.from(new Set(ids), (_id): User => ({ _id })),
    {
      show: ({ isPrivate }) => ({ standing: standing === 'followed' && isPrivate ? 'asked' : standing }),
      send,
      fromResponse: () => null,
    },
    done,
  );
}

type PeopleList = 'following' | 'followers' | 'followRequestsSent' | 'followRequestsReceived' | 'blockedUsers';

/**
 * Adds people to lists in the user's record, or removes them. Responses contain the whole record, but can arrive out of
 * order, so everything that the request didn't change may be outdated.
 */
function storeInLists(ids: string[], isListed: Partial<Record<PeopleList, boolean>>) {
  const changed = Object.entries(isListed).map(([name, isIn]) => {
    const others = session.user[name as PeopleList]?.filter((id) => !ids.includes(id)) ?? [];
    return [name, isIn ? [...others, ...ids] : others];
  });
  accountState.setCurrentUser(Object.fromEntries(changed) as Partial<User>);
}

const storeStanding = (ids: string[], standing: Standing) =>
  storeInLists(ids, { following: standing === 'followed', followRequestsSent: standing === 'asked' });

/**
 * Marks profiles as private if the server sent them a follow request instead of following them right away. The local
 * copy may still say that they're public.
 */
function markAskedPrivate(user: User | null | undefined, ids: string[]) {
  for (const _id of ids) if (user?.followRequestsSent?.includes(_id)) people.upsert({ _id, isPrivate: true });
}

function storeFollow(userId: string, user?: User | null) {
  const isAsked = user?.followRequestsSent?.includes(userId);
  storeStanding([userId], isAsked ? 'asked' : 'followed');
  if (isAsked) {
    markAskedPrivate(user, [userId]);
    EventEmitterManager.emit(null, EVENTS.SENT_FOLLOW_REQUEST, userId);
  } else emitFollowed(userId);
}

const postTo =
  <E extends { response: { user: User } }>(url: Url<{ POST: E }>, body: BodyOf<E>): Send<User, User> =>
  (callback) =>
    request.post(url, body, userField(callback));

function setPrivate(isPrivate: boolean, done?: ReplyCallback<{ success: boolean }>) {
  const url = route(isPrivate ? 'markProfilePrivatePath' : 'unmarkProfilePrivatePath');
  request.getWithSideEffects(url, (reply) => {
    if (reply.success === true) updateLocally({ isPrivate });
    done?.(reply);
  });
}

export const following = {
  /** Sends a follow request if the profile is private. */
  follow(userId: string, done?: Done<User>, followBack = false) {
    const send = postTo(route('followPath', { userId }), { followerId: session.userId, followBack });
    changeStanding([userId], 'followed', send, (error, user) => {
      if (!error) storeFollow(userId, user);
      done?.(error, user);
    });
  },

  /**
   * Follows the person who invited the user. If the server has stored the invitation, the inviter automatically follows
   * the user back.
   */
  autoFollowFromPersonalInvite(followId: string, done: ReplyCallback<{ user: User }>) {
    request.post(route('autofollowFromPersonalInvitePath'), { followId }, (reply) => {
      if (!reply.error) storeFollow(followId, reply.user);
      done(reply);
    });
  },

  unfollow(userId: string, done?: Done<User>) {
    const send = postTo(route('unfollowPath', { userId }), { followerId: session.userId });
    changeStanding([userId], 'none', send, (error, user) => {
      if (!error) storeStanding([userId], 'none');
      done?.(error, user);
    });
    EventEmitterManager.emit(null, EVENTS.PROFILE_UNFOLLOWED, userId);
  },

  followAll(usersToFollow: string[], batchNotifications: boolean, done?: Done<User>) {
    const { userId } = session;
    const { following: before } = session.user;
    const url = route('followAllPath', { userId }, { batchNotifications: Boolean(batchNotifications) });
    const send: Send<User, User>[] = [
      postTo(url, { usersToFollow }),
      // Reload the user's record to find out which profiles are private and got a request instead.
      (callback) => profiles.getUserById(userId, 'following,followRequestsSent', '', (_, user) => callback(null, user)),
    ];
    changeStanding(usersToFollow, 'followed', send, (error, user) => {
      if (!error) {
        // The users are followed even if the record couldn't be reloaded.
        const { following: followed, followRequestsSent } = user ?? {};
        // The reloaded lists may lack someone whom the user has followed in the meantime.
        if (user && session.user.following === before) {
          accountState.setCurrentUser({ following: followed, followRequestsSent });
        } else {
          storeStanding(usersToFollow, 'followed');
          storeStanding(
            usersToFollow.filter((id) => followRequestsSent?.includes(id)),
            'asked',
          );
        }
        markAskedPrivate(user, usersToFollow);
        EventEmitterManager.emit(null, EVENTS.PROFILE_FOLLOWED_ALL);
        EventEmitterManager.emit(null, EVENTS.PROFILE_FOLLOWED_ALL_COMPLETE);
      }
      done?.(error, user);
    });
  },

  unfollowAll(usersToUnFollow: string[], done?: Done<User>) {
    const url = route('unfollowAllPath', { userUnFollowingAll: session.userId });
    changeStanding(usersToUnFollow, 'none', postTo(url, { usersToUnFollow }), (error, user) => {
      if (!error && user) {
        storeStanding(usersToUnFollow, 'none');
        EventEmitterManager.emit(null, EVENTS.PROFILE_UNFOLLOWED, usersToUnFollow);
      }
      done?.(error, user);
    });
  },

  approveFollowRequest(followerId: string, done?: Done<User>) {
    const keep = userField((error, user) => {
      if (!error) {
        storeInLists([followerId], { followRequestsReceived: false, followers: true });
        emitFollowed(followerId);
      }
      done?.(error, user);
    });
    const url = route('approveFollowRequestPath', { userId: session.userId });
    pendingWrites.durably(() => request.post(url, { followerId }, keep));
  },

  ignoreFollowRequest(followerId: string, done?: Done<User>) {
    const keep = userField((error, user) => {
      // The user may have accepted the request on another device.
      const followers = !!user?.followers?.includes(followerId);
      if (!error) storeInLists([followerId], { followRequestsReceived: false, followers });
      done?.(error, user);
    });
    request.post(route('ignoreFollowRequestPath', { userId: session.userId }), { followerId }, keep);
  },

  blockUser(blockUserId: string, blockedByUserId: string, done?: Done<User>) {
    const callback: Done<User> = (error, user) => {
      if (!error) {
        storeInLists([blockUserId], {
          blockedUsers: true,
          following: false,
          followers: false,
          followRequestsSent: false,
          followRequestsReceived: false,
        });
        PreferenceService.dropPostsOf(blockUserId);
      }
      done?.(error, user);
    };
    request.getWithSideEffects(route('blockUser', { blockUserId, blockedByUserId }), userField(callback));
  },

  unblockUser(unblockUserId: string, unblockedByUserId: string, done?: Done<User>) {
    const callback: Done<User> = (error, user) => {
      if (!error) {
        storeInLists([unblockUserId], { blockedUsers: false });
        PreferenceService._emitUpdateEvent();
      }
      done?.(error, user);
    };
    request.getWithSideEffects(route('unblockUser', { unblockUserId, unblockedByUserId }), userField(callback));
  },

  markProfilePrivate(done?: ReplyCallback<{ success: boolean }>) {
    setPrivate(true, done);
  },

  unmarkProfilePrivate(done?: ReplyCallback<{ success: boolean }>) {
    setPrivate(false, done);
  },

  getFollowing(userId: string, done: Done<User[]>) {
    profiles.getUserById(userId, 'following', 'following', (error, user) => done(error, peopleIn(user?.following)));
  },

  getFollowers(userId: string, done: Done<User[]>) {
    const { followers: before } = session.user;
    profiles.getUserById(userId, 'followers', 'followers', (error, user) => {
      const followers = peopleIn(user?.followers);
      // The response may lack a follower whose request the user has accepted in the meantime.
      const isCurrent = userId === session.userId && session.user.followers === before;
      if (!error && isCurrent) updateLocally({ followers: followers.map(({ _id }) => _id) });
      done(error, followers);
    });
  },

  isFollowing: (userId: string) => UserManager.isFollowing(userId),
  hasSentFollowRequestToUser: (userId: string) => UserManager.hasSentFollowRequestToUser(userId),
  isFollower: (userId: string) => session.user.followers?.includes(userId) ?? false,
};

/** The requests above ask for the people's records instead of their ids, so this cast is safe. */
function peopleIn(list?: unknown[]) {
  const found = (list ?? []) as User[];
  updatePeople(found);
  return found;
}
