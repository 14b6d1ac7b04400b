import type { InboxMessage } from '@/core/InboxMessage';
import type { Tier } from '@/core/Quiz';
import type { AppConfig, Ask, Club, Item, List, SuggestedUser, User, VeskChat } from '@/core/types';
import type { Confirmed, EndpointsOf } from '../endpoints';
import type { OwnRecap } from './feed';

export const usersRoutes = {
  allUsersPath: '/api/users/',
  createGuestUserPath: '/api/users/create/guest',
  userSearchPath: '/api/users/search',
  newUserPath: '/api/users',
  updateUserPath: '/api/users/:userId',
  loginUserPath: '/api/users/login',
  signOutPath: '/api/users/signout',
  forgotPasswordPath: '/api/users/forgotpassword/:email',
  updatePasswordWithCodePath: '/api/users/updatepassword/:userId',
  validateAuthCodePath: '/api/users/validateauthcode/:userId',
  getUserByIdPath: '/api/users/:userId',
  getBasicUserByIdPath: '/api/users/basic/:userId',
  followPath: '/api/users/follow/:userId',
  unfollowPath: '/api/users/unfollow/:userId',
  getMultipleUserPath: '/api/users/multiple',
  getUsersFromFacebookIdsPath: '/api/users/from/facebookids',
  getUsersFromGoogleIdsPath: '/api/users/from/googleids',
  getUsersFromAppleIdsPath: '/api/users/from/appleids',
  inviteUsersByEmailPath: '/api/users/emailinvite/:userId',
  allItemsForUserPath: '/api/users/allitems/v2/:userId',
  myNetworkPath: '/api/users/mynetwork/:userId',
  directMessageItemPath: '/api/users/dm/item',
  removeDirectMessagePath: '/api/users/dm/remove/:dmId',
  myNetworkBatched: '/api/users/mynetwork/batch/:userId',
  blockUser: '/api/users/block/:blockUserId/by/:blockedByUserId',
  unblockUser: '/api/users/unblock/:unblockUserId/by/:unblockedByUserId',
  influencedByPath: '/api/users/influencedby/:userId/in/:category',
  markProfilePrivatePath: '/api/users/mark/private',
  unmarkProfilePrivatePath: '/api/users/unmark/private',
  handleAvailabilityPath: '/api/users/handle/available/:handleName',
  uploadContactsPath: '/api/users/upload/contacts/:userId',
  contactFriendsPath: '/api/users/contacts/friends/:userId',
  followAllPath: '/api/users/followall/:userId',
  unfollowAllPath: '/api/users/unfollowall/:userUnFollowingAll',
  approveFollowRequestPath: '/api/users/approve/follower/:userId',
  ignoreFollowRequestPath: '/api/users/ignore/follower/:userId',
  clearNotificationsPath: '/api/users/clear/notifications',
  clearMessageCounterPath: '/api/users/clear/message/counter',
  expertsPath: '/api/users/find/experts',
  userSendToFollowerPath: '/api/users/sendto/followers/:userId',
  updateSettingsPath: '/api/users/update/settings',
  deleteUserPath: '/api/users/delete/:userId',
  updateEmailPath: '/api/users/update/email/:userId',
  updatePasswordPath: '/api/users/update/password/:userId',
  sayThanksPath: '/api/users/say/thanks/:messageId',
  mutePath: '/api/users/mute/notification/:messageId',
  unmutePath: '/api/users/unmute/notification/:messageId',
  getFeaturedProfilesPath: '/api/users/featured/profiles',
  getSimilarUsersPath: '/api/users/similar/:userId',
  getNetworkFriendsPath: '/api/users/network/friends/:userId',
  recommendedFollowPath: '/api/users/network/recommend',
  reverseEmailSearchPath: '/api/users/email/recommend/:email',
  reversePhoneSearchPath: '/api/users/phone/recommend/:phone',
  ignoreSuggestedUserPath: '/api/users/ignore/suggested/user',
  inviteContactsPath: '/api/users/send/invites/:userId',
  updateInterestProfile: '/api/users/update/interest/profile/:userId',
  updateUserGenres: '/api/users/update/genre/:userId/:category',
  updateUserSubgenres: '/api/users/update/sub/genres',
  getSuggestedContentPath: '/api/users/fetch/suggested/content/:userId',
  flowCompletePath: '/api/users/flow/complete/:userId',
  peopleKorvantaScorePath: '/api/users/korvanta/score/:handle1/:handle2',
  pesonalItemScorePath: '/api/users/v2/item/score/:category/:thirdPartyId',
  getDailyPicksForCategory: '/api/users/daily/picks/:category',
  setDailyPicksViewedForCategory: '/api/users/viewed/daily/picks/:category',
  addUserToReferredUsersPath: '/api/users/referredusers/:userId',
  updateStreamingServices: '/api/users/update/streamingservices',
  allExpertsPath: '/api/users/all/experts',
  getBadgesByIdPath: '/api/users/badges/:userId',
  getSeenItPath: '/api/users/v2/seen/it',
  getStreakPath: '/api/users/streak/:category',
  getMyListsFollowedPath: '/api/users/my/lists/followed',
  autocompleteMentionPath: '/api/users/autocomplete/handles?q=',
  updateShowQuizPath: '/api/users/update/quiz/preference',
  tasteProfilePersonalityPath: '/api/users/taste/profile/personalities/:category/:userId',
  tasteProfileGenresPath: '/api/users/taste/profile/genres/:userId',
  userCategoryDigestPathV2: '/api/users/v2/liked/percentage/:userId',
  userEnableNotifications: '/api/users/enable/club/notifications/:clubId',
  userDisableNotifications: '/api/users/disable/club/notifications/:clubId',
  pressedClubInviteInOnboarding: '/api/users/pressed/club/invite/:userId',
  personalInvitesPath: '/api/users/send/personalinvites',
  autofollowFromPersonalInvitePath: '/api/users/autofollow',
  getItemLikesPath: '/api/users/likes/:category/:thirdPartyId?lastseen=:lastSeenUserId',
  userItemsByCategoryPath: '/api/users/mystuff/:category',
  recentVeskQueriesPath: '/api/users/v2/my/recent/vesk/queries',
  userListsPath: '/api/users/lists/all/:category',
  yearInReview: '/api/users/year/in/review/:userId',
  korvantaReplayUser: '/api/users/replay/:userId',
  excludeServices: '/api/users/exclude/streaming/services',
  completeQuiz: '/api/users/attribute/doppelganger/:quizId',
  appConfigPath: '/api/config/all',
  storyServedPath: '/api/user/story/served/:storyId',
  getUserFeaturesPath: '/api/feature/flag/cohorts',
  recentLikesByGenrePath: '/api/web/genre/list/:handle/:category?g=:genreName',
} as const;

