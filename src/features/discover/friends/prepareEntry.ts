import { KVLogger } from '@/core/KVLogger';
import { idOf, recordOf } from '@/core/refs';
import type { ShownItem } from '@/core/ShownItem';
import type { Ask, FeedComment, FeedEntry, FeedLike, SuggestedUser, Suggestion, User } from '@/core/types';
import type { Content } from '@/records/isHidden';
import type { BundledItem } from '../components/bundles/BundledItemsCard';
import { hasRecord } from '../components/FeedCard';
import type { Finding } from './InviteFriendsCard';

/** What a friend did with the record on the card. */
interface Deed {
  by: User;
  /** For example " liked a list", with the leading space. */
  did: string;
  /** Whether to leave out the line between the header and the card. */
  isOpen?: boolean;
  showCommentId?: string;
  /** The like that the overflow menu applies to. */
  like?: { likeType: string; likeOn: object };
}

export type Shown =
  | { kind: 'title' | 'streaming' | 'empty' }
  | { kind: 'card'; type: string; subType?: string; record: object; deed?: Deed }
  | { kind: 'suggestion'; ask: Ask; suggestion: Suggestion; deed: Deed }
  | { kind: 'items'; items: BundledItem[] }
  | { kind: 'suggestions'; items: { source?: Suggestion }[] }
  | { kind: 'invite'; way: Finding }
  | { kind: 'people'; title: string; users: SuggestedUser[]; origin: string }
  | { kind: 'follow'; info: { users?: User[] }; origin: string };

export interface Row {
  key: string;
  entry: FeedEntry;
  shown: Shown;
}

const ORIGIN = 'Friends Feed';
const LIKED = ['list', 'item', 'post', 'discussion'];
const COMMENTED = ['list', 'item', 'post', 'reply'];
const FINDING: Record<string, Finding> = {
  contactFacebook: 'facebook',
  contactEmail: 'find-email',
  contactPhone: 'find-phone',
  contactContacts: 'contacts',
};

/** Sets both `owner` and `sourceUser`, because some records have only one of them. */
const withOwner = (record: ShownItem) => {
  const { sourceUser, owner } = record as { sourceUser?: User; owner?: User };
  return { ...record, sourceUser: sourceUser ?? owner, owner: owner ?? sourceUser };
};

function liked({ likeType = '', likeOn, sourceUser }: FeedLike): Shown | null {
  const type = likeType.toLowerCase();
  if (!LIKED.includes(type) || !hasRecord(likeOn) || !sourceUser) return null;
  const did = ` liked a ${type === 'item' ? 'review' : type}`;
  const deed = { by: sourceUser, did, isOpen: type !== 'list', like: { likeType, likeOn } };
  return { kind: 'card', type, record: withOwner(likeOn), deed };
}

function commentedOn(comment: FeedComment): Shown | null {
  const { commentType = '', commentedOnObject, commentSourceUser, club, _id } = comment;
  const isReply = commentType === 'reply';
  const parent = isReply ? (commentedOnObject as FeedComment | undefined) : undefined;
  const about = isReply ? parent?.commentedOnObject : commentedOnObject;
  // A reply belongs to a comment, which can be on any kind of record, such as a list. The card displays that record.
  const type = isReply ? (parent?.commentType ?? 'item') : commentType;
  if (!COMMENTED.includes(commentType) || !LIKED.includes(type) || !hasRecord(about) || !commentSourceUser) return null;
  const did = ` commented on a ${type === 'item' ? 'review' : type}`;
  const deed = { by: commentSourceUser, did, isOpen: type !== 'list', showCommentId: _id };
  return { kind: 'card', type, subType: club ? 'post' : undefined, record: withOwner(about), deed };
}

function suggested(suggestion: Suggestion): Shown | null {
  const { parentAsk, suggestedBy, itemInfo } = suggestion;
  if (!parentAsk || typeof parentAsk === 'string' || !suggestedBy || !itemInfo) return null;
  return {
    kind: 'suggestion',
    ask: parentAsk,
    suggestion,
    deed: {
      by: suggestedBy,
      did: ` suggested an item ${recordOf(parentAsk.club)?.isPrivate ? 'in a conversation' : 'for an ask'}`,
    },
  };
}

