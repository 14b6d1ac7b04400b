import { action, computed, makeObservable, observable, reaction } from 'mobx';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Done, Hashtag, User } from '@/core/types';
import { session } from '@/session/session';
import { Entry } from './Entry';
import { people } from './tables';

/**
 * Where the lists come from that are not in the user's record. The services answer some of their own questions from
 * here, so they are handed in at start-up.
 */
export const relationSources = {
  facebookFriends: (_done: Done<User[]>): void => {},
  followedTags: (_done: Done<Hashtag[]>): void => {},
};

type Ids = 'following' | 'followRequestsSent' | 'ignoredSuggestedUsers' | 'blockedUsers' | 'clubs';

/** The ids in a field of the user's record, as a set that is made anew only when that field changes. */
function idsIn(field: Ids) {
  const list = computed(() => session.user[field]);
  const set = computed(() => new Set(Array.isArray(list.get()) ? list.get() : []), { keepAlive: true });
  return (id: string) => set.get().has(id);
}

interface FollowedTags {
  tags: Hashtag[];
}
/** One record: the list changes as a whole. */
const tagsEntry = () => new Entry<FollowedTags>('tags', { tags: [] });

const withTag = (tag: Hashtag, isIn: boolean) => (known: FollowedTags) => {
  const others = known.tags.filter(({ _id }) => _id !== tag._id);
  return { tags: isIn ? [...others, tag] : others };
};

/** Answers at once how the signed-in user stands to people, groups and hashtags. Whoever draws an answer hears of its changes. */
class Relations {
  private readonly isListedAsFollowed = idsIn('following');
  private readonly isListedAsAsked = idsIn('followRequestsSent');
  private readonly isListedAsIgnored = idsIn('ignoredSuggestedUsers');
  readonly hasBlocked = idsIn('blockedUsers');
  /** Taken out of the suggestions since the user's record last came. */
  private readonly ignored = observable.set<string>();
  private friends: User[] = [];
  private tags = tagsEntry();
  /** Whose friends and hashtags have been asked for. */
  private loadedFor: string | null = null;

  constructor() {
    makeObservable<Relations, 'friends' | 'tags' | 'keepFriends' | 'setUp'>(this, {
      friends: observable.ref,
      tags: observable.ref,
      keepFriends: action,
      setUp: action,
    });
    reaction(
      () => session.user,
      () => this.setUp(),
      { fireImmediately: true },
    );
  }

  /** What the user has just done with a person counts before the service has answered. */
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

  isFollowingTag = (tagId: string) => this.tags.record.tags.some(({ _id }) => _id === tagId);
  getFollowedTags = () => [...this.tags.record.tags];
  addTag = (tag: Hashtag) => this.tags.hear(withTag(tag, true)(this.tags.known));
  removeTag = (tag: Hashtag) => this.tags.hear(withTag(tag, false)(this.tags.known));
  /** What the user does: follows a tag, or stops following it. */
  changeTag = <T>(tag: Hashtag, isIn: boolean, send: (answer: Done<T>) => void, done?: Done<T>) =>
    this.tags.change({ show: withTag(tag, isIn), send }, done);

  private setUp() {
    this.ignored.clear();
    if (this.loadedFor !== session.userId) this.load();
  }

  /** Once for each user that signs in. */
  private load() {
    this.loadedFor = session.userId;
    this.keepFriends([]);
    this.tags = tagsEntry();
    if (!session.signedIn) return;
    const sameSession = session.watch();
    relationSources.facebookFriends((error, friends) => {
      if (!sameSession()) return;
      if (!error && friends) this.keepFriends(friends);
      EventEmitterManager.emit(null, Constants.EVENTS.FACEBOOK_FRIENDS_LOADED);
    });
    relationSources.followedTags((error, tags) => {
      if (!error && tags && sameSession()) this.tags.hear({ tags });
    });
  }

  private keepFriends(friends: User[]) {
    this.friends = friends;
  }
}

export const UserManager = new Relations();
