import { copyPresent } from '@/core/models/copyPresent';
import type { Comment } from '@/core/types';
import { session } from '@/session/session';

interface CommentSource {
  comment?: string;
  /** Ids of the mentioned users. */
  mentions?: string[];
  numOfLikes?: number;
  imageURLs?: string[];
  replies?: Comment[];
  parent?: string;
  attachment?: object;
  isInsight?: boolean;
}

/** Request body for a comment, a reply or, with `isInsight`, a review. */
export class KVComment implements CommentSource {
  comment?: string;
  mentions?: string[];
  numOfLikes?: number;
  imageURLs?: string[];
  replies?: Comment[];
  parent?: string;
  attachment?: object;
  isInsight?: boolean;
  /** The group that the review is posted in. */
  club?: string | object;
  /** The list that contains the item being commented on. */
  listId?: string;
  /** The reply that the user is responding to. Replies aren't nested, so the new one gets the same parent. */
  answeredReply?: string;
  commentSourceUser: string;

  constructor(source?: CommentSource | null) {
    Object.assign(
      this,
      copyPresent(source, [
        'comment',
        'mentions',
        'numOfLikes',
        'imageURLs',
        'replies',
        'parent',
        'attachment',
        'isInsight',
      ]),
    );
    this.commentSourceUser = session.userId;
  }
}
