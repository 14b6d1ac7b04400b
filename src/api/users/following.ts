import { Constants } from '@/core/Constants';
import { ActionType } from '@/core/constants/feedback';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { FeedbackReport } from '@/core/models/FeedbackReport';
import type { Done, User } from '@/core/types';
import { changeAll } from '@/records/changeAll';
import type { Send } from '@/records/Entry';
import { people } from '@/records/tables';
import { UserManager } from '@/records/UserManager';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { unanswered } from '@/session/unanswered';
import { request, type Answer } from '../CoreService';
import { PreferenceService } from '../PreferenceService';
import { route } from '../route';
import { keepUser, answerUser } from './answers';
import { profiles } from './profiles';

const { EVENTS } = Constants;

/** Changes the own record on this device only. */
const changeRecord = (fields: Partial<User>) => session.setUser({ ...session.user, ...fields });

function tellFollowed(userId: string) {
  EventEmitterManager.emit(null, EVENTS.PROFILE_FOLLOWED_PENDING, userId);
  EventEmitterManager.emit(null, EVENTS.PROFILE_FOLLOWED, userId);
}

type Standing = NonNullable<User['standing']>;

/** Shows how the user stands to people from now on, until the own record tells it. */
function stand(ids: string[], standing: Standing, send: Send<User, User> | Send<User, User>[], done: Done<User>) {
  if (!ids.length) return [send].flat()[0]!(done, session.user);
  changeAll(
    people,
    Array.from(new Set(ids), (_id): User => ({ _id })),
    {
      show: ({ isPrivate }) => ({ standing: standing === 'followed' && isPrivate ? 'asked' : standing }),
      send,
      answer: () => null,
    },
    done,
  );
}

/** Takes over how the user stands to people. Replies overtake each other, so the rest of the lists stays as it is. */
function keepStanding(user: User | null | undefined, ids: string[], standing: Standing) {
  const list = (before: string[] = [], isIn: boolean) => [
    ...before.filter((id) => !ids.includes(id)),
    ...(isIn ? ids : []),
  ];
  const { following, followRequestsSent } = session.user;
  accountState.setCurrentUser({
    ...user,
    following: list(following, standing === 'followed'),
    followRequestsSent: list(followRequestsSent, standing === 'asked'),
  });
}

const asking =
  (url: string, body: object): Send<User, User> =>
  (answer) =>
    request.post(url, body, answerUser(answer));

function setPrivate(isPrivate: boolean, done?: Answer<{ success: boolean }>) {
  const sameSession = session.watch();
  const url = route(isPrivate ? 'markProfilePrivatePath' : 'unmarkProfilePrivatePath');
  request.getChanged<{ success: boolean }>(url, (reply) => {
    if (reply.success === true && sameSession()) changeRecord({ isPrivate });
    done?.(reply);
  });
}

