import { closeSync, copyFileSync, existsSync, mkdirSync, openSync, readFileSync, renameSync, rmSync } from 'node:fs';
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
  begin exclusive; -- fails while another service has the file
  create table if not exists records (kind text, id text, json text, primary key (kind, id)) without rowid;
  commit;
`;
/** A prepared statement keeps the file open after `close` until it is garbage-collected, so the lock is given up first. */
const CLOSE = 'pragma locking_mode = normal; select 1 from records limit 1';

function open(path: string): Database.Database {
  if (path !== ':memory:') {
    mkdirSync(dirname(path), { recursive: true });
    closeSync(openSync(path, 'a', 0o600)); // it holds password hashes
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

/** Tells where a damaged file was put. */
function damagedName(path: string) {
  const copy = `${path}.damaged-${Date.now()}`;
  console.error(`Some of ${path} could not be read. The file as it was: ${copy}`);
  return copy;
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
  /** What changed in this turn, as it was before. */
  private readonly changes = new Map<string, Change>();
  private saving?: Promise<void>;
  private isPaused = false;

  constructor(
    world: World,
    private readonly path = ':memory:',
  ) {
    this.database = open(path);
    this.put = this.database.prepare('insert or replace into records values (?, ?, ?)');
    this.takeOver(path.replace(/(\.db)?$/, '.json'));
    this.load(world);
    for (const [kind, table] of world.tables()) table.watch((id) => this.note(kind, table, id));
  }

  /** Resolves once all changes up to now are on disk. Rejects if they can't be written: then they are undone. */
  saved() {
    return this.saving;
  }

  close() {
    if (!this.database.open) return;
    try {
      if (this.saving) this.write();
    } catch {
      // It has been logged, and whoever asked for the change hears of it.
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
      for (const { kind, id, json } of rows) this.put.run(kind, id, json);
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
    const unreadable = (this.database.prepare('select kind, id, json from records').all() as Row[]).filter(
      ({ kind, id, json }) => {
        const table = tables.get(kind);
        if (json === null) table?.delete(id);
        const record = table && json !== null && mend(parse(json), table.shape);
        if (record) table.add(record);
        return !table || (json !== null && !record);
      },
    );
    if (!unreadable.length) return;
    copyFileSync(this.path, damagedName(this.path));
    const remove = this.database.prepare('delete from records where kind is ? and id is ?');
    for (const { kind, id } of unreadable) remove.run(kind, id);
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
