import { as, start, stopAll, type TestClient } from '../testClient';

afterEach(stopAll);

/** Signs in to a service that serves the page's template, so that these tests don't need a build. */
const signInToSite = async () => as('ann', await start({ site: 'public' }));

const PIXEL = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

async function upload({ service, token }: TestClient) {
  const body = new FormData();
  body.append('file', new Blob([PIXEL], { type: 'image/jpeg' }), 'default.jpg');
  const headers = { authorization: `Bearer ${token}` };
  const reply = await fetch(`${service.url}/api/files/save`, { method: 'POST', headers, body });
  return ((await reply.json()) as { file: { url: string } }).file.url;
}

async function headOf({ service }: TestClient, path: string) {
  const page = await (await fetch(service.url + path, { headers: { accept: 'text/html' } })).text();
  return page.slice(0, page.indexOf('<script'));
}

test("shows a reviewer's share picture in previews of their link until the review is edited or deleted", async () => {
  const ann = await signInToSite();
  const hugo = await as('hugo', ann.service);
  const { world, settings } = ann.service;
  const item = world.items.first((one) => one.userId === ann.id && !!one.latestInsight)!;
  const place = `${item.categories[0]}/${item.thirdPartyId}`;
  const path = `/api/elf/share/item/${place}/image?secret=${settings.ELF_SECRET}&recreate=1&commentId=${item.latestInsight!._id}`;

  const horizontal = await upload(ann);
  expect((await hugo.post(path, { horizontal })).error?.message).toBe('That review is not yours.');
  expect((await ann.post(path, { horizontal: 'https://elsewhere.example/a.png' })).error).toBeDefined();
  expect((await ann.post(path, { horizontal })).richShare.horizontal).toBe(horizontal);

  expect(await headOf(ann, `/${place}/${ann.id}`)).toContain(horizontal);
  for (const other of [`/${place}`, `/${place}/${hugo.id}`]) expect(await headOf(ann, other)).not.toContain('/files/');
  const { _id: commentId, comment } = item.latestInsight!;
  const edit = (text: string) => ann.put('/api/comments', { commentId, fullComment: { comment: text } });
  await edit('Without the spoiler.');
  expect(await headOf(ann, `/${place}/${ann.id}`)).not.toContain('/files/');
  await edit(comment);
  expect(await headOf(ann, `/${place}/${ann.id}`)).toContain(horizontal);
  item.latestInsight = { ...item.latestInsight!, archived: true };
  expect(await headOf(ann, `/${place}/${ann.id}`)).not.toContain('/files/');
});

