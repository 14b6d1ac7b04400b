import { GenreHelper } from '@/core/genres/GenreHelper';
import { checks } from '@/session/checks';
import { session } from '@/session/session';

/** Sorts the main genres first, starting with those that the user has picked. Removes duplicates. */
export function sortGenres(found: readonly string[], categories: readonly string[]) {
  const category = checks.getProperCategory(categories[0] ?? '');
  const table = GenreHelper.getParentGenres(category);
  const picked = session.user.userSelectedGenre ?? {};
  const own = new Set(categories.flatMap((name) => picked[name] ?? []));
  const weight = (genre: string) => {
    const place = table.indexOf(genre);
    if (place < 0) return 2 * table.length;
    return own.has(genre) ? place : place + table.length;
  };
  return Array.from(new Set(found)).sort((one, other) => weight(one) - weight(other));
}
