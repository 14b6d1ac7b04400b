import { Image } from 'react-native';

/** A packaged picture: its URL and its size in points. */
export interface Picture {
  readonly uri: string;
  readonly width: number;
  readonly height: number;
}

/** What `require` returns for a picture: a number on phones, an object in browsers. */
type Asset = number | Picture;

/** Number of pixels per point in the packaged files. */
const DENSITY = 3;

function handle(asset: Asset): Picture {
  const { uri, width, height } = typeof asset === 'number' ? Image.resolveAssetSource(asset) : asset;
  return { uri, width: width / DENSITY, height: height / DENSITY };
}

type Loaders = Record<string, () => Asset | Asset[]>;
/**
 * The type of a picture in the registry, or an array if its loader returns several. The test `unknown extends A` is
 * true for a loader with a single `require`, which returns `any`.
 */
type Handle<Load> = Load extends () => infer A ? (unknown extends A ? Picture : Picture[]) : never;
type Handles<T> = { readonly [Name in keyof T]: Handle<T[Name]> };

/**
 * Creates a read-only registry of pictures and frame sequences. Each is resolved when its name is first read, because
 * there are hundreds and the first screens need only a few.
 */
export function registry<T extends object>(loaders: T) {
  const made = new Map<string, Picture | Picture[]>();
  const make = (asset: Asset | Asset[]) => (Array.isArray(asset) ? asset.map(handle) : handle(asset));
  const refuse = () => false;

  const get = (known: Loaders, name: string) => {
    const load = made.has(name) ? undefined : known[name];
    if (load) made.set(name, make(load()));
    const held = made.get(name);
    return Array.isArray(held) ? [...held] : held;
  };
  return new Proxy(loaders as Loaders, {
    get,
    set: refuse,
    defineProperty: refuse,
    deleteProperty: refuse,
  }) as unknown as Handles<T>;
}