test("shows the group owner's share picture in link previews, with its size, until the group is renamed", async () => {
  const ann = await signInToSite();
  const ben = await as('ben', ann.service);
  const { world, settings } = ann.service;
  const { _id, shareName } = world.clubs.first(
    ({ isPrivate, owner, members }) => isPrivate && owner === ann.id && members.includes(ben.id),
  )!;
  const addPicture = async (member: TestClient) => {
    const horizontalAdd = await upload(member);
    await member.put(`/api/elf/share/club/${_id}/${member.id}?secret=${settings.ELF_SECRET}`, { horizontalAdd });
    return horizontalAdd;
  };
  const horizontalAdd = await addPicture(ann);
  await addPicture(ben);
  const head = () => headOf(ann, `/club/all/${_id}/${ann.id}/${shareName}`);
  expect(await head()).toContain(horizontalAdd);
  expect(await head()).toContain('og:image:width" content="1"');
  await ann.put(`/api/clubs/edit/${_id}`, { club: { disabledClubActivityFeed: true } });
  expect(await head()).toContain(horizontalAdd);
  await ann.put(`/api/clubs/edit/${_id}`, { club: { name: 'Veranda' } });
  expect(await head()).toMatch(/pictures\/share\/[^"]*Veranda/);
  expect(await head()).toContain('og:image:height" content="630"');

  // A member's picture shows the member, so it is no longer used after they have left.
  const byBen = await addPicture(ben);
  expect(await head()).toContain(byBen);
  await ben.put(`/api/clubs/leave/${_id}`);
  expect(await head()).not.toContain(byBen);
});

test('cuts a long text in the picture of a link after a word, or between emoji', async () => {
  const ann = await signInToSite();
  const ask = ann.service.world.asks.first((one) => one.owner === ann.id && !one.club)!;
  const pictureText = async () =>
    decodeURIComponent(/horizontal\/(.*?)\.png/.exec(await headOf(ann, `/ask/${ask._id}`))![1]!);
  ask.askText = `a${'🦄'.repeat(200)}`;
  expect(await pictureText()).toBe(`a${'🦄'.repeat(119)}…`);
  ask.askText = 'Which film is short? '.repeat(7);
  expect(await pictureText()).toBe(`${'Which film is short? '.repeat(5)}Which film is…`);
});

test('names the reviewer in previews of a review, even if the link is copied from the address bar', async () => {
  const ann = await signInToSite();
  const { world } = ann.service;
  const review = world.items.first(({ userId, latestInsight }) => userId === ann.id && !!latestInsight?.comment)!;
  review.latestInsight = { ...review.latestInsight!, comment: 'I called my sister.' };
  const pages = [`/${review.categories[0]}/${review.thirdPartyId}/${ann.id}`, `/item/${review._id}`];
  for (const page of pages) expect(await headOf(ann, page)).toMatch(/, reviewed by Ann".*"I called my sister\."/);
  world.users.get(ann.id)!.isPrivate = true;
  for (const page of pages) expect(await headOf(ann, page)).not.toMatch(/Ann|sister/);
});

test('says in link previews who invites the reader to what, and when an event starts', async () => {
  const ann = await signInToSite();
  const { world } = ann.service;
  const event = world.events.first(({ club }) => !world.clubs.get(club)?.isPrivate)!;
  event.startTime = '2027-01-08T23:30:00.000Z';
  world.users.get(event.owner)!.timezoneOffset = -60;
  expect(await headOf(ann, `/events/${event._id}`)).toContain('"Sat, Jan 9, 12:30 AM GMT+01:00 · ');
  expect(await headOf(ann, '/invitedby/ann')).toMatch(
    /"Ann Lindqvist invites you to Korvanta".*"Get personalized daily picks/,
  );
  for (const page of ['/invitedby/nobody', '/today'])
    expect(await headOf(ann, page)).toMatch(/"Korvanta".*"Get personalized daily picks/);
});

test("reveals private content in a link preview only if the link is a member's invitation", async () => {
  const ann = await signInToSite();
  const { world } = ann.service;
  const club = world.clubs.first((one) => one.isPrivate && one.members.includes(ann.id))!;
  const list = world.lists.first((one) => !one.isPrivate && one.owner === ann.id)!;
  const ask = world.asks.first((one) => one.owner === ann.id && !one.club)!;
  const isPublic = (post: { club?: string }) => !world.clubs.get(post.club ?? '')?.isPrivate;
  const event = world.events.first(isPublic)!;
  const discussion = world.discussions.first(isPublic)!;
  const pages = [
    `/list/x-${list._id}`,
    `/ask/x-${ask._id}`,
    `/events/${event._id}`,
    `/discussion/${discussion._id}`,
    `/listdetail/${ann.id}/${list._id}`,
  ];
  const invitation = `/club/all/${club._id}/${ann.id}/${club.shareName}`;
  list.title = '"><script>alert(1)</script>';
  for (const page of [...pages, invitation, '/invitedby/ann']) expect(await headOf(ann, page)).toContain('og:image');
  expect(await headOf(ann, pages[0]!)).toContain('&quot;&gt;&lt;script&gt;');

  list.isPrivate = true;
  for (const post of [ask, event, discussion]) post.club = club._id;
  for (const page of [...pages, `/club/all/${club._id}`, `/club/all/${club._id}/${ann.id}`]) {
    const head = await headOf(ann, page);
    expect(head).toContain('on Korvanta');
    for (const secret of ['alert(1)', ask.askText, event.name, discussion.text, club.name, 'og:image'])
      expect(head).not.toContain(secret);
  }
});
