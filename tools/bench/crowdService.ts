import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { openSession } from '../../server/accounts/sessions';
import { catalog } from '../../server/catalog/catalog';
import { firstOf } from '../../server/records/pages';
import { visibleTo } from '../../server/records/visible';
import { idInCrowd } from '../../server/seed/crowd';
import { startService } from '../../server/start';

/** Message that the process sends when it starts and on request. */
export interface Report {
  url: string;
  /** In MB, after garbage collection. */
  memory: number;
  guests: { id: string; token: string }[];
  titles: { title: string; categories: string[]; thirdPartyId: string | number }[];
  lists: string[];
  asks: string[];
  posts: string[];
}

const idsOf = (records: Iterable<{ _id: string }>, most: number) => firstOf(records, most).map(({ _id }) => _id);

/**
 * Runs the service with thousands of records. It has its own process, so that the simulated clients don't slow it down.
 */
async function main() {
  const folder = mkdtempSync(join(tmpdir(), 'korvanta-'));
  const service = await startService({ test: false, crowd: true, file: join(folder, 'service.db') });
  const { url, world } = service;
  const guests = Array.from({ length: Number(process.argv[2]) }, (_, at) => {
    const id = idInCrowd(at + 1);
    return { id, token: openSession(world, id) };
  });
  const titles = catalog.in().map(({ title, categories, thirdPartyId }) => ({ title, categories, thirdPartyId }));
  const open = visibleTo(world, null);
  const isOthers = ({ owner }: { owner: string }) => !guests.some(({ id }) => id === owner);
  const lists = idsOf(open.newestLists(undefined, isOthers), 20);
  const asks = idsOf(open.openAsks(), 20);
  const posts = idsOf(open.newestItems(), 50);
  const tell = () => {
    globalThis.gc!();
    const memory = process.memoryUsage().heapUsed / 1_048_576;
    process.send!({ url, memory, guests, titles, lists, asks, posts } satisfies Report);
  };
  process.on('message', tell);
  process.on('disconnect', () => {
    void service.stop().then(() => {
      rmSync(folder, { recursive: true });
      process.exit();
    });
  });
  tell();
}

void main();
