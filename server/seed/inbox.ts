import type { InboxAction } from '@/core/InboxMessage';
import { catalog } from '../catalog/catalog';
import { idFor, pick } from '../data/ids';
import type { World } from '../data/World';
import { notify, type News, type Told } from '../records/messages';
import { titleIn } from '../records/titles';
import { userId } from './people';
import { hoursAgo } from './time';

/** Like `notify`, but with a time in the past and a fixed id. */
export function tell(world: World, news: News & { to: string }, hours: number) {
  const message = notify(world, news);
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

/** Fills Ann's inbox with reactions to her posts, and with messages of almost every other kind. */
export function seedInbox(world: World) {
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
  seedOtherKinds(world);
  for (const one of world.users.values()) one.notificationCounter = 0;
  if (user)
    user.notificationCounter = world.messages.where((message) => message.targetUser === ann && message.unread).length;
}

/** Adds three follow requests from the time when Ann's profile was private. */
function seedFollowRequests(world: World) {
  const ann = world.users.get(userId('ann'));
  if (!ann) return;
  const askers = world.users.where(
    (user) => Boolean(user.interests) && user !== ann && !ann.followers.includes(user._id),
  );
  for (const [at, user] of askers.slice(0, 3).entries()) {
    user.followRequestsSent.push(ann._id);
    ann.followRequestsReceived.push(user._id);
    tell(
      world,
      { from: user._id, to: ann._id, action: 'user.FOLLOW_USER_REQUEST', about: `user/${user._id}` },
      28 + at * 37,
    );
  }
}

type Row = {
  [Action in InboxAction]: [
    action: Action,
    from: string,
    about: Extract<Told, { action: Action }>['about'],
    rest?: Pick<News, 'additionalContent' | 'club' | 'meta'>,
  ];
}[InboxAction];

/** Adds messages of kinds that the other sample data doesn't create. */
function seedOtherKinds(world: World) {
  seedFollowRequests(world);
  const to = userId('ann');
  const list = (title: string) => `list/${world.lists.first((one) => one.title === title)?._id}` as const;
  const ask = (handle: string) => `ask/${world.asks.first((one) => one.owner === userId(handle))?._id}` as const;
  const club = (name: string) => idFor('club', name);
  const post = (handle: string, title: string) =>
    `post/${world.posts.first((one) => one.owner === userId(handle) && titleIn(world, one.item)?.title === title)?._id}` as const;
  const title = (category: string, name: string) => `item/${catalog.named(category, name)._id}` as const;
  const ownReview = `item/${world.items.first((one) => one.userId === to && one.recommended === true)?._id}` as const;
  const review = (handle: string, name: string) =>
    `review/${world.items.first((one) => one.userId === userId(handle) && titleIn(world, one._id)?.title === name)?._id}` as const;
  const discussion = (handle: string) =>
    `discussion/${world.discussions.first((one) => one.owner === userId(handle))?._id}` as const;
  const comment = (handle: string, on?: string) =>
    `comment/${world.comments.first((one) => one.author === userId(handle) && !one.isInsight && (!on || one.commentType === on))?._id}` as const;
  const event = (name: string) => `event/${idFor('event', name)}` as const;
  const note = world.notes.add({
    _id: idFor('note', 'welcome'),
    kind: 'broadcast',
    from: userId('korvanta'),
    createDate: hoursAgo(700),
    content: { title: 'Groups are here', body: 'Found one for every shelf. Yours is missing? Start it.' },
  });
  const offer = {
    message: 'A book for your train: Station Eleven.',
    advertiser: 'Harbour & Pine',
    link: '/pages/harbour-and-pine',
  };

  const kinds: Row[] = [
    ['user.SENT_TO_FOLLOWER', 'hugo', `user/${userId('esme')}`],
    ['user.REWARD_EARNED', 'korvanta', '', { additionalContent: 'Two of your friends have joined. Thank you!' }],
    ['misc.NOTIFY_FB_FRIENDS', 'quinn', ''],
    ['user.FOLLOW_USER_REQUEST_APPROVED', 'oona', `user/${userId('oona')}`],
    ['misc.YEAR_IN_REVIEW_2023', 'korvanta', ''],
    ['misc.YEAR_IN_REVIEW', 'korvanta', '', { additionalContent: 'Your year in films, books and podcasts' }],
    ['misc.KORVANTA_REPLAY', 'korvanta', '', { additionalContent: 'What everybody liked last month' }],
    ['misc.BROADCAST_MESSAGE', 'korvanta', `note/${note._id}`],
    ['misc.SAY_THANKS', 'hugo', { ask: ask('hugo'), suggestion: title('Shows', 'Ted Lasso') }],
    ['mention.ON_ASK', 'dov', ask('dov')],
    ['mention.ON_LIST', 'maya', list('They end up together')],
    ['mention.ON_COMMENT', 'maya', comment('maya'), { club: club('Animation Society') }],
    ['mention.ON_PROFILE', 'kavya', `user/${userId('kavya')}`],
    ['mention.ON_DISCUSSION', 'jonah', discussion('jonah')],
    ['mention.ON_POST', 'kavya', post('kavya', 'Project Hail Mary')],
    ['ask.CREATED', 'greta', ask('greta')],
    ['ask.ENDED_FOR_CONTRIBUTOR', 'hugo', ask('hugo')],
    [
      'ask.SUGGESTION_LIKED',
      'kavya',
      `suggestion/${world.suggestions.first((one) => one.suggestedBy === to)?._id}`,
      { additionalContent: 'liked your recommendation' },
    ],
    [
      'ask.COMMENT_ON_ASK',
      'hugo',
      { ask: ask('ann'), comment: comment('hugo', 'ask') },
      { additionalContent: 'commented on your ask' },
    ],
    [
      'ask.COMMENT_ON_SUGGESTION',
      'dov',
      { ask: ask('ann'), comment: comment('dov', 'suggestion') },
      { additionalContent: 'commented on your recommendation' },
    ],
    ['ask.ASK_SENT_TO_FOLLOWER', 'maya', ask('maya')],
    ['item.LIKE_ITEM', 'esme', ownReview],
    ['item.RECOMMEND', 'esme', review('esme', 'Spirited Away')],
    ['item.REPOST_ITEM', 'korvanta', { item: ownReview }],
    ['list.REPOST_LIST', 'korvanta', { list: list('Rainy Sunday films') }],
    ['list.FOLLOW_LIST', 'priya', list('Read in one sitting')],
    ['list.SENT_TO_FOLLOWER', 'dov', list('Nobody gets hurt: heists')],
    ['list.ASK_TO_SHARE', 'korvanta', list('For the two of us')],
    ['list.NEW_COMMENT_ON_LIST', 'esme', { list: list('Rainy Sunday films'), comment: comment('esme') }],
    ...['Coco', 'WALL-E', 'Toy Story'].map((name): Row => [
      'list.ITEM_ADDED_TO_LIST',
      'hugo',
      { list: list('The children asked for it again'), item: title('Movies', name) },
    ]),
    ['global.notifyUserListFromEvent', 'rosa', list('Do not watch hungry'), { club: club('Watch and Cook') }],
    ['global.promoPushNoteFromBraze', 'harbour', title('Books', 'Station Eleven'), { meta: offer }],
    ['discussion.CREATED', 'dov', { discussion: discussion('dov'), club: `club/${club('Heist Night')}` }],
    ['discussion.LIKE_DISCUSSION', 'greta', discussion('ann')],
    ['post.CREATE_ITEM', 'kavya', post('kavya', 'Project Hail Mary')],
    ['post.LIKE_POST', 'kavya', post('ann', 'Piranesi')],
    ['club.FOLLOWER_INVITED', 'maya', `club/${club('Sunday Films')}`],
    ['club.CREATED_EVENT', 'greta', event('Guess with us: chapter ten')],
    ['club.EVENT_STARTED', 'rosa', event('The omelette with the crisps')],
    ['club.JOINED_CLUB_FROM_INVITE', 'rosa', `club/${club('Porch Readers')}`],
    ['comment.LIKE', 'rosa', comment('ann')],
    ['club.CLUB_REC_UPVOTED', 'kavya', { item: title('Books', 'Dune'), club: `club/${club('Other Worlds')}` }],
    ['club.FOLLOWER_INVITED', 'ben', `club/${club('The Long Ones')}`],
  ];
  for (const [at, [action, handle, about, rest]] of [...kinds, ...GONE].entries())
    tell(world, { ...rest, from: idFor('user', handle), to, ...({ action, about } as Told) }, 31 + at * 9);
  // Add a whole page of messages that the app hides, then a visible one, to test that the app loads the next page too.
  for (let at = 0; at < 25; at += 1)
    tell(world, { from: userId('ben'), to, action: 'user.UNFOLLOW', about: `user/${at}` }, 900 + at);
  tell(world, { from: userId('maya'), to, action: 'user.FOLLOW_USER', about: 'user/the-first' }, 1000);
}

/** Messages about deleted records. */
const GONE: Row[] = [
  ['misc.SAY_THANKS', 'greta', { ask: 'ask/gone', suggestion: 'item/gone' }],
  ['list.ITEM_ADDED_TO_LIST', 'hugo', { list: 'list/gone', item: 'item/gone' }],
  ['club.FOLLOWER_INVITED', 'nobody', 'club/gone'],
];
