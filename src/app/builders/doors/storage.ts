/*
 * Checks storage by round trips: a sample writes `WORDS`, reads them back, removes the entry and
 * lets `sameAs` compare the two texts. The picture samples work on `POSTER` instead and report
 * sizes.
 */
import { compression } from '@/platform/compression';
import { cookies } from '@/platform/cookies';
import { files } from '@/platform/files';
import { formFile } from '@/platform/formFile';
import { keyValueStore } from '@/platform/keyValueStore';
import { pictureEditor } from '@/platform/pictureEditor';
import { secretStore } from '@/platform/secretStore';
import { settings } from '@/platform/settings';
import { temporaryPictures } from '@/platform/temporaryPictures';
import { sameAs, type Door } from './Door';

const POSTER = `${settings.HOST}/pictures/poster/movies/502044.png`;
/**
 * Shared by both stores and by the file, whose name becomes `buildersNote.txt`. An entry that
 * already uses this key would be overwritten and then removed.
 */
const KEY = 'buildersNote';
const WORDS = 'What shall we watch?';

/**
 * `temporaryPictures` and `cookies` take no key, so their effect isn't limited to what the samples
 * here have written.
 */
export const storage: Door[] = [
  {
    name: 'keyValueStore',
    async call() {
      await keyValueStore.setItem(KEY, WORDS);
      const back = await keyValueStore.getItem(KEY);
      // Comes before the comparison, so a text that came back changed doesn't leave its entry
      // behind.
      await keyValueStore.removeItem(KEY);
      return sameAs(WORDS, back);
    },
  },
  {
    name: 'secretStore',
    async call() {
      await secretStore.set(KEY, WORDS);
      const back = await secretStore.get(KEY);
      await secretStore.remove(KEY);
      return sameAs(WORDS, back);
    },
  },
  {
    name: 'files',
    async call() {
      const path = `${files.cachesDir}/${KEY}.txt`;
      await files.write(path, WORDS, 'utf8');
      const back = await files.read(path, 'utf8');
      await files.remove(path);
      return sameAs(WORDS, back);
    },
  },
  {
    name: 'compression',
    // The output of `deflate` goes straight into `inflate`, so a fault in either of them shows up
    // as a difference from `WORDS`.
    call: async () => sameAs(WORDS, await compression.inflate(await compression.deflate(WORDS))),
  },
  {
    name: 'pictureEditor',
    async call() {
      const { width, height } = await pictureEditor.change(POSTER, { size: { width: 40, height: 60 } });
      return { width, height };
    },
  },
  { name: 'temporaryPictures', call: () => temporaryPictures.clean().then(() => 'cleared away') },
  { name: 'formFile', call: async () => `${(await formFile(POSTER, 'image/png', 'poster.png')).size} bytes` },
  { name: 'cookies', call: () => cookies.clearAll().then(() => 'cleared') },
];
