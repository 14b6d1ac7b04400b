import { fromBase64, toBase64 } from './compression';
import type { Files } from './files';
import { http } from './http';
import { webTable } from './webTable';

const table = webTable<Uint8Array>('files');
/** Folders are stored as entries whose names end in a slash. */
const folderOf = (path: string) => `${path.replace(/\/$/, '')}/`;

async function bytesOf(path: string) {
  const bytes = await table.get(path);
  if (!bytes) throw new Error(`No such file: ${path}`);
  return bytes;
}

export const files: Files = {
  documentsDir: '/documents',
  cachesDir: '/caches',
  mkdir: (path) => table.set(folderOf(path), new Uint8Array()),
  exists: async (path) => !!((await table.get(path)) ?? (await table.get(folderOf(path)))),
  async read(path, encoding) {
    const bytes = await bytesOf(path);
    return encoding === 'base64' ? toBase64(bytes) : new TextDecoder().decode(bytes);
  },
  async write(path, data, encoding) {
    await table.set(path, encoding === 'base64' ? fromBase64(data) : new TextEncoder().encode(data));
    return true;
  },
  size: async (path) => (await table.get(path))?.length ?? 0,
  async list(folder) {
    const start = folderOf(folder);
    const below = (await table.keys()).filter((path) => path.startsWith(start) && path !== start);
    return Array.from(new Set(below.map((path) => path.slice(start.length).split('/')[0]!)));
  },
  async remove(path) {
    const start = folderOf(path);
    const gone = (await table.keys()).filter((key) => key === path || key.startsWith(start));
    await Promise.all(gone.map(table.remove));
  },
  async download(url, path) {
    const response = await http.send(url, {}, 120_000);
    if (!response.ok) throw new Error(`The file could not be fetched (${response.status}).`);
    await table.set(path, new Uint8Array(await response.arrayBuffer()));
  },
};
