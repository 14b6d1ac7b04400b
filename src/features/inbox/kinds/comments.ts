import { COMMENT_EVENTS } from '@/core/constants/domainEvents';
import type { InboxThings, MessageOf } from '@/core/InboxMessage';
import type { Doors } from './doors';
import type { Kinds, RowSlots } from './RowSlots';
import { clubOf, inClub, quoted } from './words';

const row = (
  { sourceObject, additionalContent }: MessageOf<'comment.CREATE'>,
  doors: Doors,
  slots: RowSlots,
): RowSlots => ({ ...slots, bubble: additionalContent, open: () => doors.comment(sourceObject) });

/** Types of comments that may belong to a group. */
const IN_GROUPS = ['ask', 'list', 'discussion', 'suggestion', 'post'];

function liked({ commentType = '', commentedOnObject: subject }: InboxThings['comment']): RowSlots {
  const isReply = commentType === 'reply';
  const title = (isReply ? subject?.commentedOnObject : subject)?.title;
  const club = clubOf(subject?.club);
  const text = `liked your ${isReply ? 'reply' : 'comment'}`;
  if (!IN_GROUPS.includes(commentType)) return title ? { text: `${text} on`, title } : { text };
  if (title) return { text: `${text} on${quoted(title)}${inClub(club)}`, club };
  const on = { suggestion: '', ask: ' on an ask' }[commentType] ?? ` on a ${commentType}`;
  return { text: text + on + inClub(club), club };
}

export const comments: Kinds = {
  [COMMENT_EVENTS.CREATE](message, doors) {
    const { commentType = 'post', commentedOnObject: subject } = message.sourceObject;
    const about = subject?.title || subject?.text || subject?.itemInfo?.title;
    const club = clubOf(subject?.club);
    const end = about ? quoted(about) + inClub(club) : '';
    return row(message, doors, { text: `commented on your ${commentType}${end}`, club });
  },
  [COMMENT_EVENTS.LIKE_COMMENT]: (message, doors) => row(message, doors, liked(message.sourceObject)),
  [COMMENT_EVENTS.REPLY_TO_COMMENT](message, doors) {
    const answered = message.sourceObject.commentedOnObject;
    const on = answered?.commentedOnObject;
    const title = on?.title ?? on?.itemInfo?.title ?? (answered?.commentType ? `a ${answered.commentType}` : undefined);
    return row(message, doors, { text: `replied to comment${quoted(answered?.comment)}${title ? ' on' : ''}`, title });
  },
};
