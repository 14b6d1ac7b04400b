import { copyPresent } from '@/core/models/copyPresent';
import type { Comment } from '@/core/types';
import { session } from '@/session/session';

interface CommentSource {
  comment?: string;
  /** The people who are named in the text. */
  mentions?: string[];
  numOfLikes?: number;
  imageURLs?: string[];
  replies?: Comment[];
  parent?: string;
  attachment?: object;
  isInsight?: boolean;
}

/** A comment, reply or tip as the app sends it to the server. */
export class KVComment implements CommentSource {
  comment?: string;
  mentions?: string[];
  numOfLikes?: number;
  imageURLs?: string[];
  replies?: Comment[];
  parent?: string;
  attachment?: object;
  isInsight?: boolean;
  /** The club in which a tip is written. */
  club?: string | object;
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
