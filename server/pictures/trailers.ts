import { readdirSync } from 'node:fs';
import { join } from 'node:path';

export const CLIPS = join(__dirname, '..', 'clips');

/** File names of the trailers, which tools/art/trailers.ts creates. */
const filmed = new Set(readdirSync(CLIPS));

export function trailerOf(category: string, thirdPartyId: string | number) {
  const name = `${category.toLowerCase()}-${thirdPartyId}.mp4`;
  return filmed.has(name) ? { kvTrailerUrl: `/clips/${name}` } : {};
}
