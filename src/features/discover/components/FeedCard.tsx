import type { ReactNode } from 'react';
import type { ComposeEvent } from '@/core/events';
import type { ShownItem } from '@/core/ShownItem';
import type { Ask, Discussion, GroupPost, List, Suggestion } from '@/core/types';
import { AskCard } from '@/features/asks/components/AskCard';
import { DiscussionCard } from '@/features/groups/components/DiscussionCard';
import { PostCard } from '@/features/groups/components/PostCard';
import { ItemCard } from '@/features/items/components/views/ItemCard';
import { ListCard } from '@/features/lists/components/ListCard';

interface CardProps {
  origin?: string;
  composeEventName?: ComposeEvent;
  /** Id of a comment to show and highlight. */
  showCommentId?: string;
  feedStyleCard?: boolean;
  /**
   * Whether the card is displayed below another header. If so, items and the user's own group posts have no menu, and
   * asks don't show their author.
   */
  isEmbedded?: boolean;
  disableRecBy?: boolean;
  /** Leaves "Hide" and "Mute" out of the menu. Used on profiles, for example. */
  isPersonal?: boolean;
  /** For an ask: the suggestion to display. */
  showSuggestion?: Suggestion;
}

type Draw = (record: object, props: CardProps) => ReactNode;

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

export function FeedCard({ type = '', subType, record, ...props }: Props) {
  const kind = type === 'item' && subType === 'post' ? 'post' : type;
  return record && Object.hasOwn(CARDS, kind) ? CARDS[kind]?.(record, props) : null;
}
