import { keyValueStore } from './keyValueStore';
import { webTable } from './webTable';

jest.mock('./webTable', () => {
  const memory = new Map<string, string>();
  const table = {
    get: async (key: string) => memory.get(key),
    set: async (key: string, value: string) => void memory.set(key, value),
    remove: async (key: string) => void memory.delete(key),
    keys: async () => Array.from(memory.keys()),
  };
  return { hasDatabase: () => true, webTable: () => table };
});

test('also removes what another browser tab has stored in the database because the storage was full', async () => {
  await keyValueStore.setItem('lastTab', 'Books');
  await webTable<string>('values').set('feed', 'from another tab');
  await keyValueStore.multiRemove(await keyValueStore.getAllKeys());
  expect(await keyValueStore.getItem('feed')).toBeNull();
});
