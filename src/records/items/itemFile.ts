import { inFrames } from '@/core/frames';
import type { Item } from '@/core/types';
import { CompressionUtils } from '@/session/cache/CompressionUtils';
import { FileManager } from '@/session/cache/FileManager';

const NAME = 'items_v2.txt';
const RECORDS_PER_LINE = 100;

/** The first line of the file. A file with fewer records than it names was cut off. */
interface Head {
  owner: string;
  count: number;
}

async function pack(records: Item[]) {
  const text = records.map((record) => JSON.stringify(record)).join('\n');
  const packed = await CompressionUtils.compressToBase64(text);
  if (packed === text) throw new Error('The items could not be packed');
  return packed;
}

/**
 * The file with the user's own items: after the head a hundred records in each line, packed for themselves, so that
 * ten thousand are read and written without holding up the screen.
 */
export const itemFile = {
  /** Gives null when there is no file of this user's. Throws when it is damaged. */
  async read(owner: string): Promise<Item[] | null> {
    const text = await FileManager.readFile(NAME, 'utf8');
    if (!text) return null;
    const [first = '', ...lines] = text.split('\n');
    const head = JSON.parse(first) as Head;
    if (head.owner !== owner) return null;
    const pause = inFrames();
    const records: Item[] = [];
    for (const line of lines) {
      const unpacked = await CompressionUtils.decompressFromBase64(line);
      for (const record of unpacked.split('\n')) records.push(JSON.parse(record) as Item);
      await pause();
    }
    if (records.length !== head.count) throw new Error('The item file is not complete');
    return records;
  },

  /** Throws when the file could not be written, or when the records are no longer wanted. */
  async write(owner: string, records: Item[], wanted: () => boolean) {
    const head: Head = { owner, count: records.length };
    const lines = [JSON.stringify(head)];
    const pause = inFrames();
    for (let at = 0; at < records.length; at += RECORDS_PER_LINE) {
      lines.push(await pack(records.slice(at, at + RECORDS_PER_LINE)));
      await pause();
      if (!wanted()) throw new Error('The session has ended');
    }
    if (!(await FileManager.writeFile(NAME, lines.join('\n'), 'utf8'))) {
      throw new Error('The item file could not be written');
    }
  },

  size: () => FileManager.getFileSize(NAME),
  remove: () => FileManager.deleteFile(NAME),
};
