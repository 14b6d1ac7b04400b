import type { User } from '@/core/types';
import { ownership } from '@/session/ownership';
import { session } from '@/session/session';
import { event, inSequence, members } from '../event';
import { userPropsWithPrefix } from '../groups/userProps';
import { fields, origin, others, person, sharedBy, user, type From } from '../parts';
import { facebookEvents } from './facebook';
import { marketingEvents } from './marketing';

interface Shared extends From {
  sharedUser: User;
}

const isOwn = ({ sharedUser }: Shared) => sharedUser._id === session.userId;
const sharedUser = (about: Shared) => userPropsWithPrefix(about.sharedUser, 'Shared User');
const reportToFacebook = (about: Shared) => facebookEvents._fbTrackShare('Profile', about.sharedUser, 'Profile');

const further = others('user', 'origin');

export const peopleEvents = members({
  visitedUserProfile: event(
    ({ user }: { user: User }) => (ownership.isOwner(user._id) ? 'User Visited Own Profile' : 'Visited User Profile'),
    user,
    origin,
    person('Visited User'),
  ),
  viewedSuggestedUserCard: event('Viewed Suggested User Card', user, person('Viewed User'), origin, further),
  followedUser: inSequence(
    event('Followed A User', person('Followed User'), origin, further),
    ({ user }: { user: User }) => facebookEvents._fbTrackFollowedUser(user.status),
    ({ user }: { user: User }) => marketingEvents._lpTrackFollowedUser(user),
  ),
  unfollowedUser: event('Unfollowed A User', person('Unfollowed User'), origin),
  sentFollowRequestToUser: event('Sent A Follow Request', person('Target User'), origin, further),

  clickedEditCoverPhoto: event('Clicked Edit Cover Photo', user, () => ({
    Type: session.user.coverImageURL ? 'Replace Existing' : 'Add New',
  })),
  addedCoverPhoto: event('Added Cover Photo', user),

  sharedProfile: inSequence(
    event(
      (about: Shared) => (isOwn(about) ? 'Shared Own Profile' : 'Shared A Profile'),
      user,
      origin,
      sharedBy,
      (about: Shared) => !isOwn(about) && sharedUser(about),
    ),
    reportToFacebook,
  ),
  profileSentToFollowers: inSequence(
    event('Profile Sent To Followers', user, sharedUser, origin, sharedBy),
    reportToFacebook,
  ),
  startedShareVeskProfile: event('Started Share Vesk Profile', origin, sharedBy, fields({ Source: 'source' })),
  sharedVeskProfile: inSequence(event('Shared Vesk Profile', origin, sharedBy), () =>
    facebookEvents._fbTrackShare('Profile', 'Vesk', 'Profile'),
  ),

  invitedFriend: inSequence(
    event('Friend Invited', user, origin, fields({ Mechanism: 'mechanism' })),
    facebookEvents._fbTrackInviteFriends,
  ),
  completedFacebookFriendsOnboarding: event(
    'Follow Facebook Friends',
    fields({
      'Friends Available': 'friendsTotal',
      'Friends Followed': 'friendsFollowed',
      'Followed All Friends': 'followedAllFriends',
    }),
  ),
});
