import {
  copyFileSync,
  existsSync,
  mkdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { dirname } from 'node:path';
import Database from 'libsql';
import { type Row, salvage } from './salvage';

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

const codeOf = (error: unknown) => String((error as { code?: string }).code);
const isDamage = (error: unknown) => /CORRUPT|NOTADB/.test(codeOf(error));

/** Says in plain words why a file can't be used. */
export function reasonOf(error: unknown) {
  const code = codeOf(error);
  if (/FULL|ENOSPC/.test(code)) return 'The disk is full.';
  if (/BUSY/.test(code)) return 'Another service is using it. Stop that one, or start this one in another folder.';
  if (/READONLY|CANTOPEN|PERM|EACCES|EROFS/.test(code)) return 'This user may not write there.';
  return (error as Error).message;
}

/** "3 records (2 lists, 1 comments)". */
export function countOf(records: { kind: string }[]) {
  const counts = new Map<string, number>();
  for (const { kind } of records) counts.set(kind, (counts.get(kind) ?? 0) + 1);
  const kinds = [...counts].map(([kind, count]) => `${count} ${kind}`).join(', ');
  return `${records.length} record${records.length === 1 ? '' : 's'}${kinds && ` (${kinds})`}`;
}

/** One connection to a database file, which it locks. */
class Connection {
  private readonly database: Database.Database;
  private readonly put: Database.Statement;
  private readonly remove: Database.Statement;

  constructor(path: string) {
    if (path !== ':memory:') {
      mkdirSync(dirname(path), { recursive: true });
      if (!existsSync(path)) writeFileSync(path, '', { mode: 0o600 }); // it holds password hashes
    }
    this.database = new Database(path);
    try {
      this.database.exec(OPEN); // returns nothing, whatever its type says
      // A changed record keeps its place: conversations are read in the order in which they were written.
      this.put = this.database.prepare(
        'insert into changes values (?, ?, ?) on conflict (kind, id) do update set json = excluded.json',
      );
      this.remove = this.database.prepare('delete from changes where kind is ? and id is ?');
    } catch (error) {
      this.database.close();
      throw error;
    }
  }

  isSound() {
    const [found] = this.database.prepare('pragma quick_check').all() as { quick_check: string }[];
    return found?.quick_check === 'ok';
  }

  rows = () => this.database.prepare('select kind, id, json from changes order by rowid').all() as Row[];

  write(rows: Row[], removed: Pick<Row, 'kind' | 'id'>[] = []) {
    this.database.exec('begin');
    try {
      for (const { kind, id, json } of rows) this.put.run(kind, id, json);
      for (const { kind, id } of removed) this.remove.run(kind, id);
      this.database.exec('commit');
    } catch (error) {
      // A full disk has ended the transaction already.
      if (this.database.inTransaction) this.database.exec('rollback');
      throw error;
    }
  }

  close() {
    if (!this.database.open) return;
    try {
      this.database.exec(CLOSE);
    } catch (error) {
      if (!isDamage(error)) throw error;
    }
    this.database.close();
  }
}

/** The database file with all records that differ from the seed. One service at a time can use it. */
export class RecordFile {
  private connection: Connection;
  private inode?: number;

  /** Opens the file. From a damaged one it takes everything that can still be read. */
  constructor(private readonly path = ':memory:') {
    this.connection = this.connect() ?? this.repair();
    this.inode = this.inodeNow();
  }

  /** All rows, in the order in which they were added. */
  rows = () => this.connection.rows();

  /** Writes rows and removes others, all or none. Throws if the file is no longer there. */
  write(rows: Row[], removed: Pick<Row, 'kind' | 'id'>[] = []) {
    // SQLite would go on writing to the deleted file.
    if (this.inodeNow() !== this.inode) throw Object.assign(new Error('The file is gone.'), { code: 'ENOENT' });
    this.connection.write(rows, removed);
  }

  /** Whether `replace` helps after this error: the file was deleted or damaged while it was in use. */
  isReplaceable = (error: unknown) => isDamage(error) || codeOf(error) === 'ENOENT';

  /** Writes a new file with these rows. */
  replace(rows: Row[]) {
    const { path } = this;
    if (existsSync(path)) {
      const isOther = this.inodeNow() !== this.inode;
      if (isOther) new Connection(path).close(); // fails if it belongs to another service
      renameSync(path, `${path}.${isOther ? 'replaced' : 'damaged'}-${Date.now()}`);
    }
    this.connection.close();
    this.connection = this.create(rows);
    this.inode = this.inodeNow();
    console.error(`${path} was deleted or damaged while the service was running. It was written again, complete.`);
  }

  close = () => this.connection.close();

  private inodeNow = () =>
    this.path === ':memory:' ? undefined : (statSync(this.path, { throwIfNoEntry: false })?.ino ?? -1);

  /** Returns nothing if the file is damaged. */
  private connect() {
    let connection: Connection | undefined;
    try {
      connection = new Connection(this.path);
      if (connection.isSound()) return connection;
    } catch (error) {
      if (!isDamage(error)) throw error;
    }
    connection?.close();
    return undefined;
  }

  private repair() {
    const { path } = this;
    const copy = `${path}.damaged-${Date.now()}`;
    copyFileSync(path, copy);
    const { rows, lost } = salvage(readFileSync(path));
    const connection = this.create(rows);
    const rest = lost.length ? `${countOf(lost)} could not` : 'The rest could not';
    console.error(`${path} is damaged. ${countOf(rows)} could be read and are kept. ${rest}. A copy is in ${copy}`);
    return connection;
  }

  /** Renames a complete file into place, so that a crash can't leave half of one. */
  private create(rows: Row[]) {
    const { path } = this;
    const temporary = `${path}.new`;
    for (const name of [temporary, `${temporary}-journal`]) rmSync(name, { force: true });
    const connection = new Connection(temporary);
    connection.write(rows);
    connection.close();
    rmSync(`${path}-journal`, { force: true }); // it would be applied to the new file
    renameSync(temporary, path);
    return new Connection(path);
  }
}