const people = (title: string, users: SuggestedUser[], origin: string): Shown | null =>
  users.length ? { kind: 'people', title, users, origin } : null;

/** Returns what the row displays, or null for unknown types and incomplete entries. */
function shownOf(entry: FeedEntry): Shown | null {
  const { type } = entry;
  if (type === 'feedTitle') return { kind: 'title' };
  if (type === 'setStreamingService') return { kind: 'streaming' };
  if (type === 'empty') return { kind: 'empty' };
  const way = Object.hasOwn(FINDING, type) && FINDING[type];
  if (way) return { kind: 'invite', way };
  if (!entry.source) return null;
  switch (entry.type) {
    case 'item':
    case 'post':
    case 'list':
    case 'ask':
    case 'discussion': {
      const { source: record, subType } = entry;
      return hasRecord(record) ? { kind: 'card', type: entry.type, subType, record } : null;
    }
    case 'bundle':
      if (!entry.source.length) return null;
      if (entry.subType === 'item') return { kind: 'items', items: entry.source.filter(Boolean) };
      return entry.subType === 'suggestion' ? { kind: 'suggestions', items: entry.source } : null;
    case 'like':
      return liked(entry.source);
    case 'comment':
      return commentedOn(entry.source);
    case 'suggestion':
      return suggested(entry.source);
    case 'featuredHost': {
      const hosts = entry.source.users.flatMap(({ user, clubName }) => (hasRecord(user) ? { ...user, clubName } : []));
      return people('Featured group hosts', hosts, ORIGIN);
    }
    case 'highlightedSimilarUser':
    case 'similarUsers':
    case 'similarUsersByItems': {
      const { source } = entry;
      const users = source.users.filter(hasRecord);
      const by = entry.type === 'similarUsersByItems' ? 'Items' : 'Genres';
      const origin = `${ORIGIN} | SimilarUsers - ${by}`;
      if (entry.type === 'highlightedSimilarUser') return people('People who share your interests', users, origin);
      return users.length ? { kind: 'follow', info: { ...source, users }, origin } : null;
    }
    default:
      return null;
  }
}

/** Converts a page of entries to rows. Skips invalid entries. */
export const prepareEntries = (entries: readonly (FeedEntry | null)[]): Row[] =>
  entries.flatMap((entry) => {
    if (!entry) return [];
    try {
      const shown = shownOf(entry);
      return shown
        ? {
            key: `${entry.type} ${entry._id ?? (entry.source as { _id?: string } | undefined)?._id ?? ''}`,
            entry,
            shown,
          }
        : [];
    } catch (error) {
      KVLogger.logError(error);
      return [];
    }
  });

/**
 * Returns the record and the person that the row is about. The feed removes the row if the user hides or mutes one of
 * them. For a bundle of several records, the returned `record` contains only their category, which users can also mute.
 */
export function contentOf({ shown }: Row): Content {
  if (shown.kind === 'card') return { record: shown.record, by: shown.deed?.by };
  if (shown.kind === 'suggestion') return { record: shown.ask, by: shown.deed.by };
  if (shown.kind === 'items') {
    const [first] = shown.items;
    const { categories, sourceUser } = (first && 'source' in first ? first.source : first) ?? {};
    return { record: { categories }, by: sourceUser };
  }
  if (shown.kind !== 'suggestions') return {};
  const { itemInfo, suggestedBy } = shown.items[0]?.source ?? {};
  return { record: { categories: itemInfo?.categories }, by: suggestedBy };
}

/** Returns the id of the person whose activity the row shows. */
export function actorOf(row: Row) {
  const { record, by } = contentOf(row);
  const { sourceUser, owner } = (record ?? {}) as { sourceUser?: User; owner?: User | string };
  return idOf(by ?? sourceUser ?? owner);
}
