import { items } from '@/analytics/tracking/items';
import { reactions } from '@/analytics/tracking/reactions';
import { CommentService } from '@/api/CommentService';
import { ItemService } from '@/api/ItemService';
import { UserService } from '@/api/UserService';
import type { Comment, Done, Item } from '@/core/types';
import { oneByOne } from '@/session/oneByOne';
import { session } from '@/session/session';
import type { CommentStore } from '../CommentStore';

const FEEDS = ['Feed', 'Profile-Feed'];
const inOrder = oneByOne();

/** Liking a review likes what is reviewed, too. */
function likeReviewed({ commentedOnObject: on }: Comment, likesNow: boolean, origin?: string) {
  const id = typeof on === 'string' ? on : on?._id;
  if (!id) return;
  const answer = (error: unknown, item?: Item | null) => {
    if (error || !item) return;
    const report = { item, origin, addTipContext: FEEDS.includes(origin ?? '') };
    if (!likesNow) return reactions.unlikedItem(report);
    items.likedItem(report);
    UserService.logInfluence(item);
  };
  if (likesNow) ItemService.like(id, answer);
  else ItemService.unlike(id, answer);
}

/** Likes a comment or takes that back: at once on the screen, and again if the server refuses. */
export function toggleLike(store: CommentStore, comment: Comment, origin?: string) {
  const { _id } = comment;
  const show = (isLiked: boolean) => {
    const others = (store.getComment(comment).likes ?? []).filter((id) => id !== session.userId);
    store.updateAndSetComment({ _id, likes: isLiked ? [...others, session.userId] : others });
  };
  const likesNow = !store.getComment(comment).likes?.includes(session.userId);
  show(likesNow);
  inOrder(_id, (done) => {
    const sameSession = session.watch();
    const answer: Done<Comment> = (error, liked) => {
      done();
      if (!sameSession()) return;
      if (error) show(!likesNow);
      else if (liked?.isInsight) likeReviewed(liked, likesNow, origin);
    };
    if (likesNow) CommentService.like(_id, answer);
    else CommentService.unlike(_id, answer);
  });
}
