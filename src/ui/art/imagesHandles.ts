import { Image } from 'react-native';
import type { Joined } from '@/core/Joined';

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

type Table = Record<string, () => Asset | Asset[]>;
/** A `require` of a picture has no type, so that only lists are known as such. */
type Handle<Load> = Load extends () => infer A ? (unknown extends A ? Picture : Picture[]) : never;
type Handles<T> = { readonly [Name in keyof T]: Handle<T[Name]> };

/**
 * Combines tables of single pictures and frame sequences into one read-only registry. Creates a handle when its name is
 * first read, and sets up a table only if those before it lack the name: a start needs only a few of the hundreds.
 */
export function registry<Tables extends (() => Table)[]>(...tables: Tables) {
  const made = new Map<PropertyKey, Picture | Picture[]>();
  const tableWith = (name: PropertyKey) => tables.find((table) => Object.hasOwn(table(), name))?.();
  const make = (asset: Asset | Asset[]) => (Array.isArray(asset) ? asset.map(handle) : handle(asset));
  const refuse = () => false;

  const get = (_: object, name: string) => {
    const load = made.has(name) ? undefined : tableWith(name)?.[name];
    if (load) made.set(name, make(load()));
    const held = made.get(name);
    return Array.isArray(held) ? [...held] : held;
  };
  return new Proxy({} as Joined<Handles<ReturnType<Tables[number]>>> & object, {
    get: get as never,
    ownKeys: () => tables.flatMap((table) => Object.keys(table())),
    getOwnPropertyDescriptor: (_, name) => (tableWith(name) ? { enumerable: true, configurable: true } : undefined),
    set: refuse,
    defineProperty: refuse,
    deleteProperty: refuse,
  });
}
