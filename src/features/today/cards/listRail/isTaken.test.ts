import type { Item } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { lists } from '@/records/tables';
import { session } from '@/session/session';
import { cardIdOf, isTaken } from './isTaken';

test('recognizes a proposed list that the user has created on another device, but not one from another day', () => {
  jest.useFakeTimers({ now: new Date(2026, 0, 5, 21) });
  session.begin('token');
  session.setUser({ _id: 'ann' });
  const items: Item[] = ['Heat', 'Ronin'].map((title) => ({ title, categories: ['Movies'], thirdPartyId: title }));
  const card = { _id: 'spark', title: 'My heists', categories: ['Movies'], items };
  const create = (createDate: string) =>
    lists.upsert({ _id: 'list', title: 'My heists', owner: 'ann', categories: ['Movies'], itemsCount: 2, createDate });
  create('2026-01-01T00:00:00Z');
  expect(isTaken('spark', card)).toBe(false);
  create(new Date(2026, 0, 5, 8).toISOString());
  expect(isTaken('spark', card)).toBe(true);
  // After midnight, the card may still be open.
  jest.setSystemTime(new Date(2026, 0, 6, 0, 5));
  create(new Date(2026, 0, 5, 23, 55).toISOString());
  expect(isTaken('spark', card)).toBe(true);
  lists.upsert({ _id: 'list', itemsCount: 3 });
  expect(isTaken('spark', card)).toBe(true); // even after the user has added a title
});

test('recognizes a list created from a card even after the user has renamed it', () => {
  const card = { title: 'Because you liked Heat', categories: ['Movies'], items: [] };
  const created = { _id: 'created', title: 'Film night', owner: 'ann', categories: ['Movies'] };
  lists.upsert(created);
  expect(isTaken('bundle', card)).toBe(false);
  globalRootStore.listStore.noteCreated(cardIdOf('bundle', card), created._id);
  expect(isTaken('bundle', card)).toBe(true);
});
