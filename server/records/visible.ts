import type { Item } from '@/core/types';
import { catalogue } from '../catalogue/catalogue';
import type { Index } from '../data/Index';
import type { Order } from '../data/Order';
import type { Table } from '../data/Table';
import type { ClubRecord, CommentRecord, ItemRecord, MessageRecord, UserRecord } from '../data/types';
import { titleKey, type World } from '../data/World';
import { titleIn } from './titles';

/** Who looks: a signed-in user, or nobody in particular, such as a messenger that fetches a link's preview. */
type Viewer = UserRecord | null;

const includes = (ids: string[] | undefined, viewer: Viewer) => !!viewer && !!ids?.includes(viewer._id);

export const isBlocked = (one: Viewer, other: Viewer) =>
  includes(one?.blockedUsers, other) || includes(other?.blockedUsers, one);

/** Whether `viewer` may see what `owner` does: not after a block, and on a private profile only as a follower. */
export const mayLook = (viewer: Viewer, owner: UserRecord) =>
  owner._id === viewer?._id ||
  (!owner.deleted && !isBlocked(owner, viewer) && (!owner.isPrivate || includes(owner.followers, viewer)));

export const isMember = (club: ClubRecord, userId = '') => club.members.includes(userId);

/** Whether somebody may join a private group: the service has noted an invitation, or they left on their own. */
export const isAwaited = (club: ClubRecord, userId = '') =>
  club.invited.some(({ user }) => user === userId) || (club.left.includes(userId) && !club.removed.includes(userId));

const LIKES = new Set(['item.LIKE_ITEM', 'post.LIKE_POST', 'list.LIKE_LIST', 'discussion.LIKE_DISCUSSION']);

/** The group in which a comment stands, if any. */
function clubOf(world: World, { commentType, on, listId }: CommentRecord): string | undefined {
  if (listId) return world.lists.get(listId)?.club;
  if (commentType === 'suggestion') return world.asks.get(world.suggestions.get(on)?.parentAsk ?? '')?.club;
  const parent = commentType === 'reply' ? world.comments.get(on) : undefined;
  if (parent) return clubOf(world, parent);
  const { lists, asks, posts, discussions, items } = world;
  return [lists, asks, posts, discussions, items].map((table) => table.get(on)?.club).find(Boolean);
}

/** The records of a table that the viewer may see. All others seem not to exist. */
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

  /** Whether there is such a record, but not for the viewer. */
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

  /** What an index of the table finds of them. */
  by(index: Index<T>) {
    const { isVisible } = this;
    return {
      get: (key: string, test: (record: T) => boolean = () => true) =>
        index.get(key).filter((record) => test(record) && isVisible(record)),
      /** The first few of many. */
      first(key: string, most: number) {
        const found: T[] = [];
        for (const record of index.get(key)) if (found.length < most && isVisible(record)) found.push(record);
        return found;
      },
    };
  }

  /** The same of a sorted view: those before `end` that pass the test, the newest first. */
  sorted(order: Order<T>) {
    const { isVisible } = this;
    return function* before(end?: string, test: (record: T) => boolean = () => true) {
      for (const record of order.below(end)) if (test(record) && isVisible(record)) yield record;
    };
  }
}

export type VisibleWorld = ReturnType<typeof visibleTo>;

/**
 * The world as one person sees it. All rules on who may see what are here: whatever is sent to somebody is read from the
 * tables below, and never from the world itself. With `group` the viewer counts as a member of that group, so what is
 * pushed to all its members can be read for nobody in particular.
 */
