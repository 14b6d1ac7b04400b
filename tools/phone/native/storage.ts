// Data that the device stores: values, secrets and files.
import { SharedObject } from './expoClasses';
import { bytesOf, config, reportFault } from './host';

const values = new Map(config.stored?.values);
const secrets = new Map(config.stored?.secrets);
const files = new Map(config.stored?.files);

export const stored = () => ({ values: [...values], secrets: [...secrets], files: [...files] });

/** Content of all pictures on the device: a single pixel. */
const PIXEL = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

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
    return bytesOf(PIXEL);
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

const DIRECTORIES = {
  documentDirectory: 'file:///data/',
  cacheDirectory: 'file:///cache/',
  bundleDirectory: 'file:///bundle/',
};

/** Simulates `expo-file-system/legacy`. */
const legacyFiles = {
  ...DIRECTORIES,
  getInfoAsync: async (uri: string) => ({
    exists: files.has(uri),
    isDirectory: false,
    uri,
    size: files.get(uri)?.length ?? 0,
  }),
  async readAsStringAsync(uri: string) {
    const text = files.get(uri);
    if (text === undefined) throw new Error(`There is no file ${uri}`);
    return text;
  },
  writeAsStringAsync: async (uri: string, text: string) => void files.set(uri, text),
  deleteAsync: async (uri: string) => void files.delete(uri),
  readDirectoryAsync: async (folder: string) =>
    [...files.keys()].filter((uri) => uri.startsWith(folder)).map((uri) => uri.slice(folder.length + 1)),
  async downloadAsync(_url: string, uri: string) {
    files.set(uri, PIXEL);
    return { status: 200, uri, headers: {} };
  },
};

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
      ...DIRECTORIES,
      totalDiskSpace: 1e11,
      availableDiskSpace: 1e10,
    },
    ExponentFileSystem: legacyFiles,
    ExpoAsset: { downloadAsync: async (url: string) => `file:///cache/${url.split('/').pop()}` },
  },
};
