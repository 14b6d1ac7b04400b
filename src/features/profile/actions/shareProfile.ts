import { peopleEvents } from '@/analytics/events/people';
import { Constants } from '@/core/Constants';
import { getShortName } from '@/core/personNames';
import type { User } from '@/core/types';
import { FeatureManager } from '@/features/account/FeatureManager';
import { showText } from '@/nav/copyText';
import { overlays } from '@/nav/overlays';
import { checks } from '@/session/checks';
import { session } from '@/session/session';

function profileUrl(user: User, fromHeader: boolean) {
  const onTvSite =
    !fromHeader && checks.userHasUnlockedCategory('screenplay', user) && FeatureManager.isActive('New TV Share Links');
  const baseUrl = onTvSite ? Constants.KORVANTA_TV_APP_URL : Constants.KORVANTA_APP_URL;
  return `${baseUrl}profile/${encodeURIComponent(user.handle ?? user._id)}`;
}

/**
 * Opens the share sheet for a profile. The "Share" button below the name passes `ProfileHeaderAVariant`, for which the
 * link never leads to the TV site.
 */
export function shareProfile(user: User, origin: 'Profile' | 'ProfileHeaderAVariant' = 'Profile') {
  const whose = user._id === session.userId ? 'my' : `${getShortName(user, 'this person')}'s`;
  const link = profileUrl(user, origin !== 'Profile');
  const message = `Hey there! Check out ${whose} profile on Korvanta. \n${link}`;
  overlays.showShareActionSheet(
    { message, subject: 'I just sent you a Korvanta profile!' },
    () => showText(message, 'This could not be shared'),
    () => peopleEvents.sharedProfile({ sharedUser: user, origin }),
  );
}