interface OneUser {
  response: { user: User };
}
interface Users {
  response: { users: User[] };
}
interface SuggestedUsers {
  response: { users: SuggestedUser[] };
}
/** `result` is empty if no user was found. Some servers send null instead. */
interface Found {
  response: { result: User[] | null };
}
interface SignedIn {
  response: { user: User; authToken: string };
}

/** With `populate`, the server replaces the ids in these fields with records. */
export interface PopulatedUser extends Omit<User, 'following' | 'followers' | 'blockedUsers' | 'asks'> {
  following?: (string | User)[];
  followers?: (string | User)[];
  blockedUsers?: (string | User)[];
  asks?: (string | Ask)[];
}

/** A card that suggests people to follow, or a group to join. */
export interface FollowCard {
  /** "user-follow" or "group-follow". */
  cardType?: string;
  title?: string;
  subtitle?: string;
  users?: SuggestedUser[];
  club?: Club;
}

export interface GenreCounts {
  /** Most frequent first. */
  genres: { genre: string; count: number }[];
  totalCount: number;
}
export type GenreTaste = Record<'TV & Movies' | 'Books' | 'Podcasts', GenreCounts>;

interface LikedShare {
  /** The category's share of all the person's likes, from 0 to 1. Some servers send it as a string. */
  percentage: number | string;
  /** Most recently changed first. */
  items: Item[];
}
export interface LikedDigest {
  categories: Record<'Screenplay' | 'Books' | 'Podcasts', LikedShare>;
  totalLikes: number;
  totalRatings: number;
}

/** Whether a feature flag is on for the user. */
export interface FeatureCohort {
  assigned?: boolean;
  feature?: { name?: string; enabled?: boolean };
}

interface Streak {
  days: number;
  /** The last day of the streak. */
  last: string;
}

