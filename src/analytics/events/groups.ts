import { setPeopleProperties } from '@/core/analytics';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { focus } from '@/session/focus';
import { session } from '@/session/session';
import { event, inSequence, members } from '../event';
import { clubProps, type TrackedClub } from '../groups/groupProps';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { club, fields, origin, others, user, type From } from '../parts';
import { telemetry } from '../telemetry';
import { facebookEvents } from './facebook';

/**
 * Matches the "x" in "Location | x | Page", which stands for a missing sublocation. Remove it before adding the tab in
 * front: in "Tab | Location | x | Page", the "x" would be reported as the page.
 */
const NO_SUBLOCATION = /\|\s*x\s*(?=\|)/;

/** Returns origin properties that start with the main tab from which the user opened the group. */
export function inTab(place: TrackingOrigin) {
  const { origin: text, ...further } = typeof place === 'object' ? (place ?? {}) : { origin: place };
  return originProps({
    origin: [focus.tab, text?.replace(NO_SUBLOCATION, '')].filter(Boolean).join(' | '),
    ...further,
  });
}

const tabOrigin = (about: From) => inTab(about.origin);
const group = (about: { group?: TrackedClub }) => clubProps(about.group);
const count = fields({ Count: 'count' });

const inGroup = (name: string) => event(name, club, tabOrigin, others('club', 'origin'));
/** The origin is always "Club Detail", whichever group page sends the event. */
const onDetailPage = (name: string) => event(name, club, () => inTab('Club Detail'), count);
const ofUser = (name: string) => event(name, user);
const named = ({ event }: { event: string }) => event;

export const groupEvents = members({
  trackDidViewWidget: event('Viewed Create a group', user, (origin: TrackingOrigin) => originProps(origin)),
  trackDidViewModal: ofUser('Viewed Create a group modal'),
  trackStartedPrivateSpace: ofUser('Started Private Space'),
  trackViewedPrivateGroupInfo: ofUser('View Private Group Info'),
  trackAddedFriendsInOnboarding: ofUser('Added Friends in Onboarding'),
  trackDidViewDetailPage: event('Viewed Group Details input', user, (location: string) => ({ Location: location })),
  trackDidUserAddCoverImage: ofUser('Added an image'),
  trackDidUserSelectGroupColor: event('Tapped Group Background Color', fields({ color: 'color' })),
  trackDidUserCreateGroup: event('Group Created', club, tabOrigin),
  trackGroupCreationFromCommunity: event(
    'Group Creation From Community',
    (origin: TrackingOrigin) => inTab(origin),
    user,
  ),
  trackGroupCreationInviteLinkCopied: inGroup('Group Creation Primary Share CTA'),
  trackGroupCreationNextSelected: inGroup('Completed Group Creation'),
  trackGroupCreationMoreShareSelected: inGroup('Group Creation Secondary Share CTA'),

  updatedGroupDetails: event('Updated Group Details', origin, group),
  updatedActivityFeed: event(named, origin, group),
  trackEditGroupSettings: event('Tapped Edit Group Settings', club, tabOrigin),
  trackDidEditGroup: event('Edited Group Details', club, tabOrigin),
  trackDidTurnOnGroupNotifications: event('Turned on Group Notifications', club, tabOrigin),
  trackDidTurnOffGroupNotifications: event('Turned off Group Notifications', club, tabOrigin),
  trackDidViewGroupMembers: ofUser('Viewed Group Members'),
  trackDidRemoveGroupMember: ofUser('Users removed from group'),

  visitedClubDetails: inGroup('Visited Group Details'),
  viewedClubCard: inGroup('Viewed Group Card'),
  trackViewedGroupTab: event('Viewed Group Tab', club, tabOrigin, fields({ Tab: 'tab' })),
  joinedClub: inGroup('Joined a Group'),
  leftClub: inGroup('Left a Group'),
  trackFirstJoinModalViewed: inGroup('Group First Join Modal Viewed'),
  trackPrivateGroupFirstJoinModalViewed: inGroup('Group First Join Invite Modal Viewed'),
  trackFirstJoinStartDiscussion: inGroup('Group First Join Start Discussion'),
  trackFirstJoinStartPost: inGroup('Group First Join Start Post'),
  trackPrivateGroupJoinModalEvent: event(named, club, tabOrigin, others('event', 'club', 'origin')),
  trackPrivateGroupPromptModalViewed: event(
    (about: { viewed?: boolean; dismissed?: boolean }) =>
      `Private Group Prompt Modal${(about.viewed && ' Shown') || (about.dismissed && ' Dismissed') || ''}`,
    user,
  ),
  trackPrivateGroupPromptCta: event(named, user),

  didViewInviteSettings: event('Viewed Invite Settings', origin, group),
  trackDidViewGroupShareTray: event('Invite Tray Opened', club, tabOrigin),
  trackDidViewGroupModal: event('Viewed Invite Nudge Modal', club, tabOrigin),
  trackInviteShareModalViewed: inGroup('Group Invite Share Modal Viewed'),
  trackGroupInviteLinkCopied: inGroup('Group Invite Share Link Copied'),
  trackDidViewContactSetup: ofUser('Viewed Connect contacts'),
  trackDidViewContactInvite: ofUser('Viewed Connected Contacts'),
  trackNumberOfPersonalInvites: event('Number of personal invites sent', (count: number) => ({ Count: count }), user),
  trackNumberOfContactsInvites: onDetailPage('Number of invites sent'),
  trackNumberOfFollowerInvites: onDetailPage('Invited Followers to Group'),
  didConnectFacebookOnClub: event('Connected Facebook - Groups', club, () => inTab('Club Detail')),
  trackNumberOfFacebookInvites: onDetailPage('Invited Facebook Friends to Group'),
  invitedFriendToGroup: inSequence(
    event('User Invited Friend To Group', origin, () => ({ UserId: session.userId, Mechanism: 'Other' })),
    facebookEvents._fbTrackInviteToGroup,
  ),
  invitedFollowersToGroup: inSequence(
    event('User Invited Followers To Group', origin, () => ({ UserId: session.userId })),
    facebookEvents._fbTrackInviteToGroup,
  ),
  /** The user opened the app with an invitation link. */
  trackLaunchedAppFromGroupInvite: event('Joined From Group Invite', user, others()),

  trackClubMemberships({ clubs }: { clubs: Exclude<TrackedClub, string | null>[] }) {
    const names = clubs.filter(({ isPrivate }) => !isPrivate).map(({ name }) => name);
    if (!names.length) return;
    const category = clubs[0]?.category;
    const property = { [`Public ${isScreenplayCategory(category) ? 'Streaming' : category} Groups`]: names };
    setPeopleProperties(property);
    telemetry.setBrazeUserProperties(property);
  },
});
