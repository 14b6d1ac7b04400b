import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import Database from 'libsql';
import { Problem } from '../http/Problem';
import { list, record as fieldsOf, text } from '../http/read';
import { mend } from './mend';
import type { Table } from './Table';
import type { World } from './World';

interface Row {
  kind: string;
  id: string;
  /** The record; null if it was deleted. */
  json: string | null;
}
interface Change extends Row {
  table: Table<{ _id: string }>;
}

const OPEN = `
  pragma locking_mode = exclusive;
  pragma journal_mode = truncate;
  pragma synchronous = full;
  pragma secure_delete = on; -- overwrites what a deleted account leaves
  begin exclusive; -- fails while another service has the file
  create table if not exists changes (kind text, id text, json text, primary key (kind, id)); -- in order of rowid
  commit;
`;
/** A prepared statement keeps the file open after `close` until it is garbage-collected, so the lock is given up first. */
const CLOSE = 'pragma locking_mode = normal; select 1 from changes limit 1';

function open(path: string): Database.Database {
  if (path !== ':memory:') {
    mkdirSync(dirname(path), { recursive: true });
    if (!existsSync(path)) writeFileSync(path, '', { mode: 0o600 }); // it holds password hashes
  }
  const database = new Database(path);
  try {
    database.exec(OPEN); // returns nothing, whatever its type says
    const [found] = database.prepare('pragma quick_check').all() as { quick_check: string }[];
    if (found?.quick_check === 'ok') return database;
  } catch (error) {
    const { code = '' } = error as { code?: string };
    if (code === 'SQLITE_BUSY')
      throw new Error(`Another service is using ${path}. Stop it, or start this one in another folder.`);
    if (!/CORRUPT|NOTADB/.test(code)) throw error;
  }
  database.close();
  renameSync(path, damagedName(path));
  rmSync(`${path}-journal`, { force: true }); // it would be applied to the new file
  return open(path);
}

/** Names a file for what can't be read, and logs it. */
function damagedName(path: string) {
  const name = `${path}.damaged-${Date.now()}`;
  console.error(`Some of ${path} could not be read. It was moved to ${name}`);
  return name;
}

/**
 * Writes what differs from the seed to a database; the world in memory stays what everybody reads. The seed is made anew
 * at each start, so its dates stay fresh: last week's question is still last week's after a month.
 *
 * All changes of one turn of the event loop are one transaction. Wait for `saved()` before you answer.
 */
export class Storage {
  private readonly database: Database.Database;
  private readonly put: Database.Statement;
  private readonly remove: Database.Statement;
  /** "kind/id" of each seeded record: the file has to remember that one was deleted. */
  private readonly seeded: Set<string>;
  /** What changed in this turn, as it was before. */
  private changes = new Map<string, Change>();
  private saving?: Promise<void>;
  private isPaused = false;

  constructor(
    world: World,
    private readonly path = ':memory:',
  ) {
    this.database = open(path);
    // A changed record keeps its place: conversations are read in the order in which they were written.
    this.put = this.database.prepare(
      'insert into changes values (?, ?, ?) on conflict (kind, id) do update set json = excluded.json',
    );
    this.remove = this.database.prepare('delete from changes where kind is ? and id is ?');
    this.seeded = new Set(world.tables().flatMap(([kind, table]) => [...table.keys()].map((id) => `${kind}/${id}`)));
    this.takeOver(path.replace(/(\.db)?$/, '.json'));
    this.load(world);
    for (const [kind, table] of world.tables()) table.watch((id) => this.note(kind, table, id));
  }

  /** Resolves once all changes up to now are on disk. Rejects if they can't be written: then they are undone. */
  saved() {
    return this.saving;
  }

  /** Undoes what `work` has changed if it throws. What it changes after an `await` stays. */
  orUndo<T>(work: () => T): T {
    const earlier = this.changes;
    this.changes = new Map();
    try {
      return work();
    } catch (error) {
      this.undo([...this.changes.values()]);
      this.changes.clear();
      throw error;
    } finally {
      this.changes = new Map([...this.changes, ...earlier]);
    }
  }

