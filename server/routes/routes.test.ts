import { sharedRoutes } from '@/api/routes/sharedRoutes';
import { openFamilies, signedInFamilies } from '.';
import { catalog } from '../catalog/catalog';
import type { World } from '../data/World';
import { as, start, stopAll, type TestClient } from '../testClient';
import { quizIdsOf } from '../today/quizzes';

afterEach(stopAll);

const film = catalog.in('Movies')[3]!;
const friends = (world: World) =>
  world.users.where(({ handle }) => ['ben', 'iris', 'dov'].includes(handle)).map(({ _id }) => _id);

/** Returns a value for each route parameter, if possible the id of one of the user's own records. */
function valuesFor({ id, service: { world } }: TestClient): Record<string, string> {
  const [ben = ''] = friends(world);
  const club = world.clubs.first(({ owner }) => owner === id)!._id;
  const event = world.events.first((one) => !one.ended && !one.archived)!;
  return {
    category: 'Movies',
    thirdPartyId: String(film.thirdPartyId),
    movieId: String(film.thirdPartyId),
    userId: id,
    listId: world.lists.first(({ owner }) => owner === id)!._id,
    clubId: club,
    itemId: world.items.first(({ userId }) => userId === id)!._id,
    askId: world.asks.first(({ owner }) => owner === id)!._id,
    clubEventId: event._id,
    eventId: event._id,
    belongsToId: event._id,
    messageId: world.messages.first(({ targetUser }) => targetUser === id)!._id,
    threadId: world.threads.first(({ members }) => members.includes(id))?._id ?? '',
    suggestionId: world.suggestions.first(({ suggestedBy }) => suggestedBy === id)!._id,
    postId: world.posts.first(({ owner }) => owner === id)!._id,
    groupId: world.groups.first(({ owner }) => owner === id)?._id ?? '',
    discussionId: world.discussions.first(({ owner }) => owner === id)!._id,
    commentId: world.comments.first(({ author }) => author === id)!._id,
    quizId: quizIdsOf('Movies')[0]!,
    userUnFollowingAll: id,
    blockedByUserId: id,
    unblockedByUserId: id,
    blockUserId: ben,
    unblockUserId: ben,
    removeUserId: ben,
    gameName: 'framequip',
    hashtag: 'anime',
    handle: 'ann',
  };
}

/** Returns a body that fits all routes. Each route reads only the fields that it knows. */
function bodyFor(client: TestClient) {
  const people = friends(client.service.world);
  const { clubId: club, commentId, threadId, clubEventId, listId } = valuesFor(client);
  const item = { categories: ['Movies'], thirdPartyId: film.thirdPartyId, recommended: true, rating: 4 };
  const comment = { comment: 'Good one', mentions: people };
  const times = { startTime: new Date().toISOString(), endTime: new Date(Date.now() + 3_600_000).toISOString() };
  return {
    user: { description: 'Hi @ben #drama', bio: null },
    list: { title: 'Both', categories: ['Movies'], items: [film._id], mentions: people },
    item,
    items: [{ ...item, category: 'Movies', comment: 'Good one' }],
    ask: { askText: 'Something funny?', categories: ['Movies'], mentions: people },
    askText: 'Something sad?',
    comment,
    fullComment: comment,
    postData: { club, itemInfo: item, comment: 'Good one' },
    eventData: { name: 'Evening', club, hosts: people, ...times },
    member: { user: client.id, isMuted: true },
    message: { text: 'Hello', threadId, liveChatItem: film._id },
    thread: { members: people, subject: 'Tonight' },
    discussion: { text: 'What now?', club, mentions: people },
    club: { name: 'Late films', category: 'Movies' },
    group: { title: 'Neighbors' },
    setting: { name: 'sound', value: { isOn: true } },
    interestProfile: { Movies: ['Drama'] },
    contacts: [{ emailAddresses: [{ email: 'ben@korvanta.example' }] }],
    commentId,
    listId,
    itemId: film._id,
    clubId: club,
    clubEvent: clubEventId,
    interested: true,
    followId: people[0],
    ignoreUserId: people[0],
    followerIds: people,
    followers: people,
    usersToFollow: people,
    usersToUnFollow: people,
    includedUsers: people,
    excludedUsers: people,
    members: people,
    categories: ['Books'],
    category: 'Movies',
    thirdPartyIds: [film.thirdPartyId],
    services: ['netflix'],
    subject: 'Later',
    showQuiz: true,
    sendStreakReminder: true,
    actionType: 'requestSpeaking',
  };
}

const endsSomething = (route: string) => /^DELETE|archive|clear|close|leave|disconnect/i.test(route);

test('responds to an ordinary request on every route without an internal error', async () => {
  const client = await as('ann', await start({ fetchPage: () => Promise.reject(new Error('There is no internet.')) }));
  const failed = jest.spyOn(console, 'error').mockImplementation(() => {});
  const routes = [...openFamilies, ...signedInFamilies]
    .flatMap(Object.keys)
    .filter((one) => !one.includes('deleteUser'));
  let rejected = 0;
  for (const route of [...routes].sort((a, b) => Number(endsSomething(a)) - Number(endsSomething(b)))) {
    const [method = '', key = ''] = route.split(' ');
    const path = key.startsWith('/') ? key : sharedRoutes[key as keyof typeof sharedRoutes].replace(/\?.*/, '');
    const values = valuesFor(client);
    const address = path.replace(/:(\w+)/g, (_, name: string) => values[name] || 'unknown');
    const { error } = await client.call(method, `${address}?q=a`, method === 'GET' ? undefined : bodyFor(client));
    if (error) rejected += 1;
  }
  expect(failed.mock.calls).toEqual([]);
  expect(rejected / routes.length).toBeLessThan(0.2); // otherwise the ids above no longer match the sample data
});

test('changes nothing when it rejects a request', async () => {
  const ann = await as('ann');
  const { world } = ann.service;
  const values = valuesFor(ann);
  const event = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();
  const eventData = { name: 'Evening', club: values.clubId, startTime: event(1), endTime: event(2) };
  const made = (await ann.post('/api/clubs/events/create', { eventData })).event;
  const fresh = catalog
    .in('Books')
    .find(({ thirdPartyId }) => !world.items.first((one) => one.thirdPartyId === thirdPartyId))!;
  const item = { categories: ['Books'], thirdPartyId: fresh.thirdPartyId };
  const long = 'x'.repeat(5001);
  const stored = () => JSON.stringify(world.tables().map(([, table]) => table.all()));
  const before = stored();
  const requests: [reason: string, method: string, path: string, body: object][] = [
    ['ends before', 'PUT', `/api/clubs/events/edit/${made._id}`, { eventData: { name: 'Night', endTime: event(0) } }],
    ['from 1 to 5', 'POST', '/api/items/create/v2', { item: { ...item, rating: 9 } }],
    ['category is too long', 'POST', '/api/clubs/v2/create', { club: { name: 'Late films', category: long } }],
    [
      'comment is too long',
      'POST',
      '/api/clubs/create/post',
      { postData: { club: values.clubId, itemInfo: item, comment: long } },
    ],
    ['comment is empty', 'POST', `/api/comments/${values.itemId}`, { comment: { club: values.clubId, comment: ' ' } }],
  ];
  for (const [reason, method, path, body] of requests) {
    expect((await ann.call(method, path, body)).error?.message).toContain(reason);
    expect([reason, stored() === before]).toEqual([reason, true]);
  }
});