export function visibleTo(world: World, viewer: Viewer, group?: string) {
  const me = viewer?._id;
  const isIn = (club: ClubRecord) => isMember(club, me) || club._id === group;
  const mayLookAt = (userId: string) => {
    const user = world.users.get(userId);
    return !!user && mayLook(viewer, user);
  };
  /** Whether somebody's private profile doesn't matter, since they have shown this to the viewer themselves. */
  const mayBeShownBy = (userId: string) => {
    const user = world.users.get(userId);
    return !!user && !user.deleted && !isBlocked(user, viewer);
  };

  /** Whether the viewer may read what is posted in a group. */
  const mayEnter = (clubId = '') => {
    const club = world.clubs.get(clubId);
    return !!club && !club.archived && (!club.isPrivate || isIn(club));
  };
  /** Former members don't even see what they posted in a private group themselves. */
  const isOutside = (clubId = '') => {
    const club = world.clubs.get(clubId);
    return !!club?.isPrivate && !isIn(club);
  };
  /** Posts in a private group are for all its members. In a public one, a private profile shows them to followers only. */
  const maySeePost = ({ club: clubId, owner }: { club?: string; owner: string }, isSaved = false) => {
    if (!clubId) return mayLookAt(owner);
    const club = world.clubs.get(clubId);
    // A deleted group takes its posts along, but not the lists that others have saved.
    if (!mayEnter(clubId) && !(isSaved && club?.archived)) return false;
    return club?.isPrivate ? mayBeShownBy(owner) : mayLookAt(owner);
  };
  const isPostVisible = (post: { archived: boolean; club?: string; owner: string }) =>
    !post.archived && !isOutside(post.club) && (post.owner === me || maySeePost(post));

  const users = new VisibleTable(world.users, (user) => !user.deleted && !includes(user.blockedUsers, viewer));

  const clubs = new VisibleTable(
    world.clubs,
    (club) => !club.isPrivate || isIn(club) || (!club.archived && isAwaited(club, me)),
  );

  const items = new VisibleTable(
    world.items,
    ({ userId, club }) => userId === me || maySeePost({ club, owner: userId }),
  );

  /** Items that the viewer may not see. They are few, so it is quicker to leave them out than to check all others. */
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
  /** Counts an index's items without the hidden ones. Even a number can give somebody away: it grows when they save something. */
  const counter = (index: Index<ItemRecord>, fits: (item: ItemRecord) => boolean = () => true) => {
    let hiddenCounts: Map<string, number> | undefined;
    return (title: Item) => {
      if (!hiddenCounts) {
        hiddenCounts = new Map();
        hidden ??= findHidden();
        for (const key of [...hidden].filter(fits).map(titleKey))
          hiddenCounts.set(key, (hiddenCounts.get(key) ?? 0) + 1);
      }
      return index.count(titleKey(title)) - (hiddenCounts.get(titleKey(title)) ?? 0);
    };
  };

  const lists = new VisibleTable(world.lists, (list) => {
    if (list.archived || includes(list.excludedUsers, viewer) || isOutside(list.club)) return false;
    if (list.owner === me) return true;
    if (includes(list.appCollaborators, viewer)) return mayBeShownBy(list.owner);
    return (!!list.club || !list.isPrivate) && maySeePost(list, includes(list.followers, viewer));
  });

  const asks = new VisibleTable(world.asks, (ask) => {
    if (isOutside(ask.club)) return false;
    if (ask.owner === me) return true;
    if (ask.club || ask.networkType !== 'users') return maySeePost(ask);
    return includes(ask.networkUsers, viewer) && mayBeShownBy(ask.owner);
  });

  const suggestions = new VisibleTable(world.suggestions, ({ parentAsk }) => asks.has(parentAsk));
  const posts = new VisibleTable(world.posts, isPostVisible);
  const discussions = new VisibleTable(world.discussions, isPostVisible);

  /** Comments are seen by whoever sees what they are on. */
  const seesPlaceOf = ({ commentType, on, listId, author }: CommentRecord): boolean => {
    if (listId) return lists.has(listId);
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
      default:
        // A title of the catalogue belongs to nobody.
        return world.items.has(on) ? items.has(on) : !!catalogue.get(on) && mayLookAt(author);
    }
  };
  // Authors can also take back what they wrote in a place that was closed to them since, unless it is a private group.
  const comments = new VisibleTable(
    world.comments,
    (comment) => seesPlaceOf(comment) || (comment.author === me && !isOutside(clubOf(world, comment))),
  );

  const events = new VisibleTable(world.events, ({ archived, club }) => !archived && mayEnter(club));

  /** Conversations are seen by their members, that of a live event by whoever is in its room. A block ends one between two. */
  const threads = new VisibleTable(world.threads, ({ belongsTo, members }) =>
    belongsTo
      ? !!events
          .get(belongsTo)
          ?.members.some(({ user, isJoined, isBlocked: isOut }) => user === me && isJoined && !isOut)
      : includes(members, viewer) &&
        !(members.length === 2 && members.some((id) => isBlocked(world.users.get(id) ?? null, viewer))),
  );

  const byKind: Record<string, { hides(id: string): boolean }> = {
    club: clubs,
    review: items,
    list: lists,
    ask: asks,
    suggestion: suggestions,
    post: posts,
    discussion: discussions,
    comment: comments,
    event: events,
  };
  /**
   * Whether one of the things that a message is about, such as "list/5f…", is hidden from the viewer. An item never is:
   * others see only what title it is.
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

  /** The messages that told of likes, since only they have a date. */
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
    /** Whoever has a bundle's key was sent it. */
    shares: new VisibleTable(world.shares, ({ owner }) => users.has(owner)),
    sharePictures: new VisibleTable(world.sharePictures, () => true),
    /** How many people have something of a title, how many recommend it and how many have rated it, as far as the viewer may know. */
    savesOf: counter(world.itemsByKey),
    fansOf: counter(world.fansByKey, ({ recommended }) => Boolean(recommended)),
    ratersOf: counter(world.ratersByKey, ({ rating }) => Boolean(rating)),
    /** How many people have rated at least one of these titles. */
    ratersOfAny(titles: Item[]) {
      const seen = (hidden ??= findHidden());
      const raters = titles.flatMap((title) => world.ratersByKey.get(titleKey(title), (item) => !seen.has(item)));
      return new Set(raters.map(({ userId }) => userId)).size;
    },
    /** How many people have an account. */
    population: world.users.size,
    /** Titles that only a large world has. */
    invented: world.invented,
    mayEnter,
    hides,
    /** What an id in a visible list, ask or post stands for, without what its user did with it. */
    titleIn: (id: string) => titleIn(world, id),
    /** The same as the catalogue has it, if it does. */
    knownTitleIn(id: string) {
      const { categories: [category = ''] = [], thirdPartyId = '' } = world.items.get(id) ?? {};
      return catalogue.get(id) ?? catalogue.find(category, thirdPartyId)?.item;
    },
    isTitle: (id: string) => world.items.has(id) || !!catalogue.get(id),
  };
}
