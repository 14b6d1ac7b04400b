import type { Club, ClubEvent, Cursors, EventData, FeedEntry, GroupPost, Item, List, User } from '@/core/types';
import type { Confirmed, EndpointsOf } from '../endpoints';
import type { Band } from './feed';

export const clubsRoutes = {
  clubsPath: '/api/clubs',
  clubsByIdPath: '/api/clubs/:clubId',
  clubsFeed: '/api/clubs/:clubId/feed',
  clubsFeedTabPath: '/api/clubs/:clubId/feed/:tab',
  clubsSearchPath: '/api/clubs/search',
  clubsJoinPath: '/api/clubs/join/:clubId',
  clubsInvitationPath: '/api/clubs/invitation/:clubId',
  clubsLeavePath: '/api/clubs/leave/:clubId',
  clubsEventsPath: '/api/clubs/events/:clubId',
  clubsEventsListPath: '/api/clubs/event/list/:clubEventId',
  clubsActiveEventsPath: '/api/clubs/events/:clubId/active',
  createClubEventPath: '/api/clubs/events/create',
  cancelClubEvent: '/api/clubs/events/remove/:clubEventId',
  submitClubPost: '/api/clubs/create/post',
  rsvpClubEventPath: '/api/clubs/events/rsvp',
  clubsEventDetailPath: '/api/clubs/events/detail/:clubEventId',
  clubsMembers: '/api/clubs/members/:clubId',
  clubsPostDetailPath: '/api/clubs/posts/:postId',
  likeClubPostPath: '/api/clubs/posts/like/:postId',
  unlikeClubPostPath: '/api/clubs/posts/unlike/:postId',
  communityFeedPath: '/api/clubs/my/community/feed/:category',
  communityJoinGroupPath: '/api/clubs/my/community/join/groups/:category',
  myClubsBandPath: '/api/clubs/my/clubs/:category',
  discoverClubs: '/api/clubs/discover/new/clubs',
  discoverClubsWithCategory: '/api/clubs/discover/new/clubs/:category',
  clubsMeJoinMembersPath: '/api/clubs/:clubId/events/:clubEventId/members/me/join',
  clubsMeLeaveMembersPath: '/api/clubs/:clubId/events/:clubEventId/members/me/leave',
  clubsMultipleMembersPath: '/api/clubs/:clubId/events/:clubEventId/members/multiple',
  clubsRemoveMember: '/api/clubs/:clubId/remove/member/:removeUserId',
  editEvent: '/api/clubs/events/edit/:eventId',
  privateClubActivityPath: '/api/clubs/items/feed/:clubId/:category',
  getAllEvents: '/api/clubs/events/list/upcoming/:category',
  upcomingEventsPath: '/api/clubs/events/list/upcoming/',
  getMyClubsWithMembers: '/api/clubs/v2/my/clubs/:category',
  groupCreationPathV2: '/api/clubs/v2/create',
  groupDeletionPath: '/api/clubs/archive/:clubId',
  groupCreationInviteContacts: '/api/clubs/invite/friends',
  groupEdit: '/api/clubs/edit/:clubId',
  groupInviteFollowers: '/api/clubs/invite/followers',
  clubsMembersPath: '/api/clubs/:clubId/events/:clubEventId/members',
  clubsMembersPathV3: '/api/v3/clubs/:clubId/events/:clubEventId/members',
  clubRecommendationsPath: '/api/clubrecs/recommendations/:clubId',
  upvoteRecommendationPath: '/api/clubrecs/upvote/:recommendationId',
} as const;

export interface EventMember {
  _id?: string;
  /** "host", "speaker" or "member". */
  role?: string;
  isMuted?: boolean;
  isBlocked?: boolean;
  isJoined?: boolean;
  createDate?: string;
  user?: Partial<User>;
}

/** A member's current state. `user` is an id. */
export interface MemberUpdate {
  user?: string;
  role?: string;
  isMuted?: boolean;
  isBlocked?: boolean;
}

export interface ClubSettings {
  name?: string;
  description?: string | null;
  backgroundImage?: string | null;
  gradientName?: string | null;
  hashtags?: string[] | null;
  isPrivate?: boolean;
  disabledClubActivityFeed?: boolean;
}

/** An item to share with a group, and what the user says about it. */
export interface NewGroupPost {
  club: string;
  itemInfo: Item;
  comment?: string;
}

