import { addToPeopleList } from '@/core/analytics';
import { HashtagHelper } from '@/core/HashtagHelper';
import type { Comment, Discussion } from '@/core/types';
import { event, inSequence, members } from '../event';
import { clubProps } from '../groups/groupProps';
import { itemProps, type TrackedItem } from '../groups/itemProps';
import { listProps, type TrackedList } from '../groups/listProps';
import type { TrackingOrigin } from '../groups/originProps';
import {
  askProps,
  commentProps,
  discussionProps,
  postProps,
  type TrackedAsk,
  type TrackedPost,
} from '../groups/postProps';
import { fields, origin, others, user, type From } from '../parts';
import { facebookEvents } from './facebook';
import { marketingEvents } from './marketing';

/** The subject of a comment: the first of these fields that is set. */
interface Subject extends From {
  ask?: TrackedAsk | null;
  list?: TrackedList | null;
  item?: TrackedItem | null;
  discussion?: Discussion | null;
  post?: TrackedPost | null;
}

interface Written extends Subject {
  comment: Pick<Comment, 'comment' | 'mentions' | 'imageURLs'>;
  /** The kind of subject as the screen names it, such as "Item", "List" or "Reply". */
  type?: string;
  isEdit?: boolean;
  isReply?: boolean;
}

function subject({ ask, list, item, discussion, post, origin }: Subject) {
  if (ask) return { ...askProps(ask, origin), ...clubProps(ask.club) };
  if (list) return listProps(list, origin);
  if (item) return itemProps(item, origin, true);
  return discussion ? discussionProps(discussion) : post && postProps(post, origin);
}

function kind({ type, isReply, ask, list, item }: Written) {
  if (!isReply || type !== 'Reply') return type;
  return (ask && 'Ask') || (list && 'List') || (item && 'Item') || type;
}

const has = (list?: unknown[]) => list && list.length > 0;

const written = (about: Written) => ({
  Type: kind(about),
  'New Comment': !about.isEdit,
  'Hashtag Included': about.comment.comment
    ? has(HashtagHelper.parseTextForTagTracking(about.comment.comment))
    : undefined,
  'Mention Included': has(about.comment.mentions),
  'Photo Included': has(about.comment.imageURLs),
  'Is Reply': !!about.isReply,
});

interface Liked extends From {
  comment: Pick<Comment, 'commentType'>;
  /** The subject of the comment. */
  source?: object | null;
}

function commentedOn({ comment, source, origin }: Liked) {
  if (comment.commentType === 'ask') return askProps(source as TrackedAsk, origin);
  if (comment.commentType === 'list') return listProps(source as TrackedList, origin);
  if (comment.commentType === 'post') return postProps(source as TrackedPost, origin);
  return comment.commentType === 'discussion' && discussionProps(source as Discussion);
}

const createdHashtag = event('Hashtag created', origin, fields({ Query: 'name' }));

export const commentEvents = members({
  commentTracker: inSequence(event('Commented', origin, user, subject, written), (about: From) =>
    facebookEvents._fbTrackItemInteraction('Comment', about.origin),
  ),
  likedComment: event(
    'Liked A Comment',
    origin,
    commentedOn,
    ({ comment }: Liked) => ({ Type: comment.commentType }),
    others('origin', 'comment', 'source'),
  ),
  unlikedComment: event(
    'Unliked A Comment',
    ({ comment }: { comment?: Comment | null }) => commentProps(comment),
    origin,
  ),

  createdHashtag,
  parseTextAndTrackTagCreation(text: string | string[] | null | undefined, origin?: TrackingOrigin) {
    const tags = typeof text === 'string' ? HashtagHelper.parseTextForTagTracking(text) : (text ?? []);
    for (const name of tags) createdHashtag({ name, origin });
  },
  followedHashtag: inSequence(
    ({ name }: { name: string }) => addToPeopleList('followedHashtags', name),
    event('Hashtag followed', origin, fields({ Name: 'name' })),
    ({ name }: { name: string }) => marketingEvents._lpTrackFollowedHashtag(name),
  ),
});
