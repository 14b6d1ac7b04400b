import { commentEvents } from '@/analytics/events/comments';
import { CommentService } from '@/api/CommentService';
import { KVLogger } from '@/core/KVLogger';
import { nameOf } from '@/core/nameOf';
import type { Comment, Item } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { KVComment } from '@/records/comments/KVComment';
import { session } from '@/session/session';

interface Tip {
  /** The user's own record of the item. */
  item: Item;
  text: string;
  /** The ids of the people whom it names. */
  mentions: string[];
  club?: string;
  origin: string;
  onPosted(comment: Comment): void;
}

/** Posts what the user has written about an item. The screen has gone by then, so a failure offers to send it again. */
export function postComment(tip: Tip) {
  const { item, text, mentions, club, origin, onPosted } = tip;
  const { itemStore } = globalRootStore;
  const body = new KVComment({ comment: text, mentions: mentions as unknown as object[] });
  if (club) body.club = club;
  const sameSession = session.watch();
  CommentService.comment(item._id!, body, (error, comment) => {
    if (!sameSession()) return;
    if (error || !comment) {
      const message = `There was an error posting your comment on ${nameOf(item)}. Please try again.`;
      return KVLogger.errorAlert('Oops!', message, () => postComment(tip));
    }
    if (comment.isInsight) itemStore.addTipToItemIfCurrent(item, comment);
    commentEvents.commentTracker({ type: 'Item', comment, item: item as object, origin });
    onPosted(comment);
  });
}
