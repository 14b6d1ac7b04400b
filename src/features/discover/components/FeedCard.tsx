import type { ReactNode } from 'react';
import type { ComposeEvent } from '@/core/events';
import type { ShownItem } from '@/core/ShownItem';
import type { Ask, Discussion, GroupPost, List, Suggestion } from '@/core/types';
import { AskCard } from '@/features/asks/components/AskCard';
import { DiscussionCard } from '@/features/groups/components/DiscussionCard';
import { PostCard } from '@/features/groups/components/PostCard';
import { ItemCard } from '@/features/items/components/views/ItemCard';
import { ListCard } from '@/features/lists/components/ListCard';

/** Props that the surrounding page sets. */
interface CardProps {
  origin?: string;
  /** Event that opens the page's comment field. */
  composeEventName?: ComposeEvent;
  /** Comment to highlight. */
  showCommentId?: string;
  feedStyleCard?: boolean;
  /** Hides the card's own menu, because another header is above it. */
  isEmbedded?: boolean;
  disableRecBy?: boolean;
  /** Treats the record as the user's own, as on their profile. */
  isPersonal?: boolean;
  /** For asks: shows this suggestion. */
  showSuggestion?: Suggestion;
}

type Draw = (record: object, props: CardProps) => ReactNode;

/** Cards by entry type, for profiles, group pages and feeds. */
const CARDS: Record<string, Draw> = {
  item: (item, { isEmbedded, ...props }) => (
    <ItemCard item={item as ShownItem} hideOverflow={isEmbedded} isEmbedded={isEmbedded} {...props} />
  ),
  list: (list, props) => <ListCard list={list as List} {...props} />,
  post: (post, props) => <PostCard post={post as GroupPost} hideOverflow={props.isEmbedded} {...props} />,
  discussion: (discussion, props) => <DiscussionCard discussion={discussion as Discussion} {...props} />,
  ask: (ask, props) => <AskCard ask={ask as Ask} hideUser={props.isEmbedded} {...props} />,
};

interface Props extends CardProps {
  type?: string;
  /** "post" for an item that was posted in a group. */
  subType?: string;
  record?: object | null;
}

/** Returns whether a record can be displayed. Without an id, no action on it would work. */
export const hasRecord = <Record,>(record: Record | null | undefined): record is Record =>
  !!(record as { _id?: unknown } | null | undefined)?._id;

/** The card of a post of any type. Renders nothing for unknown types. */
export function FeedCard({ type = '', subType, record, ...props }: Props) {
  const kind = type === 'item' && subType === 'post' ? 'post' : type;
  return record && Object.hasOwn(CARDS, kind) ? CARDS[kind]?.(record, props) : null;
}