export type UserEndpoints = EndpointsOf<
  typeof usersRoutes,
  {
    // Accounts.
    'POST newUserPath': SignedIn & {
      body: { user: Partial<User> & { password?: string }; createHandle: boolean };
    };
    'POST loginUserPath': SignedIn & { body: { email: string; password: string } };
    'POST createGuestUserPath': SignedIn;
    /** Sends a reset code by email. */
    'GET forgotPasswordPath': OneUser;
    'POST validateAuthCodePath': OneUser & { body: { authCode: string } };
    'POST updatePasswordWithCodePath': OneUser & { body: { authCode: string; password: string } };
    'POST updatePasswordPath': OneUser & { body: { oldPassword: string; newPassword: string } };
    'POST updateEmailPath': OneUser & { body: { email: string } };
    'DELETE deleteUserPath': { response: { result: { deleted: boolean } } };
    'GET handleAvailabilityPath': { response: { available: boolean } };

    // The user's own record.
    'PUT updateUserPath': OneUser & { body: { user: { [Name in keyof User]?: User[Name] | null } } };
    'PUT updateSettingsPath': OneUser & { body: { setting: { name: string; value: unknown } } };
    'PUT updateStreamingServices': OneUser & { body: { streamingServices: string[] } };
    'PUT excludeServices': OneUser & { body: { services: string[] } };
    'PUT updateShowQuizPath': OneUser & { body: { showQuiz: boolean } };
    'PUT userEnableNotifications': OneUser;
    'PUT userDisableNotifications': OneUser;
    'PUT pressedClubInviteInOnboarding': Confirmed;
    'GET markProfilePrivatePath': Confirmed;
    'GET unmarkProfilePrivatePath': Confirmed;
    'GET clearNotificationsPath': Confirmed;
    'GET clearMessageCounterPath': Confirmed;
    /** `pick5Items` contains the number of recommendations needed to unlock each category. */
    'GET appConfigPath': { response: AppConfig };
    'GET getUserFeaturesPath': { response: { featureCohorts: { cohorts: FeatureCohort[] } } };

    // People.
    'GET getUserByIdPath': { query: 'fields' | 'populate'; response: { user: PopulatedUser } };
    'GET getBasicUserByIdPath': OneUser;
    /** `userIds` is an array, or a string of ids separated by commas. */
    'POST getMultipleUserPath': Users & { body: { userIds: string | string[] } };
    'GET allUsersPath': Users;
    'GET userSearchPath': Users & { query: 'q' };
    'GET autocompleteMentionPath': Users;
    'POST followPath': OneUser & { body: { followerId: string; followBack: boolean } };
    'POST unfollowPath': OneUser & { body: { followerId: string } };
    'POST followAllPath': OneUser & { query: 'batchNotifications'; body: { usersToFollow: string[] } };
    'POST unfollowAllPath': OneUser & { body: { usersToUnFollow: string[] } };
    'POST approveFollowRequestPath': OneUser & { body: { followerId: string } };
    'POST ignoreFollowRequestPath': OneUser & { body: { followerId: string } };
    'GET blockUser': OneUser;
    'GET unblockUser': OneUser;

    // Finding people. `facebookIds`, `googleIds` and `appleIds` each contain several ids, separated by commas.
    'POST getUsersFromFacebookIdsPath': Users & {
      query: 'notifyFriends';
      body: { facebookIds: string; sourceUserId: string };
    };
    'POST getUsersFromGoogleIdsPath': Users & { body: { googleIds: string } };
    'POST getUsersFromAppleIdsPath': Users & { body: { appleIds: string } };
    'GET getSimilarUsersPath': SuggestedUsers;
    'GET getNetworkFriendsPath': SuggestedUsers;
    'GET getFeaturedProfilesPath': SuggestedUsers;
    'GET allExpertsPath': SuggestedUsers;
    'POST expertsPath': SuggestedUsers & { body: { interests: string[] } };
    'GET recommendedFollowPath': { response: { result: FollowCard[] } };
    'PUT ignoreSuggestedUserPath': OneUser & { body: { ignoreUserId: string } };
    'GET reverseEmailSearchPath': Found;
    'GET reversePhoneSearchPath': Found;
    'POST uploadContactsPath': Confirmed & { body: { contacts: object[] } };
    'GET contactFriendsPath': Users;
    /** The people in the user's network who recommend an item. */
    'GET myNetworkPath': { query: 'thirdPartyId' | 'category'; response: { network: User[] } };
    /** Like `myNetworkPath`, but for several items. The result is grouped by item id. */
    'POST myNetworkBatched': {
      body: { thirdPartyIds: (string | number)[]; category?: string };
      response: { network: Record<string, User[]> };
    };

    // Invitations and messages.
    'POST inviteUsersByEmailPath': Confirmed & { body: { inviteEmails: string[] } };
    'POST inviteContactsPath': Confirmed & {
      body: {
        user: { name: string | undefined; _id: string; handle: string | undefined };
        phoneNumbers: string[];
        emails: string[];
        optionalMessage?: string;
      };
    };
    'POST personalInvitesPath': Confirmed & { body: { contacts: object[] } };
    'POST addUserToReferredUsersPath': Confirmed & { body: { signedupUserId: string } };
    'POST autofollowFromPersonalInvitePath': OneUser & { body: { followId: string } };
    'POST directMessageItemPath': Confirmed & {
      body: {
        sourceUserId: string;
        targetUserIds: string[];
        item: Item;
        message?: string;
        originalMessage?: string;
      };
    };
    'DELETE removeDirectMessagePath': Confirmed;
    'POST userSendToFollowerPath': OneUser & { body: { followerIds: string[] } };
    'GET influencedByPath': Confirmed;
    'POST sayThanksPath': { response: { message: InboxMessage } };
    'POST mutePath': { response: { message: InboxMessage } };
    'POST unmutePath': { response: { message: InboxMessage } };

    // The user's items, lists and taste.
    'GET allItemsForUserPath': { query: 'fields' | 'after'; response: { items: Item[] } };
    /**
     * Despite its name, returns users who have rated the item. `lastSeenUserId` is the last user on the previous page.
     */
    'GET getItemLikesPath': Users;
    'GET userItemsByCategoryPath': { response: { items: Item[] } };
    /** The user's own and saved lists. `before` is the cursor for the next page. */
    'GET userListsPath': {
      /** `known` contains the revisions of the lists that the app already has, separated by commas. */
      query: 'before' | 'limit' | 'known';
      response: {
        lists: List[];
        before: string | null;
        /**
         * Ids of lists that belong on this page but are left out of `lists`, because the app already has their current
         * revision.
         */
        unchanged?: string[];
        /** Revisions of `lists`, by list id. */
        revisions?: Record<string, string>;
      };
    };
    'POST signOutPath': { body: { authToken: string }; response: { success: boolean } };
    'GET getMyListsFollowedPath': { response: { listsFollowed: List[] } };
    'GET getSuggestedContentPath': { response: { feed: Item[] } };
    'GET recentVeskQueriesPath': {
      query: 'beforeDate' | 'limit';
      response: {
        ellistrations: { ellistrations: VeskChat[]; next: { beforeDate: string | null; haveMore: boolean } };
      };
    };
    'GET tasteProfileGenresPath': { response: { tasteProfile: GenreTaste } };
    'GET tasteProfilePersonalityPath': { response: { tasteProfile: Pick<GenreCounts, 'genres'> } };
    'GET userCategoryDigestPathV2': { response: { result: LikedDigest } };
    'GET recentLikesByGenrePath': { response: { result: { items: Item[]; owner: User } } };
    'GET peopleKorvantaScorePath': { response: { score: number } };
    'GET pesonalItemScorePath': { response: { score: number } };
    'GET getBadgesByIdPath': OneUser;
    /** The response contains the user as `users`. */
    'POST updateInterestProfile': { body: { interestProfile: Record<string, unknown> }; response: { users: User } };
    'PUT updateUserGenres': OneUser & { body: { userSelectedGenre: string[] } };
    'PUT updateUserSubgenres': OneUser & { body: { category: string; subGenres: string[] } };
    'POST flowCompletePath': OneUser & { body: { categories: string[] } };
    'GET yearInReview': { response: { userData: OwnRecap } };
    'GET korvantaReplayUser': { response: { userData: OwnRecap } };
    'PUT completeQuiz': Confirmed & { body: { doppelganger: QuizResult } };

    // Daily picks, streaks and viewed cards.
    'POST getDailyPicksForCategory': { body: { localDate: string }; response: { items: Item[] } };
    'POST setDailyPicksViewedForCategory': Confirmed & { body: { localDate: string } };
    'GET getStreakPath': { response: { streak: Streak } };
    'PUT getStreakPath': { body: { timezoneOffset: number }; response: { result: Streak } };
    'PUT getSeenItPath': {
      body: { categories: string[]; id: string | number; type: string };
      response: { result: { seen: boolean } };
    };
    'GET storyServedPath': Confirmed;
  }
>;

/** The quiz result, which depends on the titles that the user picked. */
interface QuizResult extends Tier {
  totalSelected?: number;
  averageReleaseYear?: number;
}
