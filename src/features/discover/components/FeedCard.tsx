import type { ReactNode } from 'react';
import type { ComposeEvent } from '@/core/events';
import type { ShownItem } from '@/core/ShownItem';
import type { Ask, Discussion, GroupPost, List, Suggestion } from '@/core/types';
import { AskCard } from '@/features/asks/components/AskCard';
import { DiscussionCard } from '@/features/groups/components/DiscussionCard';
import { PostCard } from '@/features/groups/components/PostCard';
import { ItemCard } from '@/features/items/components/views/ItemCard';
import { ListCard } from '@/features/lists/components/ListCard';

/** What the page around a card tells it. */
interface CardProps {
  origin?: string;
  /** The event that opens the composer of the page. */
  composeEventName?: ComposeEvent;
  /** The comment that was looked for. */
  showCommentId?: string;
  feedStyleCard?: boolean;
  /** Another header says who did something with it. */
  isEmbedded?: boolean;
  disableRecBy?: boolean;
  /** The post is the person's own whose page this is, and has its owner's menu. */
  isPersonal?: boolean;
  /** Of an ask: shows this answer. */
  showSuggestion?: Suggestion;
}

type Draw = (record: object, props: CardProps) => ReactNode;

/** By the kind of an entry, the card that shows its record: on profiles, on the pages of groups and in feeds. */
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
  /** "post": somebody wrote it into a group. */
  subType?: string;
  record?: object | null;
}

/** Whether there is something to draw a card of: without its id nothing can be done with it. */
export const hasRecord = <Record,>(record: Record | null | undefined): record is Record =>
  !!(record as { _id?: unknown } | null | undefined)?._id;

/** The card of anything that people post. A kind that nobody knows takes no room. */
export function FeedCard({ type = '', subType, record, ...props }: Props) {
  const kind = type === 'item' && subType === 'post' ? 'post' : type;
  return record && Object.hasOwn(CARDS, kind) ? CARDS[kind]?.(record, props) : null;
}
