import { storable } from './storedPage';

test('stores as many records as fit, without those that are too large', () => {
  const record = (_id: string, length: number) => ({ _id, text: 'x'.repeat(length) });
  const records = [record('a', 140_000), record('huge', 1_000_000), record('b', 140_000), record('c', 140_000)];
  expect(storable(records).map(({ _id }) => _id)).toEqual(['a', 'b']);
});
