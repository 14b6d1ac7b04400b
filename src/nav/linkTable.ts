import { settings } from '@/platform/settings';
import type { RouteName } from './params';

/** The path of each main tab. ":name" is a parameter, "?" at its end makes it optional. */
const tabs: Partial<Record<RouteName, string>> = {
  Today: 'today/:defaultCategory?/:startModal?',
  Community: 'community/:defaultCategory?',
  Friends: 'friends',
  Asks: 'asks/:defaultCategory?',
  'My Stuff': 'saves/:defaultCategory?',
};

const screens: Partial<Record<RouteName, string>> = {
  NewFind: 'search',
  Find: 'discover/:defaultCategory/:searchValue?',
  AskDetail: 'askDetail/:askId/',
  AskComments: 'askComments/:askId/:commentId',
  AskEnding: 'askDetail/:askId/:showCompose',
  PrivatePostDetail: 'privatePostDetail/:askId',
  SingleFeedItemView: 'item/:itemId',
  ItemComments: 'itemComments/:type/:thirdPartyId/:commentId',
  ItemDetail: 'itemdetail/:type/:thirdPartyId/:action?',
  CreateList: 'createList',
  SingleFeedListView: 'list/:listId',
  ListComments: 'listComments/:userId/:listId/:commentId',
  ListDetail: 'listdetail/:userId/:listId',
  ListOfDiscussions: 'discussions/:category',
  ClubDiscussion: 'discussion/:discussionId',
  ListOfClubs: 'groups/:bandkey/:category',
  GroupDetail: 'group/:groupId',
  ClubItem: 'club/items/:clubId/:postId',
  ClubDetail: 'club/:tab/:clubId/:userId?/:invitation?',
  ClubDetailDeeplink: 'event/:eventId',
  GroupCreationDeepLink: 'creategroup/:category?',
  ProfileDetail: 'profiledetail/:userId',
  Followers: 'followers',
  FollowingSection: 'following',
  TVConnectionSettings: 'tvConnect/:code?',
  Invite: 'invite/:tab?',
  PersonalInviteAVariant: 'personalinvite/:handle',
  AutoFollowProfileDetail: 'invitedby/:handle',
  SharedBundle: 'bundles/:shareKey',
  Comments: 'comments',
  Recommendations: 'recommendations',
  Suggest: 'suggest',
  Replies: 'replies/:itemId/:commentId',
  Inbox: 'inbox',
  FacebookFriends: 'facebookFriends',
  QuizSelection: 'quiz/:quizId',
  RecentlyLikedGenreScreen: 'genrelist/:handle/:category/:genre',
  LastOpportunity: 'lastOpportunity/:category',
  YearInReview: 'yearinreview',
  KorvantaReplay: 'korvantareplay',
  ArcadeHome: 'games',
  Framequip: 'games/framequip/:date?/:action?',
  Streamquip: 'games/streamquip/:date?/:action?',
  Pagequip: 'games/pagequip/:date?/:action?',
  Cinequip: 'games/cinequip/:date?/:action?',
  ...(settings.BUILDERS && { Builders: 'builders/:area?' }),
};

/** Which path opens which screen. Links that were shared long ago rely on it. */
export const linkTable = { MainTabsScreen: { screens: tabs }, ...screens };

/** The path pattern of a route, or nothing when no link leads to it. */
export const patternOf = (name: string) => tabs[name as RouteName] ?? screens[name as RouteName];
