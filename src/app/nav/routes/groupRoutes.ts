import { screen } from '../screen';

/** Groups, their posts and their live events. */
export const clubRoutes = [
  screen('ClubMembers'),
  screen('ClubItem'),
  screen('ClubDiscussion'),
  screen('ClubDetail'),
  screen('ClubDetailDeeplink'),
  screen('LiveEventDetail'),
  screen('CreateClubEvent'),
  screen('ClubEventPreview'),
  screen('FeaturedSpeakerSearch'),
  screen('FeaturedSpeakerList'),
  screen('ListOfEvents'),
];

/** The group page as the web site's links name it. No screen of the app opens it by this name. */
export const linkedGroupRoute = screen('GroupDetail');

/** Making a private group, and its settings. */
export const groupCreationRoutes = [
  screen('GroupCreationDeepLink'),
  screen('GroupCreationScreen'),
  screen('GroupCreationValueProp'),
  screen('GroupCreationDetail'),
  screen('GroupCreationManageMembers'),
  screen('GroupCreationInvitePrompt'),
  screen('GroupCreationInviteContacts'),
  screen('GroupCreationInviteInterstitial'),
  screen('GroupCreationInterstitial'),
  screen('GroupSettingsNotifications'),
  screen('GroupSettingsFollowMembers'),
  screen('GroupSettingsInviteFriends'),
  screen('GroupSettingsInviteFollowers'),
  screen('GroupSettingsInviteFacebook'),
];
