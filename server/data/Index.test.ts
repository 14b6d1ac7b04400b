import * as v from 'valibot';
import { Table } from './Table';

const shape = v.object({ _id: v.string(), owner: v.optional(v.string()), tags: v.array(v.string()) });

test.each([false, true])('finds records by their current values (table is watched: %s)', (isWatched) => {
  const table = new Table(shape);
  const byOwner = table.by(({ owner }) => owner);
  const byTag = table.by(({ tags }) => tags);
  const idsOf = (index: typeof byOwner, key: string) => index.get(key).map(({ _id }) => _id);
  const first = { _id: '1', owner: 'ann', tags: ['sea'] };
  table.add(first);
  if (isWatched) table.watch(() => {});
  expect(idsOf(byOwner, 'ann')).toEqual(['1']);

  table.add({ _id: '2', owner: 'ann', tags: ['sea', 'land'] });
  table.add({ _id: '3', tags: [] });
  table.get('1')!.tags = ['land'];
  expect(idsOf(byOwner, 'ann')).toEqual(['1', '2']);
  expect([idsOf(byTag, 'sea'), idsOf(byTag, 'land').sort()]).toEqual([['2'], ['1', '2']]);

  Object.assign(table.get('1')!, { owner: 'ben' });
  table.get('2')!.owner = 'ben';
  table.get('2')!.owner = 'ann';
  table.delete('3');
  expect([idsOf(byOwner, 'ann'), idsOf(byOwner, 'ben')]).toEqual([['2'], ['1']]);

  table.delete('1');
  table.set('2', { _id: '2', owner: 'cem', tags: ['sea'] });
  expect([idsOf(byOwner, 'ben'), idsOf(byOwner, 'ann'), idsOf(byTag, 'land')]).toEqual([[], [], []]);
  expect(byOwner.get('cem')[0]).toBe(table.get('2'));
});

test('keeps a sorted view up to date, with equal keys in the order of the table', () => {
  const table = new Table(shape);
  const sorted = table.sorted(({ owner }) => owner);
  const idsBelow = (end?: string) => [...sorted.below(end)].map(({ _id }) => _id).join('');
  const add = (_id: string, owner?: string) => table.add({ _id, owner, tags: [] });
  add('1', 'b');
  add('2', 'b');
  add('3', 'a');
  expect([idsBelow(), idsBelow('b')]).toEqual(['123', '3']);
  table.watch(() => {});
  add('4', 'c');
  add('5');
  expect([idsBelow(), idsBelow('c'), idsBelow('a')]).toEqual(['4123', '123', '']);

  table.get('3')!.owner = 'd';
  table.get('5')!.owner = 'a';
  delete table.get('4')!.owner;
  table.delete('1');
  expect(idsBelow()).toBe('325');
  table.set('2', { _id: '2', owner: 'b', tags: ['new'] });
  expect([...sorted.below('c')][0]).toBe(table.get('2'));
});
