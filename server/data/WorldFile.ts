import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { safely } from '../safely';
import type { World } from './World';

type Saved = Record<string, { _id: string }[]>;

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
    const saved = JSON.parse(readFileSync(this.path, 'utf8')) as Saved;
    for (const [name, table] of this.world.tables()) for (const record of saved[name] ?? []) table.add(record);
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
    const saved: Saved = {};
    for (const [name, table] of this.world.tables()) {
      saved[name] = table.where((record) => this.seed.get(`${name}/${record._id}`) !== JSON.stringify(record));
    }
    const text = JSON.stringify(saved);
    if (text === this.written) return;
    mkdirSync(dirname(this.path), { recursive: true });
    // Under another name first: a crash in the middle must not leave half a file.
    writeFileSync(`${this.path}.new`, text, { mode: 0o600 });
    renameSync(`${this.path}.new`, this.path);
    this.written = text;
  }
}
