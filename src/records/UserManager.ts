import { action, computed, makeObservable, observable, observableRef, reaction } from 'mobx';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Done, Failure, Hashtag, User } from '@/core/types';
import { afterStart } from '@/session/afterStart';
import { session } from '@/session/session';
import { Entry } from './Entry';
import { people } from './tables';

/**
 * Loads friends and hashtags, which aren't part of the user's record. Set at startup, because this layer can't import
 * the services in `src/api`.
 */
export const relationSources = {
  facebookFriends: (_done: Done<User[]>): void => {},
  followedTags: (_done: Done<Hashtag[]>): void => {},
};

type Ids = 'following' | 'followRequestsSent' | 'ignoredSuggestedUsers' | 'blockedUsers' | 'clubs';

/**
 * Returns a function that checks whether a field of the user's record contains an id. Its `Set` is only rebuilt when
 * the field changes.
 */
function idsIn(field: Ids) {
  const list = computed(() => session.user[field]);
  const set = computed(() => new Set(Array.isArray(list.get()) ? list.get() : []), { keepAlive: true });
  return (id: string) => set.get().has(id);
}

interface FollowedTags {
  tags: Hashtag[];
}
const tagsEntry = () => new Entry<FollowedTags>('tags', { tags: [] });

/** Compares ids or names, because the genre tags in onboarding have no server id. */
const isSameTag = (one: Hashtag, other: Hashtag) => one._id === other._id || (!!one.name && one.name === other.name);

const withTag = (tag: Hashtag, isIn: boolean) => (known: FollowedTags) => {
  const others = known.tags.filter((other) => !isSameTag(other, tag));
  return { tags: isIn ? [...others, tag] : others };
};

/** How the signed-in user relates to people, groups and hashtags. All getters are observable. */
class Relations {
  private readonly isListedAsFollowed = idsIn('following');
  private readonly isListedAsAsked = idsIn('followRequestsSent');
  private readonly isListedAsIgnored = idsIn('ignoredSuggestedUsers');
  readonly hasBlocked = idsIn('blockedUsers');
  /** Ids of the suggested users who were dismissed since the user's record last changed. */
  private readonly ignored = observable.set<string>();
  private friends: User[] = [];
  private tags = tagsEntry();
  /** Id of the user whose friends and hashtags have been requested. */
  private loadedFor: string | null = null;
  /** Token of the Facebook account whose friends have been requested. */
  private facebookToken?: string;
  private areTagsMissing = false;

  constructor() {
    makeObservable<Relations, 'friends' | 'tags' | 'setFriends' | 'onUserChange'>(this, {
      friends: observableRef,
      tags: observableRef,
      setFriends: action,
      onUserChange: action,
    });
    reaction(
      () => session.user,
      () => this.onUserChange(),
      { fireImmediately: true },
    );
  }

  /** A pending follow or unfollow overrides the user's record. */
  isFollowing = (userId: string) => {
    const standing = people.get(userId)?.standing;
    return standing ? standing === 'followed' : this.isListedAsFollowed(userId);
  };
  hasSentFollowRequestToUser = (userId: string) => {
    const standing = people.get(userId)?.standing;
    return standing ? standing === 'asked' : this.isListedAsAsked(userId);
  };
  hasIgnoredSuggestedUser = (userId: string) => this.ignored.has(userId) || this.isListedAsIgnored(userId);
  ignoreSuggestedUser = action((userId: string) => void this.ignored.add(userId));
  isClubMember = idsIn('clubs');

  isFacebookFriends = (userId: string) => this.friends.some(({ _id }) => _id === userId);
  getFacebookFriendsSize = () => this.friends.length;
  getFacebookFriends = () => [...this.friends];

  isFollowingTag = (_id: string, name?: string) => this.tags.record.tags.some((tag) => isSameTag(tag, { _id, name }));
  getFollowedTags = () => [...this.tags.record.tags];
  /** Loads the followed hashtags. Calls back with all that are known, even after an error. */
  loadFollowedTags = (done: Done<Hashtag[]>) => {
    const since = Entry.changeCount;
    this.areTagsMissing = false;
    relationSources.followedTags((error, tags) => {
      // The response may lack a tag that the user has followed in the meantime.
      if (!error && this.tags.changedAt > since) return this.loadFollowedTags(done);
      if (!error && tags) this.tags.merge({ tags });
      if (error) this.areTagsMissing = true;
      done(error, this.getFollowedTags());
    });
  };
  addTag = (tag: Hashtag) => this.tags.merge(withTag(tag, true)(this.tags.known));
  removeTag = (tag: Hashtag) => this.tags.merge(withTag(tag, false)(this.tags.known));
  changeTag = <T>(tag: Hashtag, isIn: boolean, send: (callback: Done<T>) => void, done?: Done<T>) =>
    this.tags.change({ show: withTag(tag, isIn), send }, done);

  private onUserChange() {
    this.ignored.clear();
    if (this.loadedFor !== session.userId) return this.load();
    // The user's record changes whenever they return to the app, so this retries a failed load.
    if (this.areTagsMissing) this.loadFollowedTags(() => {});
    if (this.facebookToken !== session.user.facebookToken) this.loadFriends();
  }

  private load() {
    this.loadedFor = session.userId;
    this.setFriends([]);
    this.tags = tagsEntry();
    this.areTagsMissing = false;
    this.facebookToken = session.user.facebookToken;
    if (!session.signedIn) return;
    afterStart(() => {
      this.loadFriends();
      this.loadFollowedTags(() => {});
    });
  }

  private loadFriends() {
    this.facebookToken = session.user.facebookToken;
    const storeFriends = session.unlessEnded((error?: Failure | null, friends?: User[] | null) => {
      if (!error && friends) this.setFriends(friends);
      EventEmitterManager.emit(null, Constants.EVENTS.FACEBOOK_FRIENDS_LOADED);
    });
    relationSources.facebookFriends(storeFriends);
  }

  private setFriends(friends: User[]) {
    this.friends = friends;
  }
}

export const UserManager = new Relations();
