import { event, members } from '../event';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { user } from '../parts';

const report = (name: string, origin: TrackingOrigin, own: object = {}) =>
  event(`Follow Recommended Interstitial - ${name}`, user, originProps(origin), own)();

export const FollowRecommendedInterstitialTracking = members({
  didLoadScreen: (origin: TrackingOrigin) => report('Did Load Screen', origin),
  didClickHeaderNextScreen: (origin: TrackingOrigin) => report('Did Press Header Next', origin),
  didClickFollowGroup: (origin: TrackingOrigin, group: unknown) => report('Did Click Follow Group', origin, { group }),
  didClickFollowAllUsers: (origin: TrackingOrigin, recommendedUsers: readonly unknown[]) =>
    report('Did Click Follow All Users', origin, { recommendedUsers, recommendedUsersCount: recommendedUsers.length }),
  didClickListOfUsers: (origin: TrackingOrigin, recommendedUsers: readonly unknown[]) =>
    report('Did Click List Of Users', origin, { recommendedUsers }),
});
