import type { Item } from '@/core/types';
import { catalog } from '../catalog/catalog';
import { contains } from '../data/contains';
import type { Index } from '../data/Index';
import type { Order } from '../data/Order';
import type { Table } from '../data/Table';
import type { ClubRecord, CommentRecord, ItemRecord, MessageRecord, UserRecord } from '../data/types';
import { isSaved, monthlyKey, titleKey, type World } from '../data/World';
import { hasReview, isActedOn } from './itemState';
import { titleIn } from './titles';

/**
 * The signed-in user. Null for anonymous requests, such as those for link previews, and for data that is pushed to
 * several users.
 */
type Viewer = UserRecord | null;

const includes = (ids: string[] | undefined, viewer: Viewer) => !!viewer && !!ids && contains(ids, viewer._id);

export const isBlocked = (one: Viewer, other: Viewer) =>
  includes(one?.blockedUsers, other) || includes(other?.blockedUsers, one);

/**
 * Whether the viewer may see the owner's activity. False after a block, and for private profiles unless the viewer
 * follows them.
 */
export const mayLook = (viewer: Viewer, owner: UserRecord) =>
  owner._id === viewer?._id ||
  (!owner.deleted && !isBlocked(owner, viewer) && (!owner.isPrivate || includes(owner.followers, viewer)));

export const isMember = (club: ClubRecord, userId = '') => contains(club.members, userId);

/** Whether a user may join a private group: they were invited, or they left it on their own. */
export const isAwaited = (club: ClubRecord, userId = '') =>
  club.invited.some(({ user }) => user === userId) || (club.left.includes(userId) && !club.removed.includes(userId));

const LIKES = new Set(['item.LIKE_ITEM', 'post.LIKE_POST', 'list.LIKE_LIST', 'discussion.LIKE_DISCUSSION']);

function clubOf(world: World, { commentType, on, listId }: CommentRecord): string | undefined {
  if (listId) return world.lists.get(listId)?.club;
  if (commentType === 'suggestion') return world.asks.get(world.suggestions.get(on)?.parentAsk ?? '')?.club;
  const parent = commentType === 'reply' ? world.comments.get(on) : undefined;
  if (parent) return clubOf(world, parent);
  const { lists, asks, posts, discussions, items } = world;
  return [lists, asks, posts, discussions, items].map((table) => table.get(on)?.club).find(Boolean);
}

/** The records of a table that the viewer may see. All others are treated as missing. */
class VisibleTable<T extends { _id: string }> {
  constructor(
    private readonly table: Table<T>,
    private readonly isVisible: (record: T) => boolean,
  ) {}

  get(id = ''): T | undefined {
    const record = this.table.get(id);
    return record && this.isVisible(record) ? record : undefined;
  }

  has(id?: string) {
    return !!this.get(id);
  }

  /** Whether the record exists but is hidden from the viewer. */
  hides(id: string) {
    return this.table.has(id) && !this.has(id);
  }

  all(): T[] {
    return this.table.where(this.isVisible);
  }

  where(test: (record: T) => boolean): T[] {
    return this.table.where((record) => test(record) && this.isVisible(record));
  }

  first(test: (record: T) => boolean): T | undefined {
    return this.table.first((record) => test(record) && this.isVisible(record));
  }

  by(index: Index<T>) {
    const { isVisible } = this;
    return {
      get: (key: string, test: (record: T) => boolean = () => true) =>
        index.get(key).filter((record) => test(record) && isVisible(record)),
      /** Returns the first visible records without checking the rest. */
      first(key: string, most: number) {
        const found: T[] = [];
        for (const record of index.get(key)) if (found.length < most && isVisible(record)) found.push(record);
        return found;
      },
    };
  }

  /** Returns a function that yields the visible records before `end` that pass the test, in descending order. */
  sorted(order: Order<T>) {
    const { isVisible } = this;
    return function* before(end?: string, test: (record: T) => boolean = () => true) {
      for (const record of order.below(end)) if (test(record) && isVisible(record)) yield record;
    };
  }
}

export type VisibleWorld = ReturnType<typeof visibleTo>;

/**
 * Returns the world's tables with only the records that the viewer may see. Build responses from these tables, not from
 * `world`. With `group`, the viewer counts as a member of that group. Use this for data that is pushed to all its
 * members at once.
 */
