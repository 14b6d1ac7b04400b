import { idFor } from '../data/ids';
import type { Commented, CommentRecord } from '../data/types';
import type { World } from '../data/World';
import { titleIn, titleOf } from '../records/titles';
import { tell } from './inbox';
import { userId } from './people';
import { readTable, type Row } from './readTable';
import { hoursAgo } from './time';

const TIPPED_ITEM_INDEX = 2;

/**
 * Finds the post that a sample comment is about. For example, "ann: Rainy Sunday films" is the post by Ann that starts
 * with "Rainy Sunday films".
 */
function target(
  world: World,
  { kind, about = '' }: Row,
): { _id: string; type: Commented; owner: string; listId?: string } {
  const [handle = '', ...rest] = about.split(': ');
  const owner = userId(handle);
  const words = rest.join(': ');
  const begins = (text: unknown) => String(text).startsWith(words);
  const list = world.lists.first((one) => one.owner === owner && begins(one.title));
  // A tip is the owner's comment on a title in their list.
  if (kind === 'tip' && list)
    return { _id: list.items[TIPPED_ITEM_INDEX] ?? '', type: 'listTip', owner, listId: list._id };
  const found = {
    list,
    review: world.items.first(
      (item) => item.userId === owner && Boolean(item.latestInsight) && begins(titleOf(item).title),
    ),
    ask: world.asks.first((ask) => ask.owner === owner && begins(ask.askText)),
    discussion: world.discussions.first((one) => one.owner === owner && begins(one.text)),
    answer: world.comments.first((one) => one.author === owner && begins(one.comment)),
    suggestion: world.suggestions.first((one) => one.suggestedBy === owner && begins(titleIn(world, one.item)?.title)),
    post: world.posts.first((post) => post.owner === owner && begins(titleIn(world, post.item)?.title)),
  }[kind ?? ''];
  if (!found) throw new Error(`The seed has no ${kind} "${about}"`);
  // A comment on a review is stored as a reply to the review, not as a comment on the item.
  return kind === 'review'
    ? { _id: world.items.get(found._id)?.latestInsight?.commentId ?? '', type: 'reply', owner }
    : { _id: found._id, type: kind === 'answer' ? 'reply' : (kind as Commented), owner };
}

export function seedConversations(world: World) {
  for (const row of readTable('comments')) {
    const { handle = '', text = '' } = row;
    const on = target(world, row);
    const date = hoursAgo(Number(row.hours));
    const comment: CommentRecord = {
      _id: idFor('comment', handle, text),
      comment: text,
      commentType: on.type,
      on: on._id,
      author: userId(handle),
      createDate: date,
      lastUpdateDate: date,
      archived: false,
      isInsight: false,
      likes: [],
      mentions: [],
      imageURLs: [],
      ...(on.listId && { listId: on.listId }),
    };
    world.comments.add(comment);
    const action = on.type === 'reply' ? 'comment.REPLY' : 'comment.CREATE';
    tell(
      world,
      { from: comment.author, to: on.owner, action, about: `comment/${comment._id}`, additionalContent: text },
      Number(row.hours),
    );
  }
}
