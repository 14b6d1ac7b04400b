import { track } from '@/core/analytics';
import type { User } from '@/core/types';
import { appEvents, marketing } from '@/platform/analytics';
import { session } from '@/session/session';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { userPropsWithPrefix } from '../groups/userProps';
import { neverThrowing } from '../neverThrowing';

interface Follow {
  user: User;
  origin?: TrackingOrigin;
  [property: string]: unknown;
}

const report = (event: string, prefix: string, { user, origin, ...rest }: Follow) =>
  track(event, { ...userPropsWithPrefix(user, prefix), ...originProps(origin), ...rest });

/** Whom the user follows, and no longer. */
export const follows = neverThrowing({
  followedUser(follow: Follow) {
    const { _id, handle, status } = follow.user;
    report('Followed A User', 'Followed User', follow);
    appEvents.event('Followed a User', { 'User Type': status });
    marketing.event('Followed a user', { 'Followed User Id': _id, 'Followed User Handle': handle });
    marketing.attribute('postFollowingCount', session.user.following?.length ?? 0);
  },
  unfollowedUser: (follow: Follow) => report('Unfollowed A User', 'Unfollowed User', follow),
  sentFollowRequestToUser: (follow: Follow) => report('Sent A Follow Request', 'Target User', follow),
});
