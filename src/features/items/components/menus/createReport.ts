import { FeedbackType } from '@/core/constants/feedback';
import { FeedbackReport } from '@/core/models/FeedbackReport';
import { reportedContent } from '@/core/reportedContent';
import type { Ask, Club, Discussion, Item, List, User } from '@/core/types';

export interface Content {
  item?: Item | null;
  list?: List | null;
  ask?: Ask | null;
  discussion?: Discussion | null;
  /** A post in a group, usually about an item. */
  post?: Post | null;
}

export interface Post {
  _id?: string;
  sourceUser?: string | User;
  itemInfo?: Item;
  club?: Club | string | null;
}

/** If a report contains content of several kinds, the first kind in this list applies. */
const KINDS = [
  ['item', FeedbackType.ITEM, 'reportedItem'],
  ['list', FeedbackType.LIST, 'reportedList'],
  ['ask', FeedbackType.ASK, 'reportedAsk'],
  ['discussion', FeedbackType.DISCUSSION, 'reportedDiscussion'],
  ['post', FeedbackType.POST, 'reportedPost'],
] as const;

export const hasContent = (content: Content) => KINDS.some(([name]) => content[name]);

/**
 * Creates the record for reporting, hiding or muting content. Returns undefined if the category or the author is
 * missing.
 */
export function createReport(
  reportedCategory?: string | null,
  user?: User | null,
  list?: List | null,
  item?: Item | null,
  ask?: Ask | null,
  discussion?: Discussion | null,
  post?: Post | null,
) {
  if (!reportedCategory || !user) return undefined;
  const content: Content = { list, item, ask, discussion, post };
  const kind = KINDS.find(([name]) => content[name]);
  if (!kind) return new FeedbackReport({ reportedCategory, user });
  const [name, reportType, idField] = kind;
  const record = content[name]!;
  const originalContent = reportedContent(record);
  return new FeedbackReport({ reportedCategory, user, reportType, [idField]: record._id, originalContent });
}
