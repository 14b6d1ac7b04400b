/*
 * Drives the comment routes through clients that act as different users, and checks who can see a
 * comment, who is notified of it and when it counts as a review. The first client in a test brings
 * a service, which is passed to the others so that all of them act on the same world. Some tests
 * build their records through requests and others pick existing ones from that world. Results are
 * read from the answers or, for notifications, often straight from world.messages. After each test
 * stopAll cleans up.
 */
import { as, stopAll } from '../testClient';

afterEach(stopAll);

test('reveals the list of a tip only to users who can see the list', async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const { list } = await ann.post('/api/lists', {
    list: { title: 'For two', categories: ['Movies'], isPrivate: true },
    items: [{ categories: ['Movies'], thirdPartyId: '1', title: 'A film of our own' }],
  });
  const itemId = list.items[0]._id;
  const { comment } = await ann.post('/api/comments/on/list/item', {
    comment: { comment: 'Now!' },
    listId: list._id,
    itemId,
  });
  // The optional chaining gives undefined both when the comment is withheld and when it comes
  // without its list. Either way the reader learns nothing of the private list.
  const read = async (reader: typeof ann) => (await reader.get(`/api/comments/${comment._id}`)).comment?.listId;
  expect([await read(ann), await read(ben)]).toEqual([list._id, undefined]);
});

test('shows comments on an item in a private list only in that list, not as a review or in other lists', async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const create = async (isPrivate: boolean) => {
    const items = [{ categories: ['Movies'], thirdPartyId: '1', title: 'A film of our own' }];
    return (await ann.post('/api/lists', { list: { title: 'For two', categories: ['Movies'], isPrivate }, items }))
      .list;
  };
  const [secret, open] = [await create(true), await create(false)];
  const itemId = secret.items[0]._id;
  // Both lists name the same category and third-party id, so they share one item. That is what
  // makes the test meaningful: a comment stored by item alone would turn up in both.
  expect(open.items[0]._id).toBe(itemId);
  const { comment } = await ann.post(`/api/comments/${itemId}`, {
    comment: { comment: 'For his birthday!', listId: secret._id },
  });
  // Ann comments on an item of her own, which could otherwise pass for a review. The list id makes
  // it a remark within that list.
  expect(comment.isInsight).toBe(false);
  const commentsIn = async (reader: typeof ann, { _id }: { _id: string }) =>
    (await reader.get(`/api/lists/${_id}`)).list.items[0].comments;
  expect(await commentsIn(ann, secret)).toEqual([comment._id]);
  expect(await commentsIn(ann, open)).toEqual([]);
  // Ben asks for the item's comments in general, outside any list, and must not find the one from
  // the private list.
  expect((await ben.get(`/api/comments/item/${itemId}`)).comments).toEqual([]);
});

test("lets members of a private group comment on items in a list whose owner's profile is private", async () => {
  const ann = await as('ann');
  const dov = await as('dov', ann.service);
  const { club } = await ann.post('/api/clubs/v2/create', {
    club: { name: 'Family', category: 'Movies', isPrivate: true },
  });
  await ann.post('/api/clubs/invite/followers', { clubId: club._id, followers: [dov.id] });
  await dov.put(`/api/clubs/join/${club._id}`);
  // The profile turns private only after Dov has joined, so from here on the club is what gives
  // him access to Ann's list.
  await ann.get('/api/users/mark/private');
  const create = async (more: object) => {
    const items = [{ categories: ['Movies'], thirdPartyId: '1', title: 'A film of our own' }];
    return (await ann.post('/api/lists', { list: { title: 'For us', categories: ['Movies'], ...more }, items })).list;
  };
  // The two lists hold the same title and differ only in the club, so the different outcomes below
  // come from the list and not from the item.
  const [shared, own] = [await create({ club: club._id }), await create({})];
  const itemId = shared.items[0]._id;
  const commentIn = (listId?: string) => dov.post(`/api/comments/${itemId}`, { comment: { comment: 'Yes!', listId } });
  const { comment } = await commentIn(shared._id);
  expect((await dov.get(`/api/comments/item/${itemId}`)).comments).toMatchObject([{ _id: comment._id }]);
  // Dov is refused in Ann's own list and on the item without a list, with a different message for
  // each. Being in her club opens the club's list and nothing else of hers.
  expect((await commentIn(own._id)).error?.message).toBe('This list does not exist, or it is private.');
  expect((await commentIn()).error?.message).toBe('This was deleted, or it is private.');
});

