import { sharedRoutes } from '@/api/routes/sharedRoutes';
import { newUser } from './accounts/newUser';
import { catalog } from './catalog/catalog';
import type { Commented, UserRecord } from './data/types';
import type { World } from './data/World';
import { newItem } from './records/newItem';
import { newList } from './records/newList';
import { openFamilies, signedInFamilies } from './routes';
import { userId } from './seed/people';
import { start, stopAll, TestClient } from './testClient';

/** Number of requests. For a more thorough run: `CALLS=50000 npm test -- server/private.test.ts`. */
const CALLS = Number(process.env.CALLS) || 3000;

const CODE = 'elf';
const MIRA = 'quokka.mira';
const CLUB = 'quokka.club';
const [ann, greta] = [userId('ann'), userId('greta')];
const NOW = new Date('2027-01-02T12:00:00Z');
const date = new Date(NOW.getTime() - 3_600_000).toISOString();
/** Mira's quiz result, which outsiders must not see. */
const RESULT = 'Projectionist';
const film = catalog.named('Movies', 'Paddington 2');
const book = catalog.named('Books', 'Dune');

afterEach(async () => {
  jest.useRealTimers();
  await stopAll();
});

/** The part of Mira's account that everyone may see. */
const mira = (): UserRecord =>
  newUser({
    _id: MIRA,
    handle: 'mira',
    firstName: 'Mira',
    email: '',
    createDate: date,
    followers: [greta],
    isPrivate: true,
    interestProfile: { Books: [] },
  });

type Place = { owner: string; club?: string };

/** Creates records of many kinds, by a user or in a group. Their text and ids contain "quokka". */
function fill(world: World, name: string, { owner, club }: Place) {
  const id = (kind: string) => `quokka.${name}.${kind}`;
  const words = `A quokka of ${name}`;
  const shared = { ...(club && { club }), createDate: date, lastUpdateDate: date };
  const post = { ...shared, owner, likes: [greta], mentions: [], archived: false };
  const latestInsight = {
    _id: id('review'),
    commentId: id('review'),
    comment: words,
    mentions: [],
    imageURLs: [],
    archived: false,
    createDate: date,
  };
  const marks = {
    ...shared,
    recommended: true,
    doneIt: true,
    bookmarked: true,
    rating: 5,
    actionDate: date,
    latestInsight,
  };
  const { thirdPartyId, thirdPartyProvider, categories } = film;
  world.items.add(newItem({ _id: id('film'), userId: owner, categories, thirdPartyId, thirdPartyProvider, ...marks }));
  const own = { title: words, description: words, thirdPartyId: id('title'), subcategories: ['Quokkas'] };
  world.items.add(newItem({ _id: id('item'), userId: owner, categories: ['Books'], ...own, ...marks }));
  const items = [id('item'), id('film'), film._id, book._id];
  world.lists.add(
    newList({
      _id: id('list'),
      owner,
      title: `${words} #drama`,
      categories: ['Books'],
      items,
      ...shared,
      likes: [greta],
      followers: [greta],
      views: 7,
    }),
  );
  const ask = {
    askText: `${words}: something funny?`,
    categories: ['Movies'],
    networkType: 'korvanta',
    networkUsers: [],
    hashtags: [],
    open: true,
  };
  world.asks.add({ _id: id('ask'), ...shared, owner, mentions: [], ...ask, views: 7 });
  world.suggestions.add({
    _id: id('suggestion'),
    parentAsk: id('ask'),
    item: id('item'),
    suggestedBy: greta,
    likes: [greta],
    dislikes: [],
    createDate: date,
  });
  if (club) {
    world.discussions.add({
      _id: id('discussion'),
      ...post,
      text: words,
      category: 'Books',
      attachment: film._id,
      attachmentType: 'item',
    });
    world.posts.add({ _id: id('post'), ...shared, owner, likes: [greta], archived: false, club, item: id('item') });
  }
  // Create events only in private groups, because those of public groups are visible to everyone.
  const event = club && world.clubs.get(club)?.isPrivate ? { belongsTo: id('event') } : {};
  if (club && event.belongsTo) {
    const times = { startTime: date, endTime: new Date(NOW.getTime() + 3_600_000).toISOString() };
    const nobody = {
      featuredSpeakers: [],
      hosts: [],
      attachments: [id('item')],
      liveChatItems: [],
      rsvps: [greta],
      members: [],
    };
    world.events.add({
      _id: id('event'),
      createDate: date,
      owner,
      archived: false,
      club,
      ...times,
      ...nobody,
      name: words,
      description: words,
      cardType: 'default',
      live: true,
      ended: false,
    });
  }
  const thread = {
    _id: id('thread'),
    owner,
    members: [owner, greta],
    subject: words,
    createDate: date,
    lastUpdateDate: date,
  };
  world.threads.add({ ...thread, ...event });
  world.chats.add({
    _id: id('chat'),
    chatThread: id('thread'),
    author: greta,
    text: words,
    images: [],
    createDate: date,
  });
  const places = {
    review: ['item', 'item'],
    onList: ['list', 'list'],
    onAsk: ['ask', 'ask'],
    onSuggestion: ['suggestion', 'suggestion'],
    reply: ['reply', 'onList'],
    ...(club && { onPost: ['post', 'post'], onDiscussion: ['discussion', 'discussion'] }),
  } as const;
  for (const [kind, [commentType, on]] of Object.entries(places) as [string, [Commented, string]][]) {
    const author = kind === 'review' ? owner : greta;
    const said = { comment: words, commentType, on: id(on), author, createDate: date, lastUpdateDate: date };
    world.comments.add({
      _id: id(kind),
      ...said,
      archived: false,
      isInsight: kind === 'review',
      likes: [owner],
      mentions: [],
      imageURLs: [],
    });
  }
}

