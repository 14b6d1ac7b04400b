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

/** What a comment stands under: the list, or one of its items. */
function placeOf(list: List, id: string): { item?: Item } | undefined {
  if (id === list._id || idsIn(list.comments).includes(id)) return {};
  const item = list.items?.find((one) => one._id === id || idsIn(one.comments).includes(id));
  return item && { item };
}

/** The comment to which a link leads, once it is found in the list. */
export function useLinkedComment(list: List, isWhole: boolean, commentId?: string) {
  const [subject, setSubject] = useState<string>();
  const place = commentId && isWhole ? (placeOf(list, commentId) ?? (subject && placeOf(list, subject))) : undefined;
  const isLost = !!commentId && isWhole && !place && !subject;
  useEffect(() => {
    if (!isLost || !commentId) return undefined;
    let isOpen = true;
    // An answer is not named in the list: it stands under the comment that it answers.
    CommentService.getComment(commentId, (_error, comment) => {
      if (isOpen && comment) setSubject(subjectOf(comment));
    });
    return () => void (isOpen = false);
  }, [isLost, commentId]);
  return place ? { commentId, ...place } : undefined;
}
