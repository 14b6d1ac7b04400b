import { Image } from 'react-native';

/** A packaged picture: its address and its size in points. */
export interface Picture {
  readonly uri: string;
  readonly width: number;
  readonly height: number;
}

/** What the bundler gives for a file: a number on phones, the address in browsers. */
type Asset = number | Picture;

/** Pixels per point of the packaged files. */
const DENSITY = 3;

function handle(asset: Asset): Picture {
  const { uri, width, height } = typeof asset === 'number' ? Image.resolveAssetSource(asset) : asset;
  return { uri, width: width / DENSITY, height: height / DENSITY };
}

type Loaders<T> = Record<string, () => T>;
type Handles<T extends Loaders<unknown>, V> = { readonly [K in keyof T]: V };

/** A read-only object that makes each value when its name is first read, and keeps it. */
function lazily<T, V, L extends Loaders<T>>(loaders: L, make: (loaded: T) => V, give = (value: V) => value) {
  const made = new Map<string, V>();
  const rows = Object.entries(loaders).map(([name, load]) => {
    const get = () => {
      if (!made.has(name)) made.set(name, make(load()));
      return give(made.get(name) as V);
    };
    return [name, { get, enumerable: true }] as const;
  });
  return Object.fromEntries(rows) as { [K in keyof L]: PropertyDescriptor };
}

/** Joins single pictures and frame sequences in one registry; no file is touched before its name is read. */
export function registry<P extends Loaders<Asset>, S extends Loaders<Asset[]>>(pictures: P, sequences: S) {
  const frames = lazily(
    sequences,
    (assets: Asset[]) => assets.map(handle),
    (list) => [...list],
  );
  const properties = { ...lazily(pictures, handle), ...frames };
  return Object.freeze(Object.defineProperties({}, properties)) as Handles<P, Picture> & Handles<S, Picture[]>;
}