interface Outsider {
  name: string;
  /** Sets up the outsider's relationship with Mira, both in the world with private records and in the one without. */
  arrange?(world: World, dov: UserRecord): void;
  /** Whether Mira's profile is public, so that web pages may show her activity. */
  isOpen?: boolean;
  /** Whether Mira has blocked the outsider, who then can't find her profile. */
  isBlocked?: boolean;
}

const OUTSIDERS: Outsider[] = [
  { name: 'a stranger' },
  { name: 'somebody who is not signed in' },
  {
    name: 'somebody whose request to follow is pending',
    arrange(world, dov) {
      dov.followRequestsSent = [MIRA];
      world.users.get(MIRA)!.followRequestsReceived = [dov._id];
    },
  },
  {
    name: 'a former follower and former member',
    arrange(world, dov) {
      dov.followedLists = [{ id: 'quokka.mira.list', date }];
      const club = world.clubs.get(CLUB);
      if (club) club.removed = [dov._id];
    },
  },
  {
    name: 'somebody who has blocked the owner',
    arrange(world, dov) {
      dov.blockedUsers = [MIRA];
      world.users.get(MIRA)!.isPrivate = false;
    },
    isOpen: true,
  },
  {
    name: 'a blocked person',
    arrange(world, dov) {
      const user = world.users.get(MIRA);
      if (user) Object.assign(user, { blockedUsers: [dov._id], isPrivate: false });
    },
    isOpen: true,
    isBlocked: true,
  },
];

/** Adds the private records, which the outsider must not notice. */
function hide(world: World, dov: UserRecord) {
  const secret = {
    interests: ['Quokkas'],
    interestProfile: { Books: ['Quokkas'] },
    bio: 'A quokka',
    email: 'quokka@korvanta.example',
  };
  const streaks = { Movies: { days: 9, last: 'quokka' } };
  Object.assign(world.users.get(MIRA)!, { ...secret, streaks, followers: [userId('hugo')], clubs: [CLUB] });
  fill(world, 'mira', { owner: MIRA });
  const family = { title: 'A quokka', owner: MIRA, members: [MIRA, greta], invited: [], createDate: date };
  world.groups.add({ _id: 'quokka.group', ...family, autoFollow: false, archived: false });
  world.notes.add({ _id: 'quokka.quiz', kind: 'quiz', from: MIRA, content: { result: RESULT }, createDate: date });
  world.games.add({
    _id: 'quokka.game',
    userId: MIRA,
    game: 'framequip',
    date: '2027-01-01',
    status: 'VICTORY',
    guesses: [],
  });
  const animation = world.clubs.first(({ name }) => name === 'Animation Society')!;
  fill(world, 'public', { owner: MIRA, club: animation._id });

  const group = { category: 'Books', owner: ann, members: [ann, greta], isPrivate: true, createDate: date };
  const lists = { hashtags: [], invited: [], left: [], removed: [], shareName: 'quokka.secret' };
  world.clubs.add({ _id: CLUB, name: 'Quokkas', description: 'A quokka', ...group, ...lists });
  fill(world, 'club', { owner: ann, club: CLUB });

  const mine = {
    title: 'A quokka for me',
    categories: ['Books'],
    items: [film._id],
    createDate: date,
    lastUpdateDate: date,
  };
  world.lists.add(newList({ _id: 'quokka.own.list', owner: ann, ...mine, isPrivate: true }));
  const ask = { askText: 'A quokka for greta?', categories: ['Books'], networkType: 'users', networkUsers: [greta] };
  world.asks.add({
    _id: 'quokka.own.ask',
    owner: ann,
    ...ask,
    mentions: [],
    hashtags: [],
    open: true,
    createDate: date,
    lastUpdateDate: date,
  });

  for (const [at, about] of [
    'list/quokka.mira.list',
    'post/quokka.club.post',
    'comment/quokka.club.onList',
    'event/quokka.club.event',
  ].entries())
    for (const [action, sourceUser] of [
      ['list.SENT_TO_FOLLOWER', greta],
      ['list.LIKE_LIST', greta],
      ['user.FOLLOW_USER', MIRA],
    ] as const)
      world.messages.add({
        _id: `quokka.${action}.${at}`,
        targetUser: dov._id,
        sourceUser,
        action,
        about,
        additionalContent: 'A quokka',
        createDate: date,
        lastUpdateDate: date,
        unread: true,
      });
}

