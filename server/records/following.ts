import type { UserRecord } from '../data/types';
import type { World } from '../data/World';
import { Problem } from '../http/Problem';
import { notify, withdraw } from './messages';
import { isBlocked } from './visible';

const add = (ids: string[], id: string) => (ids.includes(id) ? ids : [...ids, id]);
const without = (ids: string[], id: string) => ids.filter((one) => one !== id);

export function link(follower: UserRecord, followed: UserRecord) {
  follower.following = add(follower.following, followed._id);
  followed.followers = add(followed.followers, follower._id);
  dropRequest(follower, followed);
}

/** Unfollows a user, or withdraws the request to follow them. */
export function unlink(world: World, follower: UserRecord, followed: UserRecord) {
  for (const action of ['user.FOLLOW_USER', 'user.FOLLOW_USER_REQUEST'] as const)
    withdraw(world, { from: follower._id, to: followed._id, action, about: `user/${follower._id}` });
  follower.following = without(follower.following, followed._id);
  followed.followers = without(followed.followers, follower._id);
  dropRequest(follower, followed);
}

export function dropRequest(follower: UserRecord, followed: UserRecord) {
  follower.followRequestsSent = without(follower.followRequestsSent, followed._id);
  followed.followRequestsReceived = without(followed.followRequestsReceived, follower._id);
}

/** Follows a user, or sends a request if their profile is private. */
export function follow(world: World, follower: UserRecord, followed: UserRecord) {
  if (follower === followed) throw new Problem('You cannot follow yourself.');
  if (isBlocked(follower, followed)) throw new Problem('You cannot follow this person.');
  if (follower.following.includes(followed._id)) return;
  // An unanswered request stays as it is, unless the profile has become public since.
  if (followed.isPrivate && follower.followRequestsSent.includes(followed._id)) return;
  if (followed.isPrivate) {
    follower.followRequestsSent = add(follower.followRequestsSent, followed._id);
    followed.followRequestsReceived = add(followed.followRequestsReceived, follower._id);
  } else {
    // Also withdraw a request that was sent while the profile was private. Otherwise, the message about it would say
    // that the request was accepted.
    unlink(world, follower, followed);
    link(follower, followed);
  }
  const action = followed.isPrivate ? 'user.FOLLOW_USER_REQUEST' : 'user.FOLLOW_USER';
  notify(world, { from: follower._id, to: followed._id, action, about: `user/${follower._id}` });
}