interface OneClub {
  response: { club: Club };
}
interface Clubs {
  response: { clubs: Club[] };
}
interface Post {
  response: { post: GroupPost };
}
interface PostLike extends Post {
  body: { userId: string };
}
interface ClubFeed {
  query: 'postsBefore' | 'asksBefore' | 'listsBefore' | 'discussionsBefore';
  response: { result: { feed: FeedEntry[]; next: Cursors | null } };
}
interface Invited {
  /** `notFound` contains the phone numbers of contacts who have no account and therefore got no invitation. */
  response: { result: { success: boolean; notFound?: string[] } };
}

interface Event {
  response: { event: ClubEvent };
}
interface Events {
  response: { events: ClubEvent[] };
}
interface EventMembers {
  response: { members: EventMember[]; metadata: { total: number } };
}

export type ClubEndpoints = EndpointsOf<
  typeof clubsRoutes,
  {
    'GET clubsPath': Clubs;
    'GET clubsSearchPath': { query: 'q'; response: { results: Club[] } };
    'GET clubsByIdPath': { query: 'fields'; response: { clubs: Club } };
    'PUT clubsInvitationPath': { body: { invitedBy: string; invitation: string }; response: { clubs: Club } };
    'GET discoverClubs': Clubs;
    'GET discoverClubsWithCategory': Clubs;
    'GET getMyClubsWithMembers': { response: { feed: { data: Club[] } } };
    'GET myClubsBandPath': Band<Club>;
    'PUT clubsJoinPath': OneClub & { body: { invitedBy?: string; isNewInstall?: boolean } };
    'PUT clubsLeavePath': OneClub;
    'PUT clubsRemoveMember': OneClub;
    /** `usersBefore` is the cursor for the next page. */
    'GET clubsMembers': {
      query: 'usersBefore';
      response: { users: User[]; next: { usersBefore: string | null } };
    };
    'POST groupCreationPathV2': OneClub & { body: { club: ClubSettings & { category: string; owner: string } } };
    'PUT groupEdit': OneClub & { body: { club: ClubSettings } };
    'DELETE groupDeletionPath': OneClub;
    'POST groupCreationInviteContacts': Invited & { body: { clubId: string; contacts: object[] } };
    'POST groupInviteFollowers': Invited & { body: { clubId: string; followers: User[] } };

    'GET clubsFeed': ClubFeed;
    'GET clubsFeedTabPath': ClubFeed;
    'GET privateClubActivityPath': { response: { result: Item[] } };
    'GET communityFeedPath': {
      query: 'itemsBefore' | 'postsBefore' | 'listsBefore' | 'asksBefore' | 'discussionsBefore';
      response: { feed: { feed: FeedEntry[]; next: Cursors } };
    };
    /** Returns the groups that the user has been invited to. `invitedBy` is an id. */
    'GET communityJoinGroupPath': { response: { groups: { club: Club; invitedBy: string | undefined }[] } };
    'POST submitClubPost': Post & { body: { postData: NewGroupPost & { owner: string } } };
    'GET clubsPostDetailPath': Post;
    'DELETE clubsPostDetailPath': Post;
    'PUT likeClubPostPath': PostLike;
    'PUT unlikeClubPostPath': PostLike;
    /** The parameter is misspelled in the server's API. */
    'GET clubRecommendationsPath': { query: 'cateogry' | 'skipCache'; response: { result: Item[] } };
    'PUT upvoteRecommendationPath': Confirmed;

    'GET clubsEventsPath': Events;
    'GET clubsActiveEventsPath': Events & { query: 'limit' };
    'GET getAllEvents': Events;
    'GET upcomingEventsPath': Events;
    /** Empty until the event has ended, or if it has no titles. */
    'GET clubsEventsListPath': { response: { result: Partial<List> } };
    'GET clubsEventDetailPath': Event;
    'POST createClubEventPath': Event & { body: { eventData: EventData & { owner: string } } };
    'PUT editEvent': Event & { body: { eventData: Partial<EventData>; clubId: string } };
    'DELETE cancelClubEvent': Event;
    'PUT rsvpClubEventPath': Event & { body: { clubEvent: string; user: string; interested: boolean } };
    /** `isMuted`: whether the server mutes the user's microphone. */
    'PUT clubsMeJoinMembersPath': { response: { role: string; isMuted: boolean; clubEvent: ClubEvent } };
    'PUT clubsMeLeaveMembersPath': {
      body: { endEvent?: boolean };
      response: { members: { clubEvent: ClubEvent } };
    };
    'GET clubsMembersPath': EventMembers & { query: 'max' | 'after' };
    'GET clubsMembersPathV3': EventMembers & { query: 'max' | 'after' };
    'POST clubsMultipleMembersPath': EventMembers & { body: { userIds: string[] } };
    'PUT clubsMembersPath': { body: { member: EventMember }; response: { member: MemberUpdate } };
  }
>;
