import { useEffect, useState } from 'react';
import { CommentService } from '@/api/CommentService';
import type { Comment, Item, List } from '@/core/types';
import { subjectOf } from '@/records/comments/threads';

const idsIn = (comments: unknown): string[] =>
  Array.isArray(comments)
    ? comments.flatMap((one: Comment | string) =>
        typeof one === 'string' ? one : [one._id, ...idsIn(one.replies)].map(String),
      )
    : [];

/**
 * Returns `{ item }` for a comment on an item, `{}` for a comment on the list itself, or undefined if the comment isn't
 * found. `id` may also be the id of the item or the list.
 */
function findPlace(list: List, id: string): { item?: Item } | undefined {
  if (id === list._id || idsIn(list.comments).includes(id)) return {};
  const item = list.items?.find((one) => one._id === id || idsIn(one.comments).includes(id));
  return item && { item };
}

/**
 * Returns the linked comment's id, and the item that the comment is on, if any. Returns undefined until the comment is
 * found in the list.
 */
export function useLinkedComment(list: List, isWhole: boolean, commentId?: string) {
  const [subject, setSubject] = useState<string>();
  const place =
    commentId && isWhole ? (findPlace(list, commentId) ?? (subject && findPlace(list, subject))) : undefined;
  const isLost = !!commentId && isWhole && !place && !subject;
  useEffect(() => {
    if (!isLost || !commentId) return undefined;
    let isOpen = true;
    // The list's record may lack replies. Load the comment to find out what it replies to.
    CommentService.getComment(commentId, (_error, comment) => {
      if (isOpen && comment) setSubject(subjectOf(comment));
    });
    return () => void (isOpen = false);
  }, [isLost, commentId]);
  return place ? { commentId, ...place } : undefined;
}
