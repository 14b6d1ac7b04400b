import { as, stopAll } from '../testClient';

afterEach(stopAll);

test('shows the list of a tip only to users who can see the list', async () => {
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
  const read = async (reader: typeof ann) => (await reader.get(`/api/comments/${comment._id}`)).comment?.listId;
  expect([await read(ann), await read(ben)]).toEqual([list._id, undefined]);
});