test.each(['item', 'group post'])("never treats a comment on another user's %s as its owner's review", async (kind) => {
  const esme = await as('esme');
  const dov = await as('dov', esme.service);
  const { items, posts } = esme.service.world;
  // Both kinds of target belong to Esme. The item is one that already has a review, marked by
  // latestInsight.
  const path =
    kind === 'item'
      ? `/api/comments/${items.first(({ userId, latestInsight }) => userId === esme.id && !!latestInsight)!._id}`
      : `/api/comments/post/${posts.first(({ owner }) => owner === esme.id)!._id}`;
  const write = async (author: typeof dov): Promise<boolean> =>
    (await author.post(path, { comment: { comment: 'Awful!', isInsight: true } })).comment.isInsight;
  // Both writers send isInsight as true, so the answer must depend on who owns the target. Dov
  // goes first, which shows that his claim fails and does not stand in the way of Esme's.
  expect([await write(dov), await write(esme)]).toEqual([false, true]);
});

test('keeps the replies to a deleted comment on an item in a list', async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const { world } = ann.service;
  const list = world.lists.first(({ owner, isPrivate }) => owner === ann.id && !isPrivate)!;
  const commentsOf = async () => (await ann.get(`/api/lists/${list._id}`)).list.items[0].comments;
  const before = await commentsOf();
  const post = async (path: string, listId?: string) =>
    (await ben.post(path, { comment: { comment: 'Good choice', listId } })).comment;
  // Two identical comments are written, and just the second gets a reply. That reply is the sole
  // difference between them when both are archived.
  const [alone, answered] = [
    await post(`/api/comments/${list.items[0]}`, list._id),
    await post(`/api/comments/${list.items[0]}`, list._id),
  ];
  const reply = await post(`/api/comments/${answered._id}/reply`);
  for (const { _id } of [alone, answered]) await ben.put(`/api/comments/archive/${_id}`);
  const now = await commentsOf();
  // Matching arrays must have equal length, so this also proves that the unanswered comment is
  // gone. The answered one stays, marked as archived, to hold its reply in place.
  expect(now).toMatchObject([...before, { _id: answered._id, archived: true, replies: [{ _id: reply._id }] }]);
});

test('notifies a list’s owner of comments on its items, which may be catalog titles', async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const { world } = ann.service;
  // Picks a public list whose first entry has no record in world.items. Such a title has no item
  // owner to notify, so the message has to reach Ann through the list.
  const list = world.lists.where(
    ({ owner, isPrivate, items }) => owner === ann.id && !isPrivate && !world.items.has(items[0]!),
  )[0]!;
  const { comment } = await ben.post(`/api/comments/${list.items[0]}`, {
    comment: { comment: 'Good choice', listId: list._id },
  });
  const told = world.messages.where(({ about }) => about === `comment/${comment._id}`);
  // The match allows one message and no more, so Ann is not told twice about the same comment.
  expect(told).toMatchObject([{ action: 'comment.CREATE', targetUser: ann.id }]);
});

test("leaves comments on items in a list out of friends' feeds, which don't display them", async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const { world } = ann.service;
  const item = world.items.first(({ userId, latestInsight }) => userId === ann.id && !!latestInsight)!;
  const { list } = await ann.post('/api/lists', {
    list: { title: 'Again', categories: item.categories },
    items: [item],
  });
  const write = async (more: object) =>
    (await ben.post(`/api/comments/${item._id}`, { comment: { comment: 'Yes', ...more } })).comment._id;
  // The same author writes the same text on the same item twice. Only the list id differs, so
  // nothing else can explain why one comment appears in the feed and the other does not.
  const [inList, general] = [await write({ listId: list._id }), await write({})];
  // The reader has to follow Ben to get his comments in the feed, and must not be Ann, who owns
  // the item.
  const { handle } = world.users.first(({ _id, following }) => _id !== ann.id && following.includes(ben.id))!;
  const friend = await as(handle, ann.service);
  const { feed } = await friend.get(`/api/feed/v3/following/${friend.id}?ps=20`);
  const ids = feed.map(({ _id }: { _id: string }) => _id);
  // The general comment serves as the control: without it, an empty feed would pass as well.
  expect([ids.includes(inList), ids.includes(general)]).toEqual([false, true]);
});

