// What the device keeps: values, secrets and files.
import { SharedObject } from './expoClasses';
import { bytesOf, config, reportFault } from './host';

const values = new Map(config.stored?.values);
const secrets = new Map(config.stored?.secrets);
const files = new Map<string, string>();

export const stored = () => ({ values: [...values], secrets: [...secrets] });

/** What every picture of the device looks like: one dot. */
const DOT = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

class FileSystemFile extends SharedObject {
  uri: string;
  constructor(path: string) {
    super();
    this.uri = String(path);
  }
  get exists() {
    return files.has(this.uri);
  }
  get size() {
    return files.get(this.uri)?.length ?? 0;
  }
  validatePath() {}
  info() {
    return { exists: this.exists, uri: this.uri };
  }
  create() {
    files.set(this.uri, '');
  }
  write(text: string) {
    files.set(this.uri, text);
  }
  textSync() {
    return files.get(this.uri);
  }
  async text() {
    if (!this.exists) throw new Error(`There is no file ${this.uri}`);
    return files.get(this.uri);
  }
  bytesSync() {
    return bytesOf(DOT);
  }
  async bytes() {
    return this.bytesSync();
  }
  delete() {
    files.delete(this.uri);
  }
  copy(to: FileSystemFile) {
    files.set(to.uri, files.get(this.uri) ?? '');
  }
  move(to: FileSystemFile) {
    this.copy(to);
    this.delete();
    this.uri = to.uri;
  }
  open() {
    return {};
  }
}

class FileSystemDirectory extends SharedObject {
  uri: string;
  constructor(path: string) {
    super();
    this.uri = String(path);
  }
  get exists() {
    return true;
  }
  validatePath() {}
  create() {}
  delete() {}
  listAsRecords() {
    return [];
  }
  info() {
    return { exists: true };
  }
}

type Done<T> = (error: null, result?: T) => void;

function setSecret(value: unknown, key: string) {
  if (!/^[\w.-]+$/.test(key)) reportFault(`The keychain takes no key like ${key}`);
  if (typeof value === 'string') secrets.set(key, value);
  else reportFault(`The keychain takes texts only, not the value of ${key}`);
}

const multiGet = (keys: string[], done: Done<[string, string | null][]>) =>
  done(
    null,
    keys.map((key) => [key, values.get(key) ?? null]),
  );

function multiSet(pairs: [string, unknown][], done: Done<void>) {
  for (const [key, value] of pairs) {
    if (typeof value === 'string') values.set(key, value);
    else reportFault(`The device's store takes texts only, not the value of ${key}`);
  }
  done(null);
}

export const storageModules = {
  react: {
    RNCAsyncStorage: {
      multiGet,
      multiSet,
      multiRemove(keys: string[], done: Done<void>) {
        for (const key of keys) values.delete(key);
        done(null);
      },
      getAllKeys: (done: Done<string[]>) => done(null, [...values.keys()]),
      clear(done: Done<void>) {
        values.clear();
        done(null);
      },
    },
  },
  expo: {
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => secrets.get(key) ?? null,
      getValueWithKeySync: (key: string) => secrets.get(key) ?? null,
      setValueWithKeyAsync: async (value: unknown, key: string) => setSecret(value, key),
      setValueWithKeySync: setSecret,
      deleteValueWithKeyAsync: async (key: string) => void secrets.delete(key),
    },
    FileSystem: {
      FileSystemFile,
      FileSystemDirectory,
      documentDirectory: 'file:///data/',
      cacheDirectory: 'file:///cache/',
      bundleDirectory: 'file:///bundle/',
      totalDiskSpace: 1e11,
      availableDiskSpace: 1e10,
    },
    ExpoAsset: { downloadAsync: async (url: string) => `file:///cache/${url.split('/').pop()}` },
  },
};