/** Following, blocking and who may see the profile. */
export const following = {
  /** A private profile gets a request instead of a follower. */
  follow(userId: string, done?: Done<User>, followBack = false) {
    const send = asking(route('followPath', { userId }), { followerId: session.userId, followBack });
    stand([userId], 'followed', send, (error, user) => {
      if (!error) {
        const isAsked = user?.followRequestsSent?.includes(userId);
        keepStanding(user, [userId], isAsked ? 'asked' : 'followed');
        if (isAsked) {
          people.take({ _id: userId, isPrivate: true });
          EventEmitterManager.emit(null, EVENTS.SENT_FOLLOW_REQUEST, userId);
        } else tellFollowed(userId);
      }
      done?.(error, user);
    });
  },

  unfollow(userId: string, done?: Done<User>) {
    const send = asking(route('unfollowPath', { userId }), { followerId: session.userId });
    stand([userId], 'none', send, (error, user) => {
      if (!error) keepStanding(user, [userId], 'none');
      done?.(error, user);
    });
    EventEmitterManager.emit(null, EVENTS.PROFILE_UNFOLLOWED, userId);
  },

  followAll(usersToFollow: string[], batchNotifications: boolean, done?: Done<User>) {
    const { userId } = session;
    const url = route('followAllPath', { userId }, { batchNotifications: Boolean(batchNotifications) });
    const send: Send<User, User>[] = [
      asking(url, { usersToFollow }),
      // Only the whole record tells which of them have to agree first.
      (answer) => profiles.getUserById(userId, 'following,followRequestsSent', '', (_, user) => answer(null, user)),
    ];
    stand(usersToFollow, 'followed', send, (error, user) => {
      if (!error) {
        accountState.setCurrentUser(user);
        EventEmitterManager.emit(null, EVENTS.PROFILE_FOLLOWED_ALL);
        EventEmitterManager.emit(null, EVENTS.PROFILE_FOLLOWED_ALL_COMPLETE);
      }
      done?.(error, user);
    });
  },

  unfollowAll(usersToUnFollow: string[], done?: Done<User>) {
    const url = route('unfollowAllPath', { userUnFollowingAll: session.userId });
    stand(usersToUnFollow, 'none', asking(url, { usersToUnFollow }), (error, user) => {
      if (!error && user) {
        keepStanding(user, usersToUnFollow, 'none');
        EventEmitterManager.emit(null, EVENTS.PROFILE_UNFOLLOWED, usersToUnFollow);
      }
      done?.(error, user);
    });
  },

  approveFollowRequest(followerId: string, done?: Done<User>) {
    const sameSession = session.watch();
    const keep = keepUser((error, user) => {
      if (!error && sameSession()) tellFollowed(followerId);
      done?.(error, user);
    });
    const url = route('approveFollowRequestPath', { userId: session.userId });
    unanswered.lasting(() => request.post(url, { followerId }, keep));
  },

  ignoreFollowRequest(followerId: string, done?: Done<User>) {
    request.post(route('ignoreFollowRequestPath', { userId: session.userId }), { followerId }, keepUser(done));
  },

  blockUser(blockUserId: string, blockedByUserId: string, done?: Done<User>) {
    const sameSession = session.watch();
    const answer: Done<User> = (error, user) => {
      // Whatever they have posted goes from the feeds.
      const report = new FeedbackReport({ user: { _id: blockUserId } });
      if (!error && sameSession()) PreferenceService._emitUpdateEvent({ report, actionType: ActionType.MUTE_USER });
      done?.(error, user);
    };
    request.getChanged(route('blockUser', { blockUserId, blockedByUserId }), keepUser(answer));
  },

  unblockUser(unblockUserId: string, unblockedByUserId: string, done?: Done<User>) {
    const sameSession = session.watch();
    const answer: Done<User> = (error, user) => {
      if (!error && sameSession()) PreferenceService._emitUpdateEvent();
      done?.(error, user);
    };
    request.getChanged(route('unblockUser', { unblockUserId, unblockedByUserId }), keepUser(answer));
  },

  markProfilePrivate(done?: Answer<{ success: boolean }>) {
    setPrivate(true, done);
  },

  unmarkProfilePrivate(done?: Answer<{ success: boolean }>) {
    setPrivate(false, done);
  },

  getFollowing(userId: string, done: Done<User[]>) {
    profiles.getUserById(userId, 'following', 'following', (error, user) => done(error, peopleIn(user?.following)));
  },

  getFollowers(userId: string, done: Done<User[]>) {
    profiles.getUserById(userId, 'followers', 'followers', (error, user) => {
      const followers = peopleIn(user?.followers);
      if (!error && userId === session.userId) changeRecord({ followers: followers.map(({ _id }) => _id) });
      done(error, followers);
    });
  },

  isFollowing: (userId: string) => UserManager.isFollowing(userId),
  hasSentFollowRequestToUser: (userId: string) => UserManager.hasSentFollowRequestToUser(userId),
  isFollower: (userId: string) => session.user.followers?.includes(userId) ?? false,
};

/** Where the server was asked to, it sends people's records in place of their ids. */
const peopleIn = (list?: unknown[]) => (list ?? []) as User[];
