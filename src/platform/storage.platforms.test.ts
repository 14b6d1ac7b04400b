import { compression } from './compression';
import { files } from './files';
import { keyValueStore } from './keyValueStore';
import { OWN_KEYS } from './ownKeys';
import { secretStore } from './secretStore';

test('keeps the device’s own values and secrets when sign-out clears the store', async () => {
  await keyValueStore.setItem('lastTab', 'Books');
  await keyValueStore.setItem(`${OWN_KEYS}deviceId`, '1');
  await secretStore.set('authToken', 'secret');
  expect(await keyValueStore.getAllKeys()).toEqual(['lastTab']);
  await keyValueStore.multiRemove(await keyValueStore.getAllKeys());
  expect(await keyValueStore.getItem('lastTab')).toBeNull();
  expect(await keyValueStore.getItem(`${OWN_KEYS}deviceId`)).toBe('1');
  expect(await secretStore.get('authToken')).toBe('secret');
});

test('removes a secret and its shared copy separately', async () => {
  await secretStore.set('authToken', 'own');
  await secretStore.set('authToken', 'shared', 'group');
  await secretStore.remove('authToken');
  expect([await secretStore.get('authToken'), await secretStore.get('authToken', 'group')]).toEqual([null, 'shared']);
  await secretStore.remove('authToken', 'group');
  expect(await secretStore.get('authToken', 'group')).toBeNull();
});

test('restores compressed text of any length and in any script from a file', async () => {
  const text = `${'Amélie 👏 '.repeat(50_000)}end`;
  const path = `${files.documentsDir}/appdata/items.txt`;
  await files.mkdir(`${files.documentsDir}/appdata`);
  await files.write(path, await compression.deflate(text), 'base64');
  expect(await files.size(path)).toBeLessThan(10_000);
  expect(await compression.inflate(await files.read(path, 'base64'))).toBe(text);
  expect(await files.list(`${files.documentsDir}/appdata`)).toEqual(['items.txt']);

  await files.remove(path);
  expect(await files.exists(path)).toBe(false);
  await expect(files.read(path, 'base64')).rejects.toThrow();
  await expect(compression.inflate('no such thing')).rejects.toBeDefined();
});
