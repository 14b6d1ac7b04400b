import type { Item, Suggestion } from '@/core/types';
import { event, members } from '../event';
import type { TrackedItem } from '../groups/itemProps';
import type { TrackedList } from '../groups/listProps';
import type { TrackingOrigin } from '../groups/originProps';
import type { TrackedAsk, TrackedDiscussion } from '../groups/postProps';
import { cameFrom, fields, itemAlone, itemOf, origin, type From } from '../parts';
import { askEvents } from './asks';
import { discussionEvents } from './discussions';
import { itemEvents } from './items';
import { listEvents } from './lists';

/** A row of a feed. Its type determines which field holds the record. */
interface FeedRow {
  type?: string;
  subType?: string;
  entry?: unknown;
  /** The record, in rows without `entry`. A comment or like contains the record that it belongs to. */
  source?: { commentType?: string; commentedOnObject?: unknown; likeType?: string; likeOn?: unknown } | null;
  index?: number;
}

interface Row extends From {
  item: object;
  type?: string;
  /** The ads in the feed, by row index. */
  pixelRefs?: Record<number, { onAdViewed(): void } | null | undefined> | null;
}

const kind = fields({ type: 'type' });
const bundleUnchanged = fields({ bundle: 'bundle', origin: 'origin' });
const titled = fields({ Title: 'title', Category: 'category' });

const ofItem = (name: string) => event(name, itemAlone, kind);
const viewedCommentCard = ofItem('Viewed Comment Card');
const viewedLikedCard = ofItem('Viewed Liked Card');
const viewedSimilarUsersCard = ofItem('Viewed Similar Users Card');
const viewedSuggestionCard = ofItem('Viewed Suggestion Card');
const viewedBundledSuggestionCard = event('Viewed Bundled Suggestion Card', bundleUnchanged);
const viewedBundledItemsCard = event('Viewed Bundled Items Card', bundleUnchanged);

const recordOf = <Record>({ entry, source }: FeedRow) => (entry ?? source) as Record;

const ROWS: Record<string, (row: FeedRow, origin: TrackingOrigin) => void> = {
  item: (row, origin) => itemEvents.viewedItemCard({ item: recordOf<TrackedItem>(row), origin, viewType: 'List' }),
  list: (row, origin) => listEvents.viewedListCard({ list: recordOf<TrackedList>(row), origin }),
  // Some feeds contain the ask itself, not wrapped in a row.
  ask: (row, origin) =>
    askEvents.viewedAskCard({ ask: recordOf<TrackedAsk | undefined>(row) ?? (row as TrackedAsk), origin }),
  bundle({ subType, source: bundle }, origin) {
    if (subType === 'item') viewedBundledItemsCard({ bundle, origin });
    if (subType === 'suggestion') viewedBundledSuggestionCard({ bundle, origin });
  },
  comment: ({ source }, origin) =>
    viewedCommentCard({ type: source?.commentType, item: source?.commentedOnObject as TrackedItem, origin }),
  discussion(row, origin) {
    const discussion = recordOf<(TrackedDiscussion & { category?: string }) | undefined>(row);
    if (discussion) discussionEvents.viewedDiscussionCard({ discussion, origin, Category: discussion.category });
  },
  like: ({ source }, origin) =>
    viewedLikedCard({ type: source?.likeType, item: source?.likeOn as TrackedItem, origin }),
  similarUsers: ({ type, source }, origin) => viewedSimilarUsersCard({ type, item: source as TrackedItem, origin }),
  suggestion({ type, source }, origin) {
    const suggestion = source as Suggestion | undefined;
    viewedSuggestionCard({ type, item: suggestion?.itemInfo ? itemOf(suggestion) : (source as TrackedItem), origin });
  },
};

export const feedEvents = members({
  /** Reports that a row of a feed has become visible. Ads count their own views. */
  viewedCardType({ item, type = '', origin, pixelRefs }: Row) {
    const row = item as FeedRow;
    if (type === 'pixelAdView' || type === 'pixelAdLeadView') pixelRefs?.[row.index ?? -1]?.onAdViewed();
    else if (Object.hasOwn(ROWS, type)) ROWS[type]?.(row, origin);
  },
  viewedCommentCard,
  viewedLikedCard,
  viewedSimilarUsersCard,
  viewedSuggestionCard,
  viewedBundledSuggestionCard,
  viewedBundledItemsCard,

  viewedBundledItemsView: event(
    'Visited Bundled Items',
    origin,
    titled,
    cameFrom,
    { 'Is Bundle': true },
    ({ bundle }: { bundle: Item[] }) => ({
      'Bundled Items': bundle.map(({ thirdPartyId, _id }) => thirdPartyId || _id),
    }),
  ),
  sharedBundle: event('Shared Bundled Items', origin, titled, { 'Is Bundle': true }),
});
