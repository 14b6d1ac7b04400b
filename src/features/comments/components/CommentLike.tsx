import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { CommentService } from '@/api/CommentService';
import type { Comment } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { subjectOf, threads } from '@/records/comments/threads';
import { likeChange } from '@/records/likes';
import { comments } from '@/records/tables';
import { type HeartLook, LikeHeart } from '@/ui/kit/LikeHeart';
import { likePost } from '../likePost';

interface Props extends HeartLook {
  /** If `commentId` is set, the comment with that id is used, and fetched if necessary. */
  comment: Partial<Comment> & { commentId?: string };
  origin?: string;
}

export const CommentLike = observer(function CommentLike({ comment, origin, ...look }: Props) {
  const { commentStore } = useStores();
  const _id = comment.commentId ?? comment._id;
  const known = comments.get(_id);
  const isMissing = !!comment.commentId && !known;
  useEffect(() => {
    if (isMissing && _id) commentStore.updateAndSetComment(_id);
  }, [isMissing, _id, commentStore]);
  if (!_id || isMissing) return null;

  const shown = comments.of({ ...comment, _id });
  const toggle = (likesNow: boolean) =>
    threads.change(
      shown,
      likeChange(likesNow, (callback) => CommentService[likesNow ? 'like' : 'unlike'](_id, callback)),
      (error, liked) => {
        // Liking a review also likes the item that it is about. If the review is part of a group post, the post isn't
        // liked.
        const on = liked?.isInsight && liked.commentType !== 'post' ? subjectOf(liked) : undefined;
        if (!error && on) likePost({ _id: on }, likesNow, origin);
      },
    );
  return <LikeHeart {...look} record={shown} onToggle={toggle} />;
});
