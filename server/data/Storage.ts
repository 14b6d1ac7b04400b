import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { Problem } from '../http/Problem';
import { list, record as fieldsOf, text } from '../http/read';
import { safely } from '../safely';
import { mend } from './mend';
import { countOf, reasonOf, RecordFile } from './RecordFile';
import type { Row } from './salvage';
import { conversationsOf, rowsWith, threadOf } from './samples';
import type { Table } from './Table';
import type { World } from './World';

interface Change extends Row {
  table: Table<{ _id: string }>;
}
/** Returns the id in "kind/id". */
const idIn = (key: string) => key.slice(key.indexOf('/') + 1);

/** Changed records by "kind/id", as they were before the change. */
type Changes = Map<string, Change>;

/** Changes that are stored or undone together. */
interface Transaction {
  changes: Changes;
  callbacks: (() => void)[];
}
/** Changes that are written together. `saved` settles once they are on disk or have failed. */
interface Batch extends Transaction {
  saved: Promise<void>;
  resolve(): void;
  reject(problem: Problem): void;
}

/**
 * Saves the in-memory `World` to a database. Leaves out most untouched sample data, which is created again at each
 * start, so that its dates stay recent. Changes made in the same turn of the event loop are written together. Wait for
 * `saved()` before responding to a write.
 */
export class Storage {
  private file?: RecordFile;
  /** "kind/id" of each sample record. If one is deleted, the file needs a row that marks it as deleted. */
  private readonly seeded: Set<string>;
  /** "kind/id" of each record in the file. */
  private readonly stored = new Set<string>();
  private writing?: Batch;
  private next?: Batch;
  /** Changes made so far by the current call to `orUndo`. */
  private current?: Transaction;
  private isPaused = false;
  /** Why the latest write failed. Empty if it succeeded. */
  private trouble = '';
  /**
   * Number of changes so far. To find out whether a request changed anything, compare the numbers before and after it.
   */
  changeCount = 0;

  private constructor(
    private readonly world: World,
    private readonly path: string,
  ) {
    this.seeded = new Set(world.tables().flatMap(([kind, table]) => [...table.keys()].map((id) => `${kind}/${id}`)));
  }

  /**
   * Loads the stored changes into the world. Without a path, nothing is stored. `mainUser` is the id of the sample user
   * whose account is printed at startup.
   */
  static async open(world: World, path = '', mainUser = '') {
    const storage = new Storage(world, path);
    try {
      if (path) {
        storage.file = await RecordFile.open(path);
        await storage.takeOver(path.replace(/(\.db)?$/, '.json'));
        await storage.load(storage.file);
        const residents = new Set([mainUser, ...world.sessions.all().map(({ userId }) => userId)]);
        // If this fails because the disk is full, the next start tries again.
        await storage.keepSamplesOf([...residents].filter((id) => world.users.has(id))).catch(() => {});
      }
    } catch (error) {
      throw new Problem(`${path} can't be used. ${reasonOf(error)}`);
    }
    for (const [kind, table] of world.tables()) table.watch((id) => storage.note(kind, table, id));
    return storage;
  }

  /**
   * Resolves once all changes so far are on disk. If they can't be written, they are undone and the promise rejects.
   */
  saved() {
    return (this.next ?? this.writing)?.saved;
  }

  /**
   * Runs `work`, and undoes its changes if it throws. Doesn't undo the changes of an async function, because it rejects
   * instead of throwing.
   */
  orUndo<T>(work: () => T): T {
    if (this.current) return work();
    const transaction: Transaction = { changes: new Map(), callbacks: [] };
    this.current = transaction;
    try {
      const result = work();
      this.current = undefined;
      for (const callback of transaction.callbacks) this.onceSaved(callback);
      return result;
    } catch (error) {
      this.current = undefined;
      this.undo(transaction.changes);
      throw error;
    }
  }

  /**
   * Calls back after all changes so far have been written to disk. If that fails, never calls back. Use it to notify
   * other users.
   */
  onceSaved(callback: () => void) {
    const pending = this.current ?? this.next ?? this.writing;
    if (pending) pending.callbacks.push(callback);
    else callback();
  }

