import { screen } from '../screen';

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

/** The group page for links from the website. The app itself opens `ClubDetail`. */
export const linkedGroupRoute = screen('GroupDetail');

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