/** Returns a function that picks random elements, the same ones in each run. */
function dice(state: number) {
  return <T>(all: readonly T[]) => {
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0;
    return all[Math.floor((state / 2 ** 32) * all.length)] as T;
  };
}

const PAGES = [
  '/list/x-:listId',
  '/ask/x-:askId',
  '/club/all/:clubId/:userId',
  '/item/Movies/:thirdPartyId/:userId',
  '/groupinvites/quokkas/byuser/ann',
];
const ENDS = /deleteUser|signOut|logout/i;
const ROUTES = [...openFamilies, ...signedInFamilies]
  .flatMap((family) => Object.keys(family))
  .filter((name) => !ENDS.test(name))
  .map((name) => {
    const [method = '', key = ''] = name.split(' ');
    return { name, method, path: (sharedRoutes[key as keyof typeof sharedRoutes] ?? key).replace(/\?.*/, '') };
  })
  .concat(PAGES.flatMap((path) => Array.from({ length: 10 }, () => ({ name: path, method: 'GET', path }))));

/** Yields an endless series of random requests that refer to private records. */
function* requests(routes: typeof ROUTES, hidden: string[], me: string, roll: ReturnType<typeof dice>) {
  const id = (kind: string) => {
    const fitting = hidden.filter((one) => one.endsWith(`.${kind.replace(/^clubEvent|^belongsTo/, 'event')}`));
    return roll(fitting.length && roll([true, true, true, false]) ? fitting : hidden);
  };
  const values: Record<string, () => string> = {
    category: () => roll(['Movies', 'Books', 'Screenplay']),
    thirdPartyId: () => roll([String(film.thirdPartyId), 'quokka.mira.title', 'quokka.club.title']),
    userId: () => roll([MIRA, MIRA, ann, greta, me]),
    handle: () => 'mira',
    handle1: () => 'dov',
    handle2: () => 'mira',
    title: () => RESULT,
    gameName: () => 'framequip',
    tab: () => roll(['all', 'lists', 'posts']),
  };
  const value = (name: string) => values[name]?.() ?? id(name.replace(/Id$/, ''));
  const body = () => {
    const words = { text: 'Hi', askText: 'Hi', title: 'Hi', name: 'Hi', comment: 'Hi', description: '@mira' };
    const refs = {
      club: id('club'),
      threadId: id('thread'),
      belongsTo: id('event'),
      attachment: id('item'),
      liveChatItem: id('item'),
      parentId: id('list'),
      _id: id('item'),
    };
    const thing = {
      ...words,
      ...refs,
      categories: ['Books'],
      items: [id('item'), id('film')],
      attachments: [id('item')],
      thirdPartyId: value('thirdPartyId'),
      mentions: [MIRA],
    };
    const things = [
      'club',
      'item',
      'ask',
      'list',
      'discussion',
      'comment',
      'fullComment',
      'message',
      'thread',
      'group',
    ];
    const people = [roll([MIRA, me, greta])];
    const groups = [
      'followers',
      'followerIds',
      'includedUsers',
      'excludedUsers',
      'members',
      'userIds',
      'usersToFollow',
      'targetUserIds',
    ];
    return {
      ...Object.fromEntries(things.map((name) => [name, thing])),
      ...Object.fromEntries(groups.map((name) => [name, people])),
      ...Object.fromEntries(
        ['itemId', 'askId', 'listId', 'commentId', 'clubId', 'clubEvent'].map((name) => [name, value(name)]),
      ),
      items: [thing],
      postData: { ...thing, itemInfo: thing },
      eventData: { ...thing, startTime: date, endTime: '2027-02-01T00:00:00Z' },
      options: { searchText: roll(['quokka', 'a quokka', 'mira', '#drama', '']) },
      prompt: 'quokka',
      channelName: id('event'),
      category: value('category'),
      thirdPartyIds: [film.thirdPartyId, 'quokka.mira.title'],
      invitedBy: ann,
      invitation: 'quokkas',
      followId: MIRA,
      interested: true,
      text: 'Hi',
      subject: 'Hi',
    };
  };
  // Reads come first, because the writes may mute people and categories.
  const reads = routes.filter(({ name, method }) => method === 'GET' && !/block|mark/i.test(name));
  for (let call = 0; ; call += 1) {
    const { name, method, path } = roll(call < (CALLS / OUTSIDERS.length) * 0.7 ? reads : routes);
    const query = new URLSearchParams({
      q: roll(['quokka', 'mira', 'a']),
      max: '100',
      ps: '100',
      secret: CODE,
      fields: '*',
      populate: 'followers,following,asks',
      userId: MIRA,
      thirdPartyId: String(film.thirdPartyId),
      category: 'Movies',
    });
    const address = `${path.replace(/:(\w+)/g, (_, param: string) => encodeURIComponent(value(param)))}?${query}`;
    yield { name, method, address, body: method === 'GET' ? undefined : JSON.stringify(body()) };
  }
}