  close() {
    if (!this.database.open) return;
    try {
      if (this.saving) this.write();
    } catch {
      // It has been logged, and by now nobody waits for a response.
    }
    this.isPaused = true;
    this.database.exec(CLOSE);
    this.database.close();
  }

  private note(kind: string, table: Change['table'], id: string) {
    const key = `${kind}/${id}`;
    if (this.isPaused || this.changes.has(key)) return;
    const record = table.get(id);
    this.changes.set(key, { kind, id, table, json: record ? JSON.stringify(record) : null });
    if (this.saving) return;
    this.saving = new Promise((resolve) => setImmediate(resolve)).then(() => this.write());
    this.saving.catch(() => {}); // timers and sockets don't wait for it
  }

  private write() {
    const before = [...this.changes.values()];
    this.changes.clear();
    this.saving = undefined;
    const rows = before.flatMap(({ table, kind, id, json }) => {
      const record = table.get(id);
      const now = record ? JSON.stringify(record) : null;
      return now === json ? [] : { kind, id, json: now };
    });
    try {
      if (rows.length) this.putAll(rows);
    } catch (error) {
      console.error(`${this.path} could not be written:`, error);
      this.undo(before);
      throw new Problem('This could not be saved. Please try again later.');
    }
  }

  private putAll(rows: Row[]) {
    this.database.exec('begin');
    try {
      for (const { kind, id, json } of rows)
        if (json === null && !this.seeded.has(`${kind}/${id}`)) this.remove.run(kind, id);
        else this.put.run(kind, id, json);
      this.database.exec('commit');
    } catch (error) {
      // A full disk has ended the transaction already.
      if (this.database.inTransaction) this.database.exec('rollback');
      throw error;
    }
  }

  /** Restores records in place, since others hold them. */
  private undo(changes: Change[]) {
    this.isPaused = true;
    for (const { table, id, json } of changes) {
      const record = table.get(id);
      const before = json === null ? undefined : (JSON.parse(json) as { _id: string });
      if (!before) table.delete(id);
      else if (!record) table.set(id, before);
      else {
        for (const field of Object.keys(record)) if (!(field in before)) Reflect.deleteProperty(record, field);
        Object.assign(record, before);
      }
    }
    this.isPaused = false;
  }

  private load(world: World) {
    const tables = new Map(world.tables());
    const rows = this.database.prepare('select kind, id, json from changes order by rowid').all() as Row[];
    const unreadable = rows.filter(({ kind, id, json }) => {
      const table = tables.get(kind);
      if (json === null) table?.delete(id);
      const record = table && json !== null && mend(parse(json), table.shape);
      if (record) table.add(record);
      return !table || (json !== null && !record);
    });
    if (!unreadable.length) return;
    // Don't copy the database: closing a second handle on it would release its lock.
    writeFileSync(damagedName(this.path), JSON.stringify(unreadable), { mode: 0o600 });
    for (const { kind, id } of unreadable) this.remove.run(kind, id);
  }

  /** Earlier versions kept everything in one JSON file: changed records by kind, and "kind/id" of the deleted ones. */
  private takeOver(path: string) {
    if (!existsSync(path)) return;
    const kept = parse(readFileSync(path, 'utf8'));
    if (!kept) return renameSync(path, damagedName(path));
    const { removed, ...kinds } = fieldsOf(kept);
    const deleted = list(removed).map((name) => {
      const [kind = '', ...id] = text(name).split('/');
      return { kind, id: id.join('/'), json: null };
    });
    const changed = Object.entries(kinds).flatMap(([kind, records]) =>
      list(records).map((one) => ({ kind, id: text(fieldsOf(one)._id), json: JSON.stringify(one) })),
    );
    this.putAll([...deleted, ...changed]);
    renameSync(path, `${path}.old`);
  }
}

function parse(json: string): unknown {
  try {
    return JSON.parse(json);
  } catch {
    return undefined;
  }
}
