import { copyFileSync, existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { list } from '../http/read';
import { safely } from '../safely';
import { mend } from './mend';
import type { World } from './World';

/** Changed records by table, and as `removed` the "table/id" of those that are gone. */
type Saved = Record<string, unknown[]>;

/** What the file holds; nothing when it can't be read at all. */
function read(path: string) {
  try {
    return JSON.parse(readFileSync(path, 'utf8')) as Saved | null;
  } catch {
    return null;
  }
}

/**
 * Keeps in one file what differs from the seed. The rest is made anew at each start, so its dates stay fresh:
 * last week's question is still last week's after a month.
 */
export class WorldFile {
  private readonly seed = new Map<string, string>();
  private written = '';
  private timer: NodeJS.Timeout | undefined;

  constructor(
    private readonly path: string,
    private readonly world: World,
  ) {
    for (const [name, table] of world.tables()) {
      for (const record of table.values()) this.seed.set(`${name}/${record._id}`, JSON.stringify(record));
    }
    if (existsSync(path)) this.load();
  }

  private load() {
    const saved = read(this.path);
    const removed = new Set(list(saved?.removed));
    let isWhole = saved !== null;
    for (const [name, table] of this.world.tables()) {
      for (const kept of list(saved?.[name])) {
        const record = mend(kept, table.shape);
        if (record) table.add(record);
        else isWhole = false;
      }
      for (const id of table.keys()) if (removed.has(`${name}/${id}`)) table.delete(id);
    }
    if (isWhole) return;
    copyFileSync(this.path, `${this.path}.damaged`);
    console.error(`Some of ${this.path} could not be read. The file as it was lies beside it.`);
  }

  /** Writes soon; several changes share one writing. */
  changed() {
    this.timer ??= setTimeout(
      safely('saving', () => this.write()),
      500,
    );
  }

  write() {
    clearTimeout(this.timer);
    this.timer = undefined;
    const removed = new Set(this.seed.keys());
    const saved: Saved = {};
    for (const [name, table] of this.world.tables()) {
      saved[name] = table.where((record) => this.seed.get(`${name}/${record._id}`) !== JSON.stringify(record));
      for (const id of table.keys()) removed.delete(`${name}/${id}`);
    }
    saved.removed = [...removed];
    const text = JSON.stringify(saved);
    if (text === this.written) return;
    mkdirSync(dirname(this.path), { recursive: true });
    // Under another name first: a crash in the middle must not leave half a file.
    writeFileSync(`${this.path}.new`, text, { mode: 0o600 });
    renameSync(`${this.path}.new`, this.path);
    this.written = text;
  }
}
