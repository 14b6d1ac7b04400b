import { COMMENT_EVENTS } from '@/core/constants/domainEvents';
import type { InboxMessage } from '@/core/InboxMessage';
import type { Club, Comment } from '@/core/types';
import type { Doors } from './doors';
import type { Kind, RowSlots } from './RowSlots';
import { clubOf, inClub, quoted } from './words';

/** What a comment is on: a title, a list, an ask and so on, or another comment. */
interface Subject {
  title?: string;
  text?: string;
  comment?: string;
  commentType?: string;
  itemInfo?: { title?: string } | null;
  club?: string | Club | null;
  commentedOnObject?: Subject | null;
}

type OnSubject = Omit<Comment, 'commentedOnObject'> & {
  title?: string;
  name?: string;
  club?: string | Club | null;
  commentedOnObject?: Subject | null;
};

const row = (
  { sourceObject, additionalContent }: InboxMessage<OnSubject>,
  doors: Doors,
  slots: RowSlots,
): RowSlots => ({ ...slots, bubble: additionalContent, open: () => doors.comment(sourceObject as Comment) });

/** What people make of something that stands in the group's own feed. */
const IN_GROUPS = ['ask', 'list', 'discussion', 'suggestion', 'post'];

function liked({ commentType = '', commentedOnObject: subject }: OnSubject): RowSlots {
  const isReply = commentType === 'reply';
  const title = (isReply ? subject?.commentedOnObject : subject)?.title;
  const club = clubOf(subject?.club);
  const text = `liked your ${isReply ? 'reply' : 'comment'}`;
  if (!IN_GROUPS.includes(commentType)) return title ? { text: `${text} on`, title } : { text };
  if (title) return { text: `${text} on${quoted(title)}${inClub(club)}`, club };
  const on = { suggestion: '', ask: ' on an ask' }[commentType] ?? ` on a ${commentType}`;
  return { text: text + on + inClub(club), club };
}

/** Comments and answers, under whatever they stand. */
export const comments: Record<string, Kind> = {
  [COMMENT_EVENTS.CREATE](message: InboxMessage<OnSubject>, doors: Doors) {
    const { title, name, commentType = 'post', commentedOnObject: subject, ...comment } = message.sourceObject;
    const about = title || name || subject?.title || subject?.text || subject?.itemInfo?.title;
    const club = clubOf(comment.club) ?? clubOf(subject?.club);
    const end = about ? quoted(about) + inClub(club) : '';
    return row(message, doors, { text: `commented on your ${commentType}${end}`, club });
  },
  [COMMENT_EVENTS.LIKE_COMMENT]: (message: InboxMessage<OnSubject>, doors: Doors) =>
    row(message, doors, liked(message.sourceObject)),
  [COMMENT_EVENTS.REPLY_TO_COMMENT](message: InboxMessage<OnSubject>, doors: Doors) {
    const answered = message.sourceObject.commentedOnObject;
    const on = answered?.commentedOnObject;
    const title = on?.title ?? on?.itemInfo?.title ?? (answered?.commentType ? `a ${answered.commentType}` : undefined);
    return row(message, doors, { text: `replied to comment${quoted(answered?.comment)}${title ? ' on' : ''}`, title });
  },
};
