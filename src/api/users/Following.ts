import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Done, User } from '@/core/types';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { UserManager } from '@/session/UserManager';
import type { Answer } from '../CoreService';
import { route } from '../route';
import { AppSettings } from './AppSettings';

const { PROFILE_FOLLOWED_ALL, PROFILE_FOLLOWED_PENDING, PROFILE_UNFOLLOWED, SENT_FOLLOW_REQUEST } = Constants.EVENTS;

/** Changes the record on this device only, ahead of the server's answer. */
const changeRecord = (fields: Partial<User>) => session.setUser({ ...session.user, ...fields });
const without = (list: string[] | undefined, id: string) => (list ?? []).filter((entry) => entry !== id);

/** Following, blocking and who may see the profile. */
export class Following extends AppSettings {
  /** A private profile gets a request instead of a follower. */
  follow(userId: string, done?: Done<User>, followBack = false) {
    const sameSession = session.watch();
    const keep = this.keepUser();
    this.post<{ user: User }>(route('followPath', { userId }), { followerId: session.userId, followBack }, (reply) => {
      keep(reply);
      const { error, user } = reply;
      if (!error && sameSession()) {
        EventEmitterManager.emit(
          null,
          user?.followRequestsSent?.includes(userId) ? SENT_FOLLOW_REQUEST : PROFILE_FOLLOWED_PENDING,
          userId,
        );
      }
      done?.(error, user);
    });
  }

  /** Shows at once; a failure leaves it so until the own record is read again. */
  unfollow(userId: string, done?: Done<User>) {
    changeRecord({ following: without(session.user.following, userId) });
    EventEmitterManager.emit(null, PROFILE_UNFOLLOWED, userId);
    this.post(route('unfollowPath', { userId }), { followerId: session.userId }, this.keepUser(done));
  }

  followAll(usersToFollow: string[], batchNotifications: boolean, done?: Done<User>) {
    const sameSession = session.watch();
    const { userId } = session;
    const url = route('followAllPath', { userId }, { batchNotifications: Boolean(batchNotifications) });
    this.post(url, { usersToFollow }, ({ error }) => {
      if (error || !sameSession()) return done?.(error, null);
      this.getUserById(userId, 'following,followRequestsSent', '', (_, user) => {
        if (sameSession()) {
          accountState.setCurrentUser(user);
          EventEmitterManager.emit(null, PROFILE_FOLLOWED_ALL);
        }
        done?.(null, user);
      });
    });
  }

  unfollowAll(usersToUnFollow: string[], done?: Done<User>) {
    const sameSession = session.watch();
    const keep = this.keepUser();
    const url = route('unfollowAllPath', { userUnFollowingAll: session.userId });
    this.post<{ user: User }>(url, { usersToUnFollow }, (reply) => {
      keep(reply);
      if (!reply.error && reply.user && sameSession())
        EventEmitterManager.emit(null, PROFILE_UNFOLLOWED, usersToUnFollow);
      done?.(reply.error, reply.user);
    });
  }

  /** Shows at once; a failure takes it back. */
  approveFollowRequest(followerId: string, done?: Done<User>) {
    const sameSession = session.watch();
    changeRecord({ followers: [...(session.user.followers ?? []), followerId] });
    EventEmitterManager.emit(null, PROFILE_FOLLOWED_PENDING, followerId);
    const keep = this.keepUser(done);
    this.post<{ user: User }>(
      route('approveFollowRequestPath', { userId: session.userId }),
      { followerId },
      (reply) => {
        if (reply.error && sameSession()) {
          changeRecord({ followers: without(session.user.followers, followerId) });
          // Announcing the record anew makes the sets of followed people right again.
          accountState.setCurrentUser({});
        }
        keep(reply);
      },
    );
  }

  ignoreFollowRequest(followerId: string, done?: Done<User>) {
    this.post(route('ignoreFollowRequestPath', { userId: session.userId }), { followerId }, this.keepUser(done));
  }

  blockUser(blockUserId: string, blockedByUserId: string, done?: Done<User>) {
    this.get(route('blockUser', { blockUserId, blockedByUserId }), this.keepUser(done));
  }

  unblockUser(unblockUserId: string, unblockedByUserId: string, done?: Done<User>) {
    this.get(route('unblockUser', { unblockUserId, unblockedByUserId }), this.keepUser(done));
  }

  markProfilePrivate(done?: Answer<{ success: boolean }>) {
    this.setPrivate(true, done);
  }

  unmarkProfilePrivate(done?: Answer<{ success: boolean }>) {
    this.setPrivate(false, done);
  }

  getFollowing(userId: string, done: Done<User[]>) {
    this.getUserById(userId, 'following', 'following', (error, user) => done(error, peopleIn(user?.following)));
  }

  getFollowers(userId: string, done: Done<User[]>) {
    this.getUserById(userId, 'followers', 'followers', (error, user) => {
      const followers = peopleIn(user?.followers);
      if (!error && userId === session.userId) changeRecord({ followers: followers.map(({ _id }) => _id) });
      done(error, followers);
    });
  }

  isFollowing = (userId: string) => UserManager.isFollowing(userId);
  hasSentFollowRequestToUser = (userId: string) => UserManager.hasSentFollowRequestToUser(userId);
  isFollower = (userId: string) => session.user.followers?.includes(userId) ?? false;

  private setPrivate(isPrivate: boolean, done?: Answer<{ success: boolean }>) {
    const sameSession = session.watch();
    const url = route(isPrivate ? 'markProfilePrivatePath' : 'unmarkProfilePrivatePath');
    this.get<{ success: boolean }>(url, (reply) => {
      if (reply.success === true && sameSession()) changeRecord({ isPrivate });
      done?.(reply);
    });
  }
}

/** Where the server was asked to, it sends people's records in place of their ids. */
const peopleIn = (list?: unknown[]) => (list ?? []) as User[];