test.each(OUTSIDERS)(
  "responds to $name as if private records didn't exist",
  async ({ name, arrange, isOpen, isBlocked }) => {
    jest.useFakeTimers({
      now: NOW,
      doNotFake: [
        'hrtime',
        'nextTick',
        'performance',
        'queueMicrotask',
        'setImmediate',
        'clearImmediate',
        'setInterval',
        'clearInterval',
        'setTimeout',
        'clearTimeout',
      ],
    });
    const faults = jest.spyOn(console, 'error').mockImplementation(() => {});
    const options = {
      site: 'public',
      settings: { ELF_SECRET: CODE },
      fetchPage: () => Promise.reject(new Error('offline')),
    };
    /** One world with private records, and one without. The outsider must not be able to tell them apart. */
    const worlds = [await start(options), await start(options)];
    const known = new Set(worlds[1]!.world.tables().flatMap(([, table]) => [...table.keys()]));
    const clients = [];
    for (const [at, service] of worlds.entries()) {
      const client = new TestClient(service);
      await client.signIn('dov');
      const { world } = service;
      const dov = world.users.get(client.id)!;
      world.users.add(at && isBlocked ? { ...mira(), _id: 'gone', deleted: true } : mira());
      if (!at) hide(world, dov);
      arrange?.(world, dov);
      if (name.includes('not signed in')) client.token = '';
      clients.push(client);
    }
    const hidden = worlds[0]!.world
      .tables()
      .flatMap(([, table]) => [...table.keys()].filter((id) => id.startsWith('quokka')));

    const ask = async (
      { service, token }: TestClient,
      { method, address, body }: { method: string; address: string; body?: string },
    ) => {
      const headers = {
        'content-type': 'application/json',
        accept: 'text/html',
        ...(token && { authorization: `Bearer ${token}` }),
      };
      const answer = await fetch(service.url + address, { method, headers, body, redirect: 'manual' });
      const text = `${answer.status} ${answer.headers.get('location') ?? ''} ${await answer.text()}`;
      // Replace new ids and codes, which differ between the worlds.
      return text
        .replaceAll(service.url, '')
        .replace(/[\w-]{16,}/g, (word) =>
          /\d/.test(word) && !known.has(word) && !word.startsWith('quokka') ? '#' : word,
        );
    };
    const found = new Map<string, object>();
    const routes = isOpen ? ROUTES.filter(({ path }) => !PAGES.includes(path)) : ROUTES;
    const drawn = requests(routes, hidden, clients[0]!.id, dice(20));
    for (let call = 0; call < CALLS / OUTSIDERS.length; call += 1) {
      const request = drawn.next().value!;
      const [one, other] = [await ask(clients[0]!, request), await ask(clients[1]!, request)];
      if (one === other || found.has(request.name)) continue;
      const at = [...one].findIndex((letter, place) => letter !== other[place]);
      found.set(request.name, {
        ...request,
        call,
        one: one.slice(Math.max(0, at - 80), at + 120),
        other: other.slice(Math.max(0, at - 80), at + 120),
      });
    }
    expect([...found.values()]).toEqual([]);
    if (clients[0]!.token) expect((await clients[0]!.get('/api/preferences')).error).toBeUndefined(); // the session itself is still valid
    expect(faults.mock.calls).toEqual([]);
  },
  90_000 + 20 * CALLS,
);
