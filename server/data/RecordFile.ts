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
import Database from 'libsql/promise';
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
/** A prepared statement keeps the file open after `close` until it is garbage-collected, so release the lock first. */
const CLOSE = 'pragma locking_mode = normal; select 1 from changes limit 1';

type Key = Pick<Row, 'kind' | 'id'>;

const codeOf = (error: unknown) => String((error as { code?: string }).code);
const isDamage = (error: unknown) => /CORRUPT|NOTADB/.test(codeOf(error));

export function reasonOf(error: unknown) {
  const code = codeOf(error);
  if (/FULL|ENOSPC/.test(code)) return 'The disk is full.';
  if (/BUSY/.test(code)) return 'Another service is using it. Stop that one, or start this one in another folder.';
  if (/READONLY|CANTOPEN|PERM|EACCES|EROFS/.test(code)) return 'This user may not write there.';
  return (error as Error).message;
}

/** Counts records by kind, as in "3 records (2 lists, 1 comments)". */
export function countOf(records: { kind: string }[]) {
  const counts = new Map<string, number>();
  for (const { kind } of records) counts.set(kind, (counts.get(kind) ?? 0) + 1);
  const kinds = [...counts].map(([kind, count]) => `${count} ${kind}`).join(', ');
  return `${records.length} record${records.length === 1 ? '' : 's'}${kinds && ` (${kinds})`}`;
}

/** Quotes a string for SQL. JSON contains no NUL characters, which would end the string early. */
const quote = (text: string | null) => (text === null ? 'null' : `'${text.replaceAll("'", "''")}'`);

// Update existing rows in place, because the messages of a thread are read in insertion order.
const put = ({ kind, id, json }: Row) =>
  `insert into changes values (${quote(kind)}, ${quote(id)}, ${quote(json)}) on conflict (kind, id) do update set json = excluded.json;`;
const remove = ({ kind, id }: Key) => `delete from changes where kind is ${quote(kind)} and id is ${quote(id)};`;

const ROWS_PER_BATCH = 300;

/** A connection to a database file, which it locks against other services. Queries run on another thread. */
class Connection {
  private closing?: Promise<void>;

  private constructor(private readonly database: Database) {}

  static async open(path: string) {
    mkdirSync(dirname(path), { recursive: true });
    // Only the file's owner may read it, because it contains password hashes.
    if (!existsSync(path)) writeFileSync(path, '', { mode: 0o600 });
    const database = new Database(path, {});
    try {
      await database.exec(OPEN);
      return new Connection(database);
    } catch (error) {
      database.close();
      throw error;
    }
  }

  async isSound() {
    const [found] = await this.read<{ quick_check: string }>('pragma quick_check');
    return found?.quick_check === 'ok';
  }

  /** Erases data of deleted records that earlier versions left in the file. Runs only once per file. */
  async clean() {
    const [found] = await this.read<{ user_version: number }>('pragma user_version');
    if (found?.user_version) return;
    // This needs disk space for a copy. If there isn't enough, the next start tries again.
    await Promise.resolve(this.database.exec('vacuum; pragma user_version = 1')).catch(() => {});
  }

  rows = () => this.read<Row>('select kind, id, json from changes order by rowid');

  async write(rows: Row[], removed: Key[] = []) {
    try {
      let text = 'begin;';
      // Write in slices, because a string with all rows could exceed the maximum string length.
      for (const [at, row] of rows.entries()) {
        text += put(row);
        if (at % ROWS_PER_BATCH < ROWS_PER_BATCH - 1) continue;
        await this.database.exec(text);
        text = '';
      }
      await this.database.exec(`${text} ${removed.map(remove).join('')} commit`);
    } catch (error) {
      // This fails if the disk is full, because SQLite has already rolled back.
      await Promise.resolve(this.database.exec('rollback')).catch(() => {});
      throw error;
    }
  }

  close = () => (this.closing ??= this.end());

  private async end() {
    try {
      await this.database.exec(CLOSE);
    } catch (error) {
      if (!isDamage(error)) throw error;
    }
    this.database.close();
  }

  private async read<T>(sql: string) {
    const statement = (await this.database.prepare(sql)) as { all(): Promise<T[]> };
    return statement.all();
  }
}

/** The database file with the records that `Storage` saves. Only one service at a time can use it. */
export class RecordFile {
  private inode = 0;

  private constructor(
    private readonly path: string,
    private connection?: Connection,
  ) {}

  static async open(path: string) {
    const file = new RecordFile(path);
    file.connection = (await file.connect()) ?? (await file.repair());
    file.inode = file.inodeNow();
    return file;
  }

  rows = () => this.connection!.rows();

  async write(rows: Row[], removed: Key[] = []) {
    // Without this check, SQLite would continue to write to the deleted file and report no error.
    if (this.inodeNow() !== this.inode) throw Object.assign(new Error('The file is gone.'), { code: 'ENOENT' });
    await this.connection!.write(rows, removed);
  }

  /** Whether the file was deleted or damaged while in use. If so, call `replace`. */
  isReplaceable = (error: unknown) => isDamage(error) || codeOf(error) === 'ENOENT';

  /** Renames the existing file, if any, and writes these rows to a new one. */
  async replace(rows: Row[]) {
    const { path } = this;
    if (existsSync(path)) {
      const isOther = this.inodeNow() !== this.inode;
      if (isOther) await (await Connection.open(path)).close(); // throws if another service uses it
      renameSync(path, `${path}.${isOther ? 'replaced' : 'damaged'}-${Date.now()}`);
    }
    await this.close();
    this.connection = await this.create(rows);
    this.inode = this.inodeNow();
    console.error(`${path} was deleted or damaged while the service was running. It was written again, complete.`);
  }

  close = async () => this.connection?.close();

  private inodeNow = () => statSync(this.path, { throwIfNoEntry: false })?.ino ?? -1;

  /** Returns undefined if the file is damaged. */
  private async connect() {
    let connection: Connection | undefined;
    try {
      connection = await Connection.open(this.path);
      if (await connection.isSound()) {
        await connection.clean();
        return connection;
      }
    } catch (error) {
      if (!isDamage(error)) throw error;
    }
    await connection?.close();
    return undefined;
  }

  private async repair() {
    const { path } = this;
    const copy = `${path}.damaged-${Date.now()}`;
    copyFileSync(path, copy);
    const { rows, lost } = salvage(readFileSync(path));
    const connection = await this.create(rows);
    const rest = lost.length ? `${countOf(lost)} could not` : 'The rest could not';
    console.error(`${path} is damaged. ${countOf(rows)} could be read and are kept. ${rest}. A copy is in ${copy}`);
    return connection;
  }

  /** Writes the file under a temporary name and renames it when complete, so that a crash can't leave a partial one. */
  private async create(rows: Row[]) {
    const { path } = this;
    const temporary = `${path}.new`;
    for (const name of [temporary, `${temporary}-journal`]) rmSync(name, { force: true });
    const connection = await Connection.open(temporary);
    await connection.write(rows);
    await connection.close();
    rmSync(`${path}-journal`, { force: true }); // otherwise, SQLite would apply the old journal to the new file
    renameSync(temporary, path);
    return Connection.open(path);
  }
}
