import { COMMENT_EVENTS } from '@/core/constants/domainEvents';
import type { CommentSubject, InboxThings, MessageOf } from '@/core/InboxMessage';
import type { Kinds, RowSlots } from './RowSlots';
import type { Targets } from './targets';
import { clubOf, inClub, nounOf, quoted } from './words';

const row = (
  { sourceObject, additionalContent }: MessageOf<'comment.CREATE'>,
  targets: Targets,
  slots: RowSlots,
): RowSlots => ({ ...slots, bubble: additionalContent, open: () => targets.comment(sourceObject) });

const typeOf = (type: string, subject?: CommentSubject | null) => (type === 'ask' ? nounOf(subject) : type);
const withArticle = (type: string) => `${type === 'ask' ? 'an' : 'a'} ${type}`;

/**
 * Comments on these types of records can belong to a group. If they do, the message about a like also names the group.
 */
const IN_GROUPS = ['ask', 'list', 'discussion', 'suggestion', 'post'];

function liked({ commentType = '', commentedOnObject: subject }: InboxThings['comment']): RowSlots {
  const isReply = commentType === 'reply';
  const title = (isReply ? subject?.commentedOnObject : subject)?.title;
  const club = clubOf(subject?.club);
  const text = `liked your ${isReply ? 'reply' : 'comment'}`;
  if (!IN_GROUPS.includes(commentType)) return title ? { text: `${text} on`, title } : { text };
  if (title) return { text: `${text} on${quoted(title)}${inClub(club)}`, club };
  const on = commentType === 'suggestion' ? '' : ` on ${withArticle(typeOf(commentType, subject))}`;
  return { text: text + on + inClub(club), club };
}

export const comments: Kinds = {
  [COMMENT_EVENTS.CREATE](message, targets) {
    const { commentType = 'post', commentedOnObject: subject } = message.sourceObject;
    const about = subject?.title || subject?.text || subject?.itemInfo?.title;
    const club = clubOf(subject?.club);
    // Conversations in private groups have no title, so name the group.
    const end = quoted(about) + (about || club?.isPrivate ? inClub(club) : '');
    return row(message, targets, { text: `commented on your ${typeOf(commentType, subject)}${end}`, club });
  },
  [COMMENT_EVENTS.LIKE_COMMENT]: (message, targets) => row(message, targets, liked(message.sourceObject)),
  [COMMENT_EVENTS.REPLY_TO_COMMENT](message, targets) {
    const answered = message.sourceObject.commentedOnObject;
    const on = answered?.commentedOnObject;
    const title =
      on?.title ?? on?.itemInfo?.title ?? (answered?.commentType && withArticle(typeOf(answered.commentType, on)));
    return row(message, targets, {
      text: `replied to comment${quoted(answered?.comment)}${title ? ' on' : ''}`,
      title,
    });
  },
};
