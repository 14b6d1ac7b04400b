import { inFrames } from '@/core/frames';
import type { Item } from '@/core/types';
import { CompressionUtils } from '@/session/cache/CompressionUtils';
import { FileManager } from '@/session/cache/FileManager';

const NAME = 'items_v2.txt';
const RECORDS_PER_LINE = 100;
/** The start waits for the file behind a still picture, so reading may take longer than a frame. */
const READ_SHARE_MS = 50;

/** First line of the file. If there are fewer than `count` records, the file was truncated. */
interface Header {
  owner: string;
  count: number;
}

async function compress(records: Item[]) {
  const text = records.map((record) => JSON.stringify(record)).join('\n');
  const packed = await CompressionUtils.compressToBase64(text);
  if (packed === text) throw new Error('The items could not be compressed');
  return packed;
}

/**
 * Reads and writes the user's items. After the header, each line holds 100 records, compressed separately, so that
 * 10,000 items can be processed without blocking the UI.
 */
export const itemFile = {
  /** Resolves to null if there is no file for this user. Throws if the file is corrupt. */
  async read(owner: string): Promise<Item[] | null> {
    const text = await FileManager.readFile(NAME, 'utf8');
    if (!text) return null;
    const [first = '', ...lines] = text.split('\n');
    const head = JSON.parse(first) as Header;
    if (head.owner !== owner) return null;
    const pause = inFrames(READ_SHARE_MS);
    const records: Item[] = [];
    for (const line of lines) {
      const unpacked = await CompressionUtils.decompressFromBase64(line);
      for (const record of unpacked.split('\n')) records.push(JSON.parse(record) as Item);
      await pause();
    }
    if (records.length !== head.count) throw new Error('The item file is truncated');
    return records;
  },

  /** Throws if writing fails or `wanted` turns false. */
  async write(owner: string, records: Item[], wanted: () => boolean) {
    const head: Header = { owner, count: records.length };
    const lines = [JSON.stringify(head)];
    const pause = inFrames();
    for (let at = 0; at < records.length; at += RECORDS_PER_LINE) {
      lines.push(await compress(records.slice(at, at + RECORDS_PER_LINE)));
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
