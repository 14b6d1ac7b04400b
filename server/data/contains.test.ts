import { contains } from './contains';

const people = (count: number) => Array.from({ length: count }, (_, at) => `${at}`);

test('reads a long list only once, unless it can still change', () => {
  let reads = 0;
  const count = (list: string[], key: PropertyKey) => {
    reads += 1;
    return Reflect.get(list, key) as unknown;
  };
  const ids = new Proxy(Object.freeze(people(1000)) as string[], { get: count });
  expect(contains(ids, '999')).toBe(true);
  const before = reads;
  expect([contains(ids, '0'), contains(ids, 'x')]).toEqual([true, false]);
  expect(reads).toBe(before);

  const growing = people(1000);
  expect(contains(growing, 'x')).toBe(false);
  growing.push('x');
  expect(contains(growing, 'x')).toBe(true);
});
