import { idFor, pick } from '../data/ids';
import type { Commented, CommentRecord } from '../data/types';
import type { World } from '../data/World';
import { itemView } from '../records/items';
import { notify } from '../records/messages';
import { userId } from './people';
import { readTable, type Row } from './readTable';
import { hoursAgo } from './time';

/** Finds what "ann: Rainy Sunday films" means: the person's post whose words begin so. */
function target(world: World, { kind, about = '' }: Row): { _id: string; type: Commented; owner: string } {
  const [handle = '', ...rest] = about.split(': ');
  const owner = userId(handle);
  const words = rest.join(': ');
  const begins = (text: unknown) => String(text).startsWith(words);
  const found = {
    review: world.items.first(
      (item) => item.userId === owner && Boolean(item.latestInsight) && begins(itemView(item).title),
    ),
    list: world.lists.first((list) => list.owner === owner && begins(list.title)),
    ask: world.asks.first((ask) => ask.owner === owner && begins(ask.askText)),
    discussion: world.discussions.first((one) => one.owner === owner && begins(one.text)),
  }[kind ?? ''];
  if (!found) throw new Error(`The seed has no ${kind} "${about}"`);
  // People answer a review, not the item: their words stand under it.
  return kind === 'review'
    ? { _id: world.items.get(found._id)?.latestInsight?.commentId ?? '', type: 'reply', owner }
    : { _id: found._id, type: kind as Commented, owner };
}

/** Comments under posts, and what ann finds in her inbox. */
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
    };
    world.comments.add(comment);
    const action = on.type === 'reply' ? 'comment.REPLY' : 'comment.CREATE';
    tell(
      world,
      { from: comment.author, to: on.owner, action, about: `comment/${comment._id}`, additionalContent: text },
      Number(row.hours),
    );
  }
  seedInbox(world);
}

type News = Parameters<typeof notify>[1];

/** Like `notify`, but some hours ago and with an id that stays the same. */
function tell(world: World, news: News, hours: number) {
  const count = world.messages.size;
  notify(world, news);
  const message = [...world.messages.values()][count];
  if (!message) return;
  world.messages.delete(message._id);
  const date = hoursAgo(hours);
  world.messages.add({
    ...message,
    _id: idFor('message', news.action, news.from, JSON.stringify(news.about)),
    createDate: date,
    lastUpdateDate: date,
    unread: hours < 24,
  });
}

function seedInbox(world: World) {
  const ann = userId('ann');
  const user = world.users.get(ann);
  user?.followers
    .slice(0, 5)
    .forEach((from, at) =>
      tell(world, { from, to: ann, action: 'user.FOLLOW_USER', about: `user/${from}` }, 50 + at * 30),
    );
  for (const list of world.lists.where((one) => one.owner === ann)) {
    list.likes
      .slice(0, 2)
      .forEach((from, at) =>
        tell(
          world,
          { from, to: ann, action: 'list.LIKE_LIST', about: `list/${list._id}` },
          15 + at * 44 + pick(list._id, 90),
        ),
      );
  }
  for (const ask of world.asks.where((one) => one.owner === ann && one.open)) {
    for (const [at, suggestion] of world.suggestions.where((one) => one.parentAsk === ask._id).entries()) {
      tell(
        world,
        {
          from: suggestion.suggestedBy,
          to: ann,
          action: 'ask.SUGGESTION_ADDED',
          about: `suggestion/${suggestion._id}`,
        },
        6 + at * 5,
      );
    }
  }
  for (const one of world.users.values()) one.notificationCounter = 0;
  if (user)
    user.notificationCounter = world.messages.where((message) => message.targetUser === ann && message.unread).length;
}
