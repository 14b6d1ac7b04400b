import { tracked } from './tracked';

test('reports a change before it is made, and rejects changes inside a field', () => {
  const record = { _id: 'a', items: ['x'], place: { name: 'Here', tags: [{ name: 'sea' }] } };
  const reported: string[] = [];
  const stored = tracked<Partial<typeof record>>(record, () => reported.push(JSON.stringify(stored)));
  expect(() => stored.items!.push('y')).toThrow(TypeError);
  expect(() => (stored.place!.name = 'There')).toThrow('replaced');
  expect(() => (stored.place!.tags[0]!.name = 'land')).toThrow('replaced');
  expect(reported).toEqual([]);

  const before = JSON.stringify(record);
  stored.items = [...stored.items!, 'y'];
  expect(reported).toEqual([before]);
  expect(() => stored.items!.push('z')).toThrow(TypeError);

  const other = tracked({ place: JSON.parse('{"name":"Here"}') as { name: string } }, () => {});
  const shared = tracked({ place: Object.freeze({ name: 'Here' }) as { name: string } }, () => {});
  for (const { place } of [other, shared]) expect(() => (place.name = 'There')).toThrow('replaced');
  delete stored.place;
  expect(stored).toEqual({ _id: 'a', items: ['x', 'y'] });
});
