import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Provider } from '@/core/Provider';
import { PROVIDERS, PROVIDERS_BY_COUNTRY, type ProviderRow } from '@/features/tv/providerTable';

const SRC = join(__dirname, '../../src');

/** Maps the app's names for the pictures of streaming services to their file names. */
const files = new Map(
  Array.from(
    readFileSync(join(SRC, 'ui/art/imagesServices.ts'), 'utf8').matchAll(/(\w+): .*@\/images\/(.+)'/g),
    ([, name = '', file = '']) => [name, file],
  ),
);
const served = new Set(files.values());

const address = (picture?: string) => picture && `/pictures/provider/${encodeURI(files.get(picture) ?? '')}`;

/** Streaming services that Roku players list under a name that differs from the app's. */
const CHANNELS: Record<string, string> = {
  prime: 'Prime Video',
  itunes: 'Apple TV',
  google: 'Google Play Movies & TV',
};

function provider(key: keyof typeof PROVIDERS): Provider {
  const row: ProviderRow = PROVIDERS[key];
  return {
    ...row,
    dogear: address(row.dogear),
    logo: address(row.logo),
    card: address(row.card),
    key,
    id: row.watchAvailabilityKey,
    rokuName: CHANNELS[key] ?? row.title,
  };
}

const tableOf = (keys: (keyof typeof PROVIDERS)[]) => Object.fromEntries(keys.map((key) => [key, provider(key)]));

/** The streaming services of each country, most important first. */
export const providers = { US: tableOf(PROVIDERS_BY_COUNTRY.US), CA: tableOf(PROVIDERS_BY_COUNTRY.CA) };

/** Returns a provider's picture, or undefined for any other file. */
export function providerPicture(path: string) {
  const file = path.replace('/pictures/provider/', '');
  if (!served.has(file)) return undefined;
  const type = file.endsWith('.jpg') ? 'image/jpeg' : 'image/png';
  return { type, data: readFileSync(join(SRC, 'images', file)) };
}