  async close() {
    // Ignore errors: they have been logged, and no request is waiting for the result anymore.
    while (this.saved()) await this.saved()!.catch(() => {});
    this.isPaused = true;
    await this.file?.close();
  }

  private note(kind: string, table: Change['table'], id: string) {
    if (this.isPaused) return;
    this.changeCount += 1;
    const key = `${kind}/${id}`;
    const { changes } = (this.next ??= this.begin());
    const own = this.current?.changes;
    if (changes.has(key) && (!own || own.has(key))) return;
    const record = table.get(id);
    const change = { kind, id, table, json: record ? JSON.stringify(record) : null };
    if (own && !own.has(key)) own.set(key, change);
    if (!changes.has(key)) changes.set(key, change);
  }

  private begin(): Batch {
    let settle!: Pick<Batch, 'resolve' | 'reject'>;
    const saved = new Promise<void>((resolve, reject) => (settle = { resolve, reject }));
    // Changes by timers and sockets don't wait for `saved`, so without this, a failed write would be an unhandled
    // rejection.
    saved.catch(() => {});
    setImmediate(() => void this.write());
    return { changes: new Map(), callbacks: [], saved, ...settle };
  }

  private async write() {
    if (this.writing || !this.next) return;
    const batch = (this.writing = this.next);
    this.next = undefined;
    const rows = [...batch.changes.values()].flatMap(({ table, kind, id, json }) => {
      const record = table.get(id);
      const now = record ? JSON.stringify(record) : null;
      return now === json ? [] : { kind, id, json: now };
    });
    try {
      if (rows.length) await this.putAll(rows);
      this.writing = undefined;
      for (const callback of batch.callbacks) safely('after saving', callback)();
      batch.resolve();
    } catch (error) {
      this.refuse(batch, reasonOf(error));
    }
    // More changes may have been made in the meantime.
    setImmediate(() => void this.write());
  }

  private refuse(batch: Batch, reason: string) {
    if (reason !== this.trouble) console.error(`Nothing can be saved in ${this.path}. ${reason} Users are told so.`);
    this.trouble = reason;
    // Also undo later changes, because they may depend on the failed ones.
    const failed = this.next ? [this.next, batch] : [batch];
    this.next = undefined;
    this.writing = undefined;
    this.isPaused = true;
    for (const { changes } of failed) this.undo(changes);
    this.isPaused = false;
    for (const { reject } of failed) reject(new Problem('This could not be saved. Please try again later.'));
  }

  private isUnstoredSample = (key: string) => this.seeded.has(key) && !this.stored.has(key);

  /**
   * Returns the changes and, if they concern a sample post, all unchanged records in its conversation. Otherwise, the
   * next start would give new dates to these records only: the suggestions for an old ask, for example, would appear as
   * news.
   */
  private withConversations(changed: Row[]) {
    const threads = changed.flatMap(({ id }) => threadOf(this.world, id));
    if (!threads.some(this.isUnstoredSample)) return changed;
    const keys = new Set(changed.map(({ kind, id }) => `${kind}/${id}`));
    const isWanted = (key: string) => this.isUnstoredSample(key) && !keys.has(key);
    return [...changed, ...conversationsOf(this.world, threads, isWanted)];
  }

  private async putAll(changed: Row[]) {
    if (!this.file) return;
    const rows = this.withConversations(changed);
    const isGone = ({ kind, id, json }: Row) => json === null && !this.seeded.has(`${kind}/${id}`);
    try {
      await this.file.write(
        rows.filter((row) => !isGone(row)),
        rows.filter(isGone),
      );
    } catch (error) {
      if (!this.file.isReplaceable(error)) throw error;
      await this.file.replace(this.allRows(rows));
    }
    for (const row of rows) this.stored[isGone(row) ? 'delete' : 'add'](`${row.kind}/${row.id}`);
    if (this.trouble) console.error(`${this.path} can be written again.`);
    this.trouble = '';
  }

