import { inFrames } from '@/core/frames';
import type { Item } from '@/core/types';
import { CompressionUtils } from '@/session/cache/CompressionUtils';
import { FileManager } from '@/session/cache/FileManager';

const NAME = 'items_v2.txt';
const RECORDS_PER_BLOCK = 100;

interface Header {
  owner: string;
  /** The newest `lastUpdateDate` of all records. */
  newest: string;
  /** Length of the text below the header. If it differs, the file was truncated. */
  length: number;
}

/** Up to 100 records that are still compressed. */
export interface PackedItems {
  /** The records' keys as a JSON array, so that a record can be found without unpacking the others. */
  keys: string;
  /** Returns the same records each time. Throws if the block is corrupt. */
  unpack(): Item[];
}

const newestOf = (records: Item[], newest: string) =>
  records.reduce(
    (latest, { lastUpdateDate }) => (lastUpdateDate && lastUpdateDate > latest ? lastUpdateDate : latest),
    newest,
  );

const parse = (text: string) => text.split('\n').map((record) => JSON.parse(record) as Item);

async function compress(records: Item[]) {
  const text = records.map((record) => JSON.stringify(record)).join('\n');
  const packed = await CompressionUtils.compressToBase64(text);
  if (packed === text) throw new Error('The items could not be compressed');
  return packed;
}

/**
 * Reads and writes the user's items. After the header, each pair of lines holds the keys of up to 100 records and the
 * compressed records. So the app only has to parse the header when it starts, however many items there are.
 */
export const itemFile = {
  /** Resolves to null if there is no usable file for this user. */
  async read(owner: string): Promise<{ newest: string; blocks: PackedItems[] } | null> {
    const text = await FileManager.readFile(NAME, 'utf8');
    if (!text) return null;
    const end = text.indexOf('\n') + 1;
    const head = JSON.parse(text.slice(0, end)) as Header;
    if (head.owner !== owner || head.length !== text.length - end) return null;
    const inflate = await CompressionUtils.loadInflate();
    const lines = text.slice(end).split('\n');
    const blocks: PackedItems[] = [];
    for (let at = 0; at + 1 < lines.length; at += 2) {
      let records: Item[] | undefined;
      const unpack = () => (records ??= parse(inflate(lines[at + 1]!)));
      blocks.push({ keys: lines[at]!, unpack });
    }
    return { newest: head.newest, blocks };
  },

  /** Rejects if writing fails, or if `wanted` returns false because the session has ended. */
  async write(owner: string, items: Map<string, Item>, wanted: () => boolean) {
    const keys = Array.from(items.keys());
    const records = Array.from(items.values());
    const lines: string[] = [];
    let newest = '';
    const pause = inFrames();
    for (let at = 0; at < records.length; at += RECORDS_PER_BLOCK) {
      const block = records.slice(at, at + RECORDS_PER_BLOCK);
      newest = newestOf(block, newest);
      lines.push(JSON.stringify(keys.slice(at, at + RECORDS_PER_BLOCK)), await compress(block));
      await pause();
      if (!wanted()) throw new Error('The session has ended');
    }
    const body = lines.join('\n');
    const head: Header = { owner, newest, length: body.length };
    if (!(await FileManager.writeFile(NAME, `${JSON.stringify(head)}\n${body}`, 'utf8'))) {
      throw new Error('The item file could not be written');
    }
  },

  size: () => FileManager.getFileSize(NAME),
  remove: () => FileManager.deleteFile(NAME),
};
