import { Image } from 'react-native';

/** A packaged picture: its URL and its size in points. */
export interface Picture {
  readonly uri: string;
  readonly width: number;
  readonly height: number;
}

/** What the bundler returns for a file: a number on phones, the URL in browsers. */
type Asset = number | Picture;

/** Pixels per point of the packaged files. */
const DENSITY = 3;

function handle(asset: Asset): Picture {
  const { uri, width, height } = typeof asset === 'number' ? Image.resolveAssetSource(asset) : asset;
  return { uri, width: width / DENSITY, height: height / DENSITY };
}

type Loaders<T> = Record<string, () => T>;
type Handles<T extends Loaders<unknown>, V> = { readonly [K in keyof T]: V };

/**
 * Combines single pictures and frame sequences into one read-only registry. Creates a handle when its name is first
 * read, because a start needs only a few of the hundreds.
 */
export function registry<P extends Loaders<Asset>, S extends Loaders<Asset[]>>(pictures: P, sequences: S) {
  const made = new Map<string, Picture | Picture[]>();
  const make = (asset: Asset | Asset[]) => (Array.isArray(asset) ? asset.map(handle) : handle(asset));
  const refuse = () => false;

  const get = (loaders: Loaders<Asset | Asset[]>, name: string) => {
    if (!Object.hasOwn(loaders, name)) return undefined;
    const held = made.get(name) ?? make(loaders[name]!());
    made.set(name, held);
    return Array.isArray(held) ? [...held] : held;
  };
  const joined: Loaders<Asset | Asset[]> = { ...pictures, ...sequences };
  return new Proxy(joined, { get, set: refuse, defineProperty: refuse, deleteProperty: refuse }) as unknown as Handles<
    P,
    Picture
  > &
    Handles<S, Picture[]>;
}