  /** Returns all rows for a new file: the ones stored so far and those for these changes. */
  private allRows(changed: Row[]) {
    const keys = new Set([...this.stored, ...changed.map(({ kind, id }) => `${kind}/${id}`)]);
    return this.world.tables().flatMap(([kind, table]) => {
      const records = table.all().filter(({ _id }) => keys.has(`${kind}/${_id}`));
      const deleted = [...this.seeded].filter((key) => key.startsWith(`${kind}/`) && keys.has(key));
      return [
        ...records.map((record): Row => ({ kind, id: record._id, json: JSON.stringify(record) })),
        ...deleted
          .map((key) => key.slice(kind.length + 1))
          .filter((id) => !table.has(id))
          .map((id): Row => ({ kind, id, json: null })),
      ];
    });
  }

  /** Restores records in place, because other code has references to them. */
  private undo(changes: Changes) {
    for (const { table, id, json } of changes.values()) {
      const record = table.get(id);
      const before = json === null ? undefined : (JSON.parse(json) as { _id: string });
      if (!before) table.delete(id);
      else if (!record) table.set(id, before);
      else {
        for (const field of Object.keys(record)) if (!(field in before)) Reflect.deleteProperty(record, field);
        Object.assign(record, before);
      }
    }
  }

  private async load(file: RecordFile) {
    const tables = new Map(this.world.tables());
    const rows = await file.rows();
    for (const { kind, id } of rows) this.stored.add(`${kind}/${id}`);
    const unreadable = rows.filter(({ kind, id, json }) => {
      const table = tables.get(kind);
      if (json === null) table?.delete(id);
      const record = table && json !== null && mend(parse(json), table.shape);
      if (record) table.add(record);
      return !table || (json !== null && !record);
    });
    if (!unreadable.length) return;
    const copy = `${this.path}.unreadable-${Date.now()}`;
    // Don't copy the database: closing a second handle on it would release its lock.
    writeFileSync(copy, JSON.stringify(unreadable), { mode: 0o600 });
    console.error(`${countOf(unreadable)} of ${this.path} could not be read and are now in ${copy}. The rest is kept.`);
    await file.write([], unreadable);
    for (const { kind, id } of unreadable) this.stored.delete(`${kind}/${id}`);
  }

  /**
   * Stores the sample records that belong to these users. Otherwise, they would get new dates at each start, and soon
   * look newer than everything that the users have added themselves.
   */
  private async keepSamplesOf(userIds: string[]) {
    const isStored = ({ _id }: { _id: string }) => this.stored.has(`games/${_id}`);
    for (const userId of userIds) {
      const games = this.world.gamesByUser.get(userId);
      // The sample data contains games up to the day of the start, but the user hasn't played these.
      if (games.some(isStored)) for (const game of games) if (!isStored(game)) this.world.games.delete(game._id);
    }
    // Earlier versions stored posts without their conversations.
    const posts = [...this.stored].flatMap((key) => threadOf(this.world, idIn(key)));
    const rows = rowsWith(this.world, [...userIds, ...posts.map(idIn)], this.isUnstoredSample);
    if (rows.length) await this.putAll(rows);
  }

  /**
   * Imports the JSON file that earlier versions wrote. It contains changed records by kind, and "kind/id" of deleted
   * ones.
   */
  private async takeOver(path: string) {
    if (!existsSync(path)) return;
    const kept = parse(readFileSync(path, 'utf8'));
    if (!kept) {
      console.error(`${path} could not be read and is now ${path}.damaged`);
      return renameSync(path, `${path}.damaged`);
    }
    const { removed, ...kinds } = fieldsOf(kept);
    const deleted = list(removed, Infinity).map((name) => {
      const [kind = '', ...id] = text(name).split('/');
      return { kind, id: id.join('/'), json: null };
    });
    const changed = Object.entries(kinds).flatMap(([kind, records]) =>
      list(records, Infinity).map((one) => ({ kind, id: text(fieldsOf(one)._id), json: JSON.stringify(one) })),
    );
    await this.putAll([...deleted, ...changed]);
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
