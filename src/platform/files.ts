import * as FileSystem from 'expo-file-system/legacy';
import { within } from './settle';

export type Encoding = 'utf8' | 'base64';

export interface Files {
  readonly documentsDir: string;
  readonly cachesDir: string;
  mkdir(path: string): Promise<void>;
  exists(path: string): Promise<boolean>;
  read(path: string, encoding: Encoding): Promise<string>;
  write(path: string, data: string, encoding: Encoding): Promise<true>;
  size(path: string): Promise<number>;
  /** Resolves to names, not full paths. */
  list(folder: string): Promise<string[]>;
  remove(path: string): Promise<void>;
  download(url: string, path: string): Promise<void>;
}

const DOWNLOAD_TIMEOUT_MS = 120_000;
const withoutSlash = (path: string | null) => (path ?? '').replace(/\/$/, '');

export const files: Files = {
  documentsDir: withoutSlash(FileSystem.documentDirectory),
  cachesDir: withoutSlash(FileSystem.cacheDirectory),
  mkdir: (path) => within(FileSystem.makeDirectoryAsync(path, { intermediates: true })),
  exists: async (path) => (await within(FileSystem.getInfoAsync(path))).exists,
  read: (path, encoding) => within(FileSystem.readAsStringAsync(path, { encoding }), 30_000),
  async write(path, data, encoding) {
    await within(FileSystem.writeAsStringAsync(path, data, { encoding }), 30_000);
    return true;
  },
  async size(path) {
    const info = await within(FileSystem.getInfoAsync(path));
    return info.exists ? info.size : 0;
  },
  list: (folder) => within(FileSystem.readDirectoryAsync(folder)),
  remove: (path) => within(FileSystem.deleteAsync(path, { idempotent: true })),
  async download(url, path) {
    const { status } = await within(FileSystem.downloadAsync(url, path), DOWNLOAD_TIMEOUT_MS);
    if (status >= 400) throw new Error(`The file could not be fetched (${status}).`);
  },
};
