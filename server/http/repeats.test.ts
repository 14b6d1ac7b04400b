import { as, stopAll } from '../testClient';

afterEach(stopAll);

test('adds a comment only once if the app retries because there was no response', async () => {
  const ann = await as('ann');
  const { world, url } = ann.service;
  const words = 'Once.'.repeat(500); // long enough to be compressed
  const [list] = world.lists.where(({ owner }) => owner === ann.id);
  const send = async (id: string) => {
    const response = await fetch(`${url}/api/lists/${list!._id}/comment`, {
      method: 'POST',
      headers: { 'content-type': 'application/json', authorization: `Bearer ${ann.token}`, 'idempotency-key': id },
      body: JSON.stringify({ comment: { comment: words } }),
    });
    return response.json();
  };
  const answers = await Promise.all([send('a'), send('a')]);
  expect([await send('a'), answers[1]]).toEqual([answers[0], answers[0]]);
  const kept = () => world.comments.where(({ comment }) => comment === words).length;
  expect(kept()).toBe(1);
  await send('b');
  expect(kept()).toBe(2);

  // A retry may come a day later, after many other writes, some of them by the same user on another device.
  const [ben, phone] = await Promise.all([as('ben', ann.service), as('ann', ann.service)]);
  for (const [client, count] of [
    [ben, 1010],
    [phone, 200],
  ] as const) {
    const headers = { 'content-type': 'application/json', authorization: `Bearer ${client.token}` };
    for (let at = 0; at < count; at += 1)
      await fetch(`${url}/api/users/${client.id}`, {
        method: 'PUT',
        headers: { ...headers, 'idempotency-key': `${at}` },
        body: '{"user":{}}',
      });
  }
  expect(await send('a')).toEqual(answers[0]);
  expect(kept()).toBe(2);

  // Expired responses are deleted.
  const isStored = () => ['a', 'b'].map((id) => world.answers.has(`${ann.id} ${id}`));
  expect(isStored()).toEqual([true, true]);
  world.answers.get(`${ann.id} b`)!.date = new Date(Date.now() - 2 * 86_400_000).toISOString();
  await send('c');
  expect(isStored()).toEqual([true, false]);
});
