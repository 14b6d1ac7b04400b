import type { UserRecord } from '../data/types';
import { type Call, me, self, type CallToAny } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { ids, text } from '../http/read';
import { sendOut } from '../live/EventRooms';
import { isInRoom } from '../records/events';
import { dropRequest, follow, link, unlink } from '../records/following';
import { notify } from '../records/messages';
import { findUser, ownUser } from '../records/users';
import { isBlocked } from '../records/visible';

const other = (call: Call, id = call.params.userId) => findUser(call.visible, id ?? '');
const answer = (call: Call) => ({ user: ownUser(me(call)) });

const requester = (call: CallToAny<'POST approveFollowRequestPath' | 'POST ignoreFollowRequestPath'>) =>
  other(call, text(call.body.followerId));

/** Does nothing if the other person has deleted their account. Works even if they have blocked the user. */
function unfollow({ service: { world } }: Call, user: UserRecord, id = '') {
  const followed = world.users.get(id);
  if (followed) unlink(world, user, followed);
}

const setPrivate = (isPrivate: boolean) => (call: Call) => {
  me(call).isPrivate = isPrivate;
  return { success: true };
};

/** The user who follows, unfollows or blocks others is always the signed-in one, whatever ids the request contains. */
export const following = family({
  'POST followPath': (call) => {
    follow(call.service.world, me(call), other(call));
    return answer(call);
  },
  'POST unfollowPath': (call) => {
    unfollow(call, me(call), call.params.userId);
    return answer(call);
  },
  'POST followAllPath': (call) => {
    const user = self(call);
    const { world } = call.service;
    // Users may have deleted their account since the app displayed them.
    const wanted = ids(call.body.usersToFollow).flatMap((id) => world.users.get(id) ?? []);
    for (const one of wanted) if (one !== user && !isBlocked(one, user)) follow(world, user, one);
    return answer(call);
  },
  'POST unfollowAllPath': (call) => {
    const user = self(call, call.params.userUnFollowingAll);
    for (const id of ids(call.body.usersToUnFollow)) unfollow(call, user, id);
    return answer(call);
  },
  'POST approveFollowRequestPath': (call) => {
    const user = self(call);
    const follower = requester(call);
    // The request may have been accepted on another device.
    if (user.followers.includes(follower._id)) return answer(call);
    if (!user.followRequestsReceived.includes(follower._id)) throw new Problem('There is no request from this person.');
    link(follower, user);
    notify(call.service.world, {
      from: user._id,
      to: follower._id,
      action: 'user.FOLLOW_USER_REQUEST_APPROVED',
      about: `user/${user._id}`,
    });
    return answer(call);
  },
  'POST ignoreFollowRequestPath': (call) => {
    dropRequest(requester(call), self(call));
    return answer(call);
  },
  'GET blockUser': (call) => {
    const user = self(call, call.params.blockedByUserId);
    const blocked = other(call, call.params.blockUserId);
    if (blocked === user) throw new Problem('You cannot block yourself.');
    unlink(call.service.world, user, blocked);
    unlink(call.service.world, blocked, user);
    user.blockedUsers = [...new Set([...user.blockedUsers, blocked._id])];
    const { events } = call.service.world;
    const hostedBy = (host: string, guest: string) =>
      events.where((event) => event.owner === host && isInRoom(event, guest));
    for (const event of hostedBy(user._id, blocked._id)) sendOut(call.service, event, blocked._id);
    for (const event of hostedBy(blocked._id, user._id)) sendOut(call.service, event, user._id, true);
    return answer(call);
  },
  'GET unblockUser': (call) => {
    const user = self(call, call.params.unblockedByUserId);
    user.blockedUsers = user.blockedUsers.filter((id) => id !== call.params.unblockUserId);
    return answer(call);
  },
  'GET markProfilePrivatePath': setPrivate(true),
  'GET unmarkProfilePrivatePath': setPrivate(false),
});