export function visibleTo(world: World, viewer: Viewer, group?: string) {
  const me = viewer?._id;
  const isIn = (club: ClubRecord) => isMember(club, me) || club._id === group;
  const mayLookAt = (userId: string) => {
    const user = world.users.get(userId);
    return !!user && mayLook(viewer, user);
  };
  /** Whether the viewer may see what this user has shared with them directly, even if the profile is private. */
  const mayBeShownBy = (userId: string) => {
    const user = world.users.get(userId);
    return !!user && !user.deleted && !isBlocked(user, viewer);
  };

  /** Whether the viewer may read the group's posts. */
  const mayEnter = (clubId = '') => {
    const club = world.clubs.get(clubId);
    return !!club && !club.archived && (!club.isPrivate || isIn(club));
  };
  /**
   * Whether this is a private group that the viewer isn't in. Former members can't see their own posts there either.
   */
  const isOutside = (clubId = '') => {
    const club = world.clubs.get(clubId);
    return !!club?.isPrivate && !isIn(club);
  };
  /**
   * Members of a private group see each other's posts even if their profiles are private. In a public group, posts by
   * private profiles are for followers only.
   */
  const maySeePost = ({ club: clubId, owner }: { club?: string; owner: string }, isSaved = false) => {
    if (!clubId) return mayLookAt(owner);
    const club = world.clubs.get(clubId);
    // Deleting a group hides its posts, but not the lists that others have saved.
    if (!mayEnter(clubId) && !(isSaved && club?.archived)) return false;
    return club?.isPrivate ? mayBeShownBy(owner) : mayLookAt(owner);
  };
  /**
   * Whether the viewer can see a post. Posts in a deleted group are hidden even from their authors, because nobody else
   * would see the authors' new comments.
   */
  const isPostVisible = (post: { archived: boolean; club?: string; owner: string }) =>
    !post.archived && (post.owner === me ? !post.club || mayEnter(post.club) : maySeePost(post));

  let blockers: Set<string> | undefined;
  /**
   * Leaves out users who have blocked the viewer, so that the number of likes, for example, matches the list of people
   * that opens when the viewer taps it.
   */
  const withoutBlockers = (userIds: string[]) => {
    blockers ??= new Set(world.usersByBlocked.get(me ?? '').map(({ _id }) => _id));
    return blockers.size ? userIds.filter((id) => !blockers!.has(id)) : userIds;
  };

  const users = new VisibleTable(world.users, (user) => !user.deleted && !includes(user.blockedUsers, viewer));

  const clubs = new VisibleTable(
    world.clubs,
    (club) => !club.isPrivate || isIn(club) || (!club.archived && isAwaited(club, me)),
  );

  const items = new VisibleTable(
    world.items,
    ({ userId, club }) => userId === me || maySeePost({ club, owner: userId }),
  );

  /**
   * Returns the items that the viewer can't see. There are few of them, so subtracting them is faster than checking all
   * items.
   */
  const findHidden = () => {
    const people = [
      ...world.privateUsers.get('private').map(({ _id }) => _id),
      ...world.usersByBlocked.get(me ?? '').map(({ _id }) => _id),
      ...(viewer?.blockedUsers ?? []),
    ];
    const inClubs = world.privateClubs.get('private').flatMap(({ _id }) => world.itemsByClub.get(_id));
    const found = [...people.flatMap((id) => world.itemsByUser.get(id)), ...inClubs];
    return new Set(found.filter(({ _id }) => !items.has(_id)));
  };
  let hidden: Set<ItemRecord> | undefined;
  /**
   * Returns a function that counts a title's items in the index, without the hidden ones. Otherwise, a growing count
   * would reveal that a hidden user has saved something.
   */
  const counter = (
    index: Index<ItemRecord>,
    fits: (item: ItemRecord) => boolean,
    keyOf: (item: ItemRecord) => string = titleKey,
  ) => {
    let hiddenCounts: Map<string, number> | undefined;
    return (title: Item, month?: string) => {
      if (!hiddenCounts) {
        hiddenCounts = new Map();
        hidden ??= findHidden();
        for (const key of [...hidden].filter(fits).map(keyOf)) hiddenCounts.set(key, (hiddenCounts.get(key) ?? 0) + 1);
      }
      const key = month ? `${titleKey(title)} ${month}` : titleKey(title);
      return index.count(key) - (hiddenCounts.get(key) ?? 0);
    };
  };

  const lists = new VisibleTable(world.lists, (list) => {
    if (list.archived || includes(list.excludedUsers, viewer) || isOutside(list.club)) return false;
    if (list.owner === me) return true;
    if (includes(list.appCollaborators, viewer)) return mayBeShownBy(list.owner);
    return !list.isPrivate && maySeePost(list, includes(list.followers, viewer));
  });

  const asks = new VisibleTable(world.asks, (ask) => {
    if (isOutside(ask.club)) return false;
    if (ask.owner === me) return true;
    if (ask.club || ask.networkType !== 'users') return maySeePost(ask);
    return includes(ask.networkUsers, viewer) && mayBeShownBy(ask.owner);
  });

  const suggestions = new VisibleTable(
    world.suggestions,
    ({ parentAsk, archived }) => !archived && asks.has(parentAsk),
  );
  const posts = new VisibleTable(world.posts, isPostVisible);
  const discussions = new VisibleTable(world.discussions, isPostVisible);

  /**
   * Whether there is no post about an item, because the user has deleted it or has only added the title to a list.
   * Deleting a post clears the item but keeps its record. Items that were created for a group keep their state, which was
   * visible only in the group's post.
   */
  const isPostDeleted = (item: ItemRecord) =>
    (!!item.club || !isActedOn(item)) &&
    !hasReview(item) &&
    world.postsByItem.get(item._id).every(({ archived }) => archived);

  /** Whether the viewer can see the subject of a comment, and therefore the comment. */
  const seesPlaceOf = ({ commentType, on, listId, author }: CommentRecord): boolean => {
    // A list hides the comments on titles that have been removed from it.
    if (listId) return contains(lists.get(listId)?.items ?? [], on);
    switch (commentType) {
      case 'list':
        return lists.has(on);
      case 'ask':
        return asks.has(on);
      case 'suggestion':
        return suggestions.has(on);
      case 'post':
        return posts.has(on);
      case 'discussion':
        return discussions.has(on);
      case 'reply': {
        const comment = world.comments.get(on);
        return !!comment && seesPlaceOf(comment);
      }
      default: {
        const item = world.items.get(on);
        // Catalog titles have no owner, so this depends on whether the viewer can see the author's profile.
        return item ? items.has(on) && !isPostDeleted(item) : !!catalog.get(on) && mayLookAt(author);
      }
    }
  };
  // Authors can still delete comments on subjects that they can no longer see, except in private groups that they are
  // no longer in.
  const comments = new VisibleTable(
    world.comments,
    (comment) => seesPlaceOf(comment) || (comment.author === me && !isOutside(clubOf(world, comment))),
  );

  const events = new VisibleTable(world.events, ({ archived, club }) => !archived && mayEnter(club));

  /**
   * Visible to the thread's members, or to everyone in the room of a live event. A thread between two people is hidden
   * if one of them has blocked the other.
   */
  const threads = new VisibleTable(world.threads, ({ belongsTo, members }) =>
    belongsTo
      ? !!events
          .get(belongsTo)
          ?.members.some(({ user, isJoined, isBlocked: isOut }) => user === me && isJoined && !isOut)
      : includes(members, viewer) &&
        !(members.length === 2 && members.some((id) => isBlocked(world.users.get(id) ?? null, viewer))),
  );

  const byKind: Record<string, { hides(id: string): boolean }> = {
    user: users,
    // `clubs` includes deleted groups, so that a link to one can say that it was deleted. Messages about it are hidden.
    club: { hides: (id) => clubs.hides(id) || !!world.clubs.get(id)?.archived },
    review: items,
    list: lists,
    ask: asks,
    suggestion: suggestions,
    post: posts,
    discussion: discussions,
    // Not `comments`, because it includes deleted comments, and the viewer's own comments on subjects that they can no
    // longer see. Messages about these are hidden, because there is nothing left to open.
    comment: {
      hides(id) {
        const comment = world.comments.get(id);
        return !!comment && (comment.archived || !seesPlaceOf(comment));
      },
    },
    event: events,
  };
  /**
   * Whether a message is hidden because the viewer can't see one of its subjects, such as "list/5f…". Subjects such as
   * "item/5f…" never hide it: the message may show the title of another user's item.
   */
  const hides = (about: MessageRecord['about']) =>
    Object.values(typeof about === 'string' ? [about] : about).some((thing) => {
      const [kind = '', id = ''] = thing.split('/');
      return !!byKind[kind]?.hides(id);
    });

  const messages = new VisibleTable(
    world.messages,
    ({ targetUser, sourceUser, about }: MessageRecord) =>
      targetUser === me && !isBlocked(world.users.get(sourceUser) ?? null, viewer) && !hides(about),
  );

  /** Messages about likes of other users' posts and lists. Nothing else contains the dates of these likes. */
  const likes = new VisibleTable(
    world.messages,
    ({ action, sourceUser, about }) =>
      LIKES.has(action) &&
      mayLookAt(sourceUser) &&
      !hides(about) &&
      !(typeof about === 'string' && items.hides(about.replace('item/', ''))),
  );

  return {
    viewer,
    users,
    clubs,
    items,
    lists,
    asks,
    suggestions,
    posts,
    discussions,
    comments,
    events,
    threads,
    messages,
    chats: new VisibleTable(world.chats, ({ chatThread }) => threads.has(chatThread)),
    groups: new VisibleTable(
      world.groups,
      ({ archived, members, invited }) => !archived && includes([...members, ...invited], viewer),
    ),
    usersByHandle: users.by(world.usersByHandle),
    listSaversByMonth: users.by(world.listSaversByMonth),
    itemsByUser: items.by(world.itemsByUser),
    itemsByTitle: items.by(world.itemsByTitle),
    itemsByKey: items.by(world.itemsByKey),
    itemsByUserAndKey: items.by(world.itemsByUserAndKey),
    fansByKey: items.by(world.fansByKey),
    ratersByKey: items.by(world.ratersByKey),
    listsByOwner: lists.by(world.listsByOwner),
    listsByFollower: lists.by(world.listsByFollower),
    asksByOwner: asks.by(world.asksByOwner),
    suggestionsByAsk: suggestions.by(world.suggestionsByAsk),
    commentsByAuthor: comments.by(world.commentsByAuthor),
    commentsBySubject: comments.by(world.commentsBySubject),
    clubsByOwner: clubs.by(world.clubsByOwner),
    listsByClub: lists.by(world.listsByClub),
    listsByItem: lists.by(world.listsByItem),
    listsByKind: lists.by(world.listsByKind),
    asksByClub: asks.by(world.asksByClub),
    postsByClub: posts.by(world.postsByClub),
    postsByItem: posts.by(world.postsByItem),
    postsByOwner: posts.by(world.postsByOwner),
    discussionsByClub: discussions.by(world.discussionsByClub),
    discussionsByOwner: discussions.by(world.discussionsByOwner),
    newestItems: items.sorted(world.newestItems),
    newestLists: lists.sorted(world.newestLists),
    mostSavedLists: lists.sorted(world.mostSavedLists),
    newestAsks: asks.sorted(world.newestAsks),
    openAsks: asks.sorted(world.openAsks),
    newestSuggestions: suggestions.sorted(world.newestSuggestions),
    newestComments: comments.sorted(world.newestComments),
    newestPosts: posts.sorted(world.newestPosts),
    newestDiscussions: discussions.sorted(world.newestDiscussions),
    newestLikes: likes.sorted(world.newestLikes),
    messagesByReader: messages.by(world.messagesByReader),
    threadsByMember: threads.by(world.threadsByMember),
    games: new VisibleTable(world.games, ({ userId }) => mayLookAt(userId)),
    notes: new VisibleTable(
      world.notes,
      ({ kind, from }) => kind === 'broadcast' || from === me || (kind === 'quiz' && mayLookAt(from)),
    ),
    /** Shared links work even if the owner's profile is private. */
    shares: new VisibleTable(world.shares, ({ owner }) => users.has(owner)),
    sharePictures: new VisibleTable(world.sharePictures, () => true),
    /** These functions count the users who have saved, finished or rated a title. Hidden items are ignored. */
    savesOf: counter(world.savesByKey, isSaved),
    /** Counts the saves in a month, such as "2026-05". */
    savesInMonth: counter(world.savesByMonth, isSaved, monthlyKey),
    finishersOf: counter(world.finishersByKey, ({ doneIt }) => Boolean(doneIt)),
    ratersOf: counter(world.ratersByKey, ({ rating }) => Boolean(rating)),
    ratersOfAny(titles: Item[]) {
      const seen = (hidden ??= findHidden());
      const raters = titles.flatMap((title) => world.ratersByKey.get(titleKey(title), (item) => !seen.has(item)));
      return new Set(raters.map(({ userId }) => userId)).size;
    },
    invented: world.invented,
    mayEnter,
    seesPlaceOf,
    isPostDeleted,
    hides,
    withoutBlockers,
    /**
     * Returns the title that an id in a visible list, ask or post refers to, without the rating and other data of the
     * user who owns the record.
     */
    titleIn: (id: string) => titleIn(world, id),
    /** Like `titleIn`, but only for catalog titles. */
    knownTitleIn(id: string) {
      const { categories: [category = ''] = [], thirdPartyId = '' } = world.items.get(id) ?? {};
      return catalog.get(id) ?? catalog.find(category, thirdPartyId)?.item;
    },
    isTitle: (id: string) => world.items.has(id) || !!catalog.get(id),
  };
}