test('finds mentioned users in the text, and notifies a user only once if a comment both concerns and mentions them', async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const { world } = ann.service;
  const club = world.clubs.first(({ name }) => name === 'Porch Readers')!._id;
  // The request carries no list of mentions, so Ben can be found only through the handle in the
  // text.
  const { discussion } = await ann.post('/api/discussions/create', {
    discussion: { text: 'Now @ben', club },
  });
  const { comment } = await ben.post(`/api/comments/discussion/${discussion._id}`, { comment: { comment: 'Yes' } });
  const reply = await ann.post(`/api/comments/${comment._id}/reply`, { comment: { comment: 'Good, @ben.' } });
  const about = [`discussion/${discussion._id}`, `comment/${reply.comment._id}`];
  const received = world.messages
    .where((one) => one.targetUser === ben.id)
    .filter((one) => JSON.stringify(one.about).match(about.join('|')));
  // Ben is the author of the comment that Ann answers, and her text names him too. He gets the
  // reply message for it and no mention message. The other entry comes from the discussion itself.
  expect(received.map(({ action }) => action).sort()).toEqual(['comment.REPLY', 'mention.ON_DISCUSSION']);

  // Ann was told of this comment when it was written, since the discussion is hers. Adding her
  // handle in an edit must leave that one message as it is.
  await ben.put('/api/comments', { commentId: comment._id, fullComment: { comment: 'Yes, @ann' } });
  const aboutComment = world.messages.where((one) => one.about === `comment/${comment._id}`);
  expect(aboutComment).toMatchObject([{ targetUser: ann.id, action: 'comment.CREATE' }]);
});

test('notifies the author of a reply when somebody responds to it, even if the text no longer mentions them', async () => {
  const ann = await as('ann');
  const [ben, greta] = [await as('ben', ann.service), await as('greta', ann.service)];
  const { world } = ann.service;
  const list = world.lists.first(({ owner, isPrivate }) => owner === ann.id && !isPrivate)!;
  const { comment } = await ben.post(`/api/lists/${list._id}/comment`, { comment: { comment: 'One is missing' } });
  // The text and the answered reply are passed separately, so a test can respond to a reply
  // without naming its author.
  const replyAs = async (author: typeof ann, text: string, answeredReply?: string) =>
    (await author.post(`/api/comments/${comment._id}/reply`, { comment: { comment: text, answeredReply } })).comment
      ._id;
  const question = await replyAs(greta, 'Which one?');
  // The first text relies on the answered reply alone, and the second also mentions Greta. Both
  // must lead to exactly one message to her. Ben writes in his own thread, so he gets none.
  for (const text of ['Guess', '@greta Guess again']) {
    const about = `comment/${await replyAs(ben, text, question)}`;
    expect(world.messages.where((one) => one.about === about)).toMatchObject([{ targetUser: greta.id }]);
  }
  // Archiving the comment at the top of the thread must not cut off the replies below it. Ann's
  // late answer still reaches Greta, and nobody else is told.
  await ben.put(`/api/comments/archive/${comment._id}`);
  const late = `comment/${await replyAs(ann, 'The third', question)}`;
  expect(world.messages.where((one) => one.about === late)).toMatchObject([{ targetUser: greta.id }]);
});

test('rejects comments on titles that were removed from the list, and hides the notifications of earlier ones', async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const items = ['One', 'Two'].map((title) => ({ title, categories: ['Movies'] }));
  const { list } = await ann.post('/api/lists', { list: { title: 'Trains', categories: ['Movies'] }, items });
  const [{ _id: itemId }] = list.items;
  const write = () => ben.post(`/api/comments/${itemId}`, { comment: { comment: 'Loud', listId: list._id } });
  const { comment } = await write();
  // Looks for the comment's id in the inbox as Ann would receive it, not in world.messages,
  // because the message may still be stored while the inbox hides it.
  const isTold = async () =>
    JSON.stringify(await ann.get(`/api/feed/inbox/${ann.id}`)).includes(`"_id":"${comment._id}"`);
  // Confirms that the notification was there to begin with, so that its absence after the removal
  // means something.
  expect(await isTold()).toBe(true);
  await ann.put(`/api/items/remove/fromlist/${itemId}/${list._id}`);
  // The same request that succeeded before is sent again, so the removal of the title is the one
  // thing that changed.
  expect((await write()).error?.message).toBe('This title is no longer in the list.');
  expect(await isTold()).toBe(false);
});

test("rejects comments and likes on a deleted post, and hides its author's notifications of earlier ones", async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const { item } = await ann.post('/api/items/create/v2', {
    item: { title: 'Home film', categories: ['Movies'], rating: 5 },
  });
  const write = (who: typeof ann) => who.post(`/api/comments/${item._id}`, { comment: { comment: 'Loud' } });
  const { comment } = await write(ben);
  const isTold = async () =>
    JSON.stringify(await ann.get(`/api/feed/inbox/${ann.id}`)).includes(`"_id":"${comment._id}"`);
  expect(await isTold()).toBe(true);
  // Clearing the rating and the comment is what deletes the post here. The item's id stays in use,
  // and the requests below keep addressing it.
  await ann.put(`/api/items/clear/rating-and-comment/${item._id}`);
  expect([await isTold(), (await write(ben)).error?.message]).toEqual([false, 'This was deleted, or it is private.']);
  // A like has to fail as a comment does, since the post it would belong to is gone.
  expect((await ben.put(`/api/items/like/${item._id}`)).error).toBeDefined();
  // Ann may still write on her own item, and her comment counts as a review that brings the post
  // back. Ben's earlier notification then shows again, so it was hidden and not erased.
  expect((await write(ann)).comment).toMatchObject({ isInsight: true });
  expect(await isTold()).toBe(true);
});

