import { reaction } from 'mobx';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { EventArgs, EventName } from '@/core/events';
import type { Done, Hashtag, User } from '@/core/types';
import { session } from './session';

/**
 * Where the lists come from that are not in the user's record. The services answer some of their own questions from
 * here, so they are handed in at start-up.
 */
export const relationSources = {
  facebookFriends: (_done: Done<User[]>): void => {},
  followedTags: (_done: Done<Hashtag[]>): void => {},
};

const { EVENTS } = Constants;
const setOf = (ids: unknown) => new Set<string>(Array.isArray(ids) ? ids : []);
const idsOf = (records: { _id: string }[]) => new Set(records.map(({ _id }) => _id));
/** Events name one person or several; among several the user's own id does not count. */
const idsIn = ([named]: [string | string[]]) =>
  Array.isArray(named) ? named.filter((id) => id !== session.userId) : [named];

/** Answers at once how the signed-in user stands to people, groups and hashtags. */
class Relations {
  private _userFollowingSet = new Set<string>();
  private _userFollowRequestsSentSet = new Set<string>();
  private _ignoredSuggestedUsersSet = new Set<string>();
  private _userClubsSet = new Set<string>();
  private _facebookFriends: User[] = [];
  private _facebookFriendsSet = new Set<string>();
  private _followedUserTags: Hashtag[] = [];
  private _followedUserTagsSet = new Set<string>();
  /** Whose friends and hashtags have been asked for. */
  private _loadedFor: string | null = null;

  constructor() {
    reaction(() => session.user, this.setUp, { fireImmediately: true });
    const on = <Event extends EventName>(event: Event, handler: (args: EventArgs<Event>) => void) =>
      EventEmitterManager.addListener(null, event, handler);
    on(EVENTS.PROFILE_FOLLOWED_PENDING, (args) => {
      for (const id of idsIn(args)) this._userFollowingSet.add(id);
      EventEmitterManager.emit(null, EVENTS.PROFILE_FOLLOWED, args[0]);
    });
    on(EVENTS.PROFILE_UNFOLLOWED, (args) => idsIn(args).forEach((id) => this._userFollowingSet.delete(id)));
    on(EVENTS.SENT_FOLLOW_REQUEST, (args) => idsIn(args).forEach((id) => this._userFollowRequestsSentSet.add(id)));
    on(EVENTS.PROFILE_FOLLOWED_ALL, () => {
      this.readFollows();
      EventEmitterManager.emit(null, EVENTS.PROFILE_FOLLOWED_ALL_COMPLETE);
    });
  }

  isFollowing = (userId: string) => this._userFollowingSet.has(userId);
  hasSentFollowRequestToUser = (userId: string) => this._userFollowRequestsSentSet.has(userId);
  hasIgnoredSuggestedUser = (userId: string) => this._ignoredSuggestedUsersSet.has(userId);
  ignoreSuggestedUser = (userId: string) => void this._ignoredSuggestedUsersSet.add(userId);
  isClubMember = (clubId: string) => this._userClubsSet.has(clubId);

  isFacebookFriends = (userId: string) => this._facebookFriendsSet.has(userId);
  getFacebookFriendsSize = () => this._facebookFriendsSet.size;
  getFacebookFriends = () => [...this._facebookFriends];

  isFollowingTag = (tagId: string) => this._followedUserTagsSet.has(tagId);
  getFollowedTags = () => [...this._followedUserTags];
  addTag = (tag: Hashtag) => this.keepTags([...this._followedUserTags, tag]);
  removeTag = (tag: Hashtag) => this.keepTags(this._followedUserTags.filter(({ _id }) => _id !== tag._id));

  private setUp = () => {
    this.readFollows();
    this._ignoredSuggestedUsersSet = setOf(session.user.ignoredSuggestedUsers);
    this._userClubsSet = setOf(session.user.clubs);
    if (this._loadedFor !== session.userId) this.load();
  };

  private readFollows() {
    this._userFollowingSet = setOf(session.user.following);
    this._userFollowRequestsSentSet = setOf(session.user.followRequestsSent);
  }

  /** Once for each user that signs in. */
  private load() {
    this._loadedFor = session.userId;
    this.keepFriends([]);
    this.keepTags([]);
    if (!session.signedIn) return;
    const sameSession = session.watch();
    relationSources.facebookFriends((error, friends) => {
      if (!sameSession()) return;
      if (!error && friends) this.keepFriends(friends);
      EventEmitterManager.emit(null, EVENTS.FACEBOOK_FRIENDS_LOADED);
    });
    relationSources.followedTags((error, tags) => {
      if (!error && tags && sameSession()) this.keepTags(tags);
    });
  }

  private keepFriends(friends: User[]) {
    this._facebookFriends = friends;
    this._facebookFriendsSet = idsOf(friends);
  }

  private keepTags(tags: Hashtag[]) {
    this._followedUserTags = tags;
    this._followedUserTagsSet = idsOf(tags);
  }
}

export const UserManager = new Relations();
