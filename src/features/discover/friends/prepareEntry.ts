import { KVLogger } from '@/core/KVLogger';
import type { ShownItem } from '@/core/ShownItem';
import type { Ask, Club, Comment, FeedEntry, Suggestion, User } from '@/core/types';
import type { Content } from '@/records/isHidden';
import type { SuggestedUser } from '../components/bands/UserBandCard';
import type { BundledItem } from '../components/bundles/BundledItemsCard';
import { hasRecord } from '../components/FeedCard';
import type { Finding } from './InviteFriendsCard';

/** Something that a friend did with a thing that stands below. */
interface Deed {
  by: User;
  /** Begins with a blank. */
  did: string;
  /** The thing has no header of its own above which a line would stand. */
  isOpen?: boolean;
  showCommentId?: string;
  /** Behind "…". */
  like?: { likeType: string; likeOn: object };
}

/** What a row of the feed draws. */
export type Shown =
  | { kind: 'title' | 'streaming' | 'empty' }
  | { kind: 'card'; type: string; subType?: string; record: object; deed?: Deed }
  | { kind: 'suggestion'; ask: Ask; suggestion: Suggestion; deed: Deed }
  | { kind: 'items'; items: BundledItem[] }
  | { kind: 'suggestions'; items: { source?: Suggestion }[] }
  | { kind: 'invite'; way: Finding }
  | { kind: 'people'; title: string; users: SuggestedUser[]; origin: string }
  | { kind: 'follow'; info: { users?: User[] }; origin: string };

/** A row: what came from the service, and what of it is drawn. */
export interface Row {
  key: string;
  entry: FeedEntry;
  shown: Shown;
}

const ORIGIN = 'Friends Feed';
const CARDS = ['item', 'post', 'list', 'ask', 'discussion'];
const LIKED = ['list', 'item', 'post', 'discussion'];
const COMMENTED = ['list', 'item', 'post', 'reply'];
const FINDING: Record<string, Finding> = {
  contactFacebook: 'facebook',
  contactEmail: 'find-email',
  contactPhone: 'find-phone',
  contactContacts: 'contacts',
};

/** Of the two, some records name only one: who has it, and who brought it here. */
const withOwner = (record: ShownItem) => {
  const { sourceUser, owner } = record as { sourceUser?: User; owner?: User };
  return { ...record, sourceUser: sourceUser ?? owner, owner: owner ?? sourceUser };
};

type Like = { likeType?: string; likeOn?: ShownItem; sourceUser?: User };
type Said = Comment & { commentType?: string; commentedOnObject?: ShownItem; commentSourceUser?: User; club?: Club };
type People = { users?: (SuggestedUser & { user?: User })[] };

function liked({ likeType = '', likeOn, sourceUser }: Like): Shown | null {
  const type = likeType.toLowerCase();
  if (!LIKED.includes(type) || !hasRecord(likeOn) || !sourceUser) return null;
  const did = ` liked a ${type === 'item' ? 'review' : type}`;
  const deed = { by: sourceUser, did, isOpen: type !== 'list', like: { likeType, likeOn } };
  return { kind: 'card', type, record: withOwner(likeOn), deed };
}

function said(comment: Said): Shown | null {
  const { commentType = '', commentedOnObject, commentSourceUser, club, _id } = comment;
  const isReply = commentType === 'reply';
  const about = isReply ? (commentedOnObject as Said | undefined)?.commentedOnObject : commentedOnObject;
  if (!COMMENTED.includes(commentType) || !hasRecord(about) || !commentSourceUser) return null;
  const type = isReply ? 'item' : commentType;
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
    deed: { by: suggestedBy, did: ' suggested an item for an ask' },
  };
}

const people = (title: string, users: SuggestedUser[], origin: string): Shown | null =>
  users.length ? { kind: 'people', title, users, origin } : null;

/** What an entry shows. Nothing where something is missing, and for kinds that nobody knows. */
function shownOf({ type = '', subType, source }: FeedEntry): Shown | null {
  if (type === 'feedTitle') return { kind: 'title' };
  if (type === 'setStreamingService') return { kind: 'streaming' };
  if (type === 'empty') return { kind: 'empty' };
  const way = Object.hasOwn(FINDING, type) && FINDING[type];
  if (way) return { kind: 'invite', way };
  if (!source) return null;
  if (CARDS.includes(type))
    return hasRecord(source) ? { kind: 'card', type, subType: subType as string | undefined, record: source } : null;
  if (type === 'bundle' && Array.isArray(source) && source.length) {
    if (subType === 'item')
      return { kind: 'items', items: source.filter(Boolean).map((item) => (item.source ? item : { source: item })) };
    return subType === 'suggestion' ? { kind: 'suggestions', items: source } : null;
  }
  if (type === 'like') return liked(source as Like);
  if (type === 'comment') return said(source as Said);
  if (type === 'suggestion') return suggested(source as Suggestion);

  const users = ((source as People).users ?? []).filter((one) => hasRecord(one?.user ?? one));
  if (type === 'highlightedSimilarUser')
    return people('People who share your interests', users, `${ORIGIN} | SimilarUsers - Genres`);
  if (type === 'featuredHost') {
    const hosts = users.flatMap(({ user, clubName }) => (user ? { ...user, clubName } : []));
    return people('Featured group hosts', hosts, ORIGIN);
  }
  if (type === 'similarUsers' || type === 'similarUsersByItems') {
    const by = type === 'similarUsers' ? 'Genres' : 'Items';
    return users.length
      ? { kind: 'follow', info: { ...source, users }, origin: `${ORIGIN} | SimilarUsers - ${by}` }
      : null;
  }
  return null;
}

/** The rows of a page. An entry that makes no sense is left out, and the others stay. */
export const prepareEntries = (entries: readonly (FeedEntry | null)[]): Row[] =>
  entries.flatMap((entry) => {
    if (!entry) return [];
    try {
      const shown = shownOf(entry);
      return shown ? { key: `${entry.type} ${entry._id ?? entry.source?._id ?? ''}`, entry, shown } : [];
    } catch (error) {
      KVLogger.logError(error);
      return [];
    }
  });

/** What a row is about, and whose it is. Several things together are hidden only with whoever brought them. */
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