test("rejects replies in the user's own thread on a discussion that was deleted", async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const { discussion } = await ann.post('/api/discussions/create', { discussion: { text: 'Who?', category: 'Books' } });
  const { comment } = await ben.post(`/api/comments/discussion/${discussion._id}`, { comment: { comment: 'Him' } });
  const reply = () => ben.post(`/api/comments/${comment._id}/reply`, { comment: { comment: 'Or her' } });
  // The first reply goes through, which ties the later refusal to the deletion. Ben answers his
  // own comment, so owning the thread does not help once the discussion is gone.
  expect((await reply()).error).toBeUndefined();
  await ann.call('DELETE', `/api/discussions/delete/${discussion._id}`);
  expect((await reply()).error?.message).toBe('This was deleted, or it is private.');
});

test("notifies a post's author of a comment that was written while they deleted their review", async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const { world } = ann.service;
  const { item } = await ann.post('/api/items/create/v2', {
    item: { title: 'Home film', categories: ['Movies'], rating: 5 },
  });
  const { comment } = await ann.post(`/api/comments/${item._id}`, { comment: { comment: 'Mine' } });
  // Archiving the review takes away the comment but not the rated item, so Ben's reply to it is
  // still accepted, unlike a comment on a deleted post.
  await ann.put(`/api/comments/archive/${comment._id}`);
  const sent = await ben.post(`/api/comments/${comment._id}/reply`, { comment: { comment: 'I was there' } });
  const about = `comment/${sent.comment._id}`;
  // The reply answers an archived comment, yet it must not go unnoticed: Ann gets one message for
  // it.
  expect(world.messages.where((one) => one.about === about)).toMatchObject([{ targetUser: ann.id }]);
});

test('sends no more mentions from a thread while the user has muted one of them', async () => {
  const ann = await as('ann');
  const [ben, cleo] = [await as('ben', ann.service), await as('cleo', ann.service)];
  const create = async () =>
    (await ben.post('/api/lists', { list: { title: 'Ours', categories: ['Books'] } })).list._id;
  const [list, other] = [await create(), await create()];
  /** Mentions Ann in a comment on a list. Returns the id of the message that notifies her, if there is one. */
  const mention = async (client: typeof ann, on: string) => {
    const { comment } = await client.post(`/api/lists/${on}/comment`, { comment: { comment: 'Look, @ann!' } });
    const about = `comment/${comment._id}`;
    // Messages are looked up by reader, so this finds what was sent to Ann about this one comment.
    // It gives undefined if she was not notified.
    return ann.service.world.messagesByReader.get(ann.id, (message) => message.about === about)[0]?._id;
  };
  const first = await mention(ben, list);
  // Muting takes the id of a message, but its effect covers the thread that the message came from.
  await ann.post(`/api/users/mute/notification/${first}`);
  // Cleo writes in both lists, and neither of her comments is the muted one. Her mention is
  // dropped in the first list and delivered in the second, so the mute follows the thread and not
  // the author.
  expect([await mention(cleo, list), await mention(cleo, other)]).toEqual([undefined, expect.any(String)]);
  // The first message's id is used again, because the mention made while muted left no message to
  // refer to.
  await ann.post(`/api/users/unmute/notification/${first}`);
  expect(await mention(cleo, list)).toEqual(expect.any(String));
});

test('notifies newly mentioned users after an edit, and withdraws the message to those who are no longer mentioned', async () => {
  const ann = await as('ann');
  const { world } = ann.service;
  const list = world.lists.first(({ isPrivate, owner }) => !isPrivate && owner === ann.id)!;
  // Greta is in both texts, Ben only in the first and Hugo only in the second. One edit thus
  // covers a mention that is kept, one that is withdrawn and one that is added.
  const [before, after] = ['@ben and @greta', '@greta and @hugo'];
  const mentions = [world.users.first(({ handle }) => handle === 'ben')!._id]; // what the app sends may be outdated
  const { comment } = await ann.post(`/api/lists/${list._id}/comment`, { comment: { comment: before } });
  // The mentions sent along still name Ben, whom the new text leaves out. He must not be notified
  // on their account, since the text decides.
  await ann.put('/api/comments', { commentId: comment._id, fullComment: { comment: after, mentions } });
  // The list is edited twice because it existed without mentions: the first edit brings in Ben and
  // Greta, and the second replaces Ben with Hugo.
  await ann.put(`/api/lists/${list._id}`, { list: { description: before, mentions } });
  await ann.put(`/api/lists/${list._id}`, { list: { description: after, mentions } });
  const networkUsers = world.users
    .where(({ handle }) => ['ben', 'greta', 'hugo'].includes(handle))
    .map(({ _id }) => _id);
  // The ask goes to all three users while its text mentions two of them, so Ben and Greta have two
  // reasons to be told and Hugo has one.
  const { ask } = await ann.post('/api/asks', {
    ask: { askText: before, categories: ['Books'], networkType: 'users', networkUsers },
  });
  const toldOf = (about: string, kind = 'mention.') =>
    world.messages
      .where((one) => one.about === about && one.action.startsWith(kind))
      .map(({ targetUser }) => world.users.get(targetUser)?.handle);
  // Users who are both asked and mentioned get only one message.
  expect(toldOf(`ask/${ask._id}`, '').sort()).toEqual(['ben', 'greta', 'hugo']);
  await ann.put(`/api/asks/${ask._id}/text`, { askText: after, mentions });
  // The same outcome must hold for a comment, a list and an ask. Greta appears once, so the edit
  // did not send her mention again, and Ben's message is gone. The names are not sorted here, so
  // Greta's message must come before Hugo's.
  for (const about of [`comment/${comment._id}`, `list/${list._id}`, `ask/${ask._id}`])
    expect(toldOf(about)).toEqual(['greta', 'hugo']);
});

test("doesn't turn a reply to the comments on a rated title into the title's review", async () => {
  const ann = await as('ann');
  const title = { categories: ['Movies'], thirdPartyId: '1', title: 'A film of our own' };
  const { item } = await ann.post('/api/items/create/v2', { item: { ...title, doneIt: true, rating: 4 } });
  const write = async (comment: object) => (await ann.post(`/api/comments/${item._id}`, { comment })).comment.isInsight;
  // The flag is sent as false, and it must win even though Ann owns the item and it has a rating
  // but no review yet.
  expect(await write({ comment: 'No, not at all!', isInsight: false })).toBe(false);
  // Without the flag, the next comment by the owner does become the review. This also shows that
  // the reply before it did not take that place.
  expect(await write({ comment: 'Watch it twice.' })).toBe(true);
});

test('keeps the likes of a rated title when its owner adds a review', async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const title = { categories: ['Movies'], thirdPartyId: '1', title: 'A film of our own' };
  const { item } = await ann.post('/api/items/create/v2', { item: { ...title, doneIt: true, rating: 4 } });
  // The like is given while the item has only a rating, before there is a review that could carry
  // it.
  await ben.put(`/api/items/like/${item._id}`, { userId: ben.id });
  const { comment } = await ann.post(`/api/comments/${item._id}`, { comment: { comment: 'Twice!', isInsight: true } });
  // The new review starts with the like that the rated item had already received.
  expect(comment.likes).toEqual([ben.id]);
  await ben.put(`/api/comments/${comment._id}/unlike`, { userId: ben.id });
  // Ben takes his like back through the comment, and it must vanish from the item too, so the two
  // may not keep separate lists that drift apart.
  expect(ann.service.world.items.get(item._id)?.likes).toEqual([]);
  await ben.put(`/api/items/like/${item._id}`, { userId: ben.id }); // from a card that was loaded before the review
  // The like was sent to the item and is read from the comment, which checks the same link in the
  // opposite direction.
  expect((await ben.get(`/api/comments/${comment._id}`)).comment.likes).toEqual([ben.id]);
});

test('rejects changes to a comment that was deleted on another device', async () => {
  const ann = await as('ann');
  // Takes an existing comment by Ann on a list, so that archiving and editing both come from its
  // author and neither can fail for lack of permission.
  const { _id } = ann.service.world.comments.first(
    ({ author, commentType }) => author === ann.id && commentType === 'list',
  )!;
  await ann.put(`/api/comments/archive/${_id}`);
  // This is the edit as a second device would send it, still showing the comment. It must be
  // refused with a message that explains why, and not revive the text.
  const { error } = await ann.put('/api/comments', { commentId: _id, fullComment: { comment: 'Longer' } });
  expect(error?.message).toBe('This comment was deleted in the meantime.');
});
