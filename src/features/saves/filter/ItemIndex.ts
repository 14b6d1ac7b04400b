import { inFrames } from '@/core/frames';
import { bestMatches, matcherFor, searchable, type Match } from '@/core/text/matchText';
import type { Item } from '@/core/types';
import { StreamingServiceHelper } from '@/features/tv/StreamingServiceHelper';

/**
 * Number of items to search before checking whether to wait for the next frame. A phone searches this many in a few
 * milliseconds.
 */
const BATCH_SIZE = 250;

/**
 * Returns the names of a service: the catalog's, the displayed one and its key, such as "Amazon", "Amazon Prime Video"
 * and "prime". The key of Max is "hbo", a name that many people still use.
 */
function namesOfService(name?: string) {
  const { title, key } = StreamingServiceHelper.getConfigForService(name) ?? {};
  return [name, title, key].map((one) => one?.replace('+', ' plus'));
}

/** Words that people add to a title or genre, as in "the bear show" and "horror movies". */
const KINDS: Record<string, string> = {
  Movies: 'movies films',
  Shows: 'tv shows series',
  Books: 'books novels',
  Podcasts: 'podcasts',
};

const textsOf = ({ title, categories, subcategories, tags, address, watchAvailability }: Item) => ({
  title: searchable(title ?? ''),
  about: searchable(
    [
      [subcategories, tags, address, KINDS[categories?.[0] ?? '']],
      // Movies are "Science Fiction", shows are "Sci-Fi & Fantasy".
      subcategories?.includes('Sci-Fi & Fantasy') ? 'Science Fiction' : '',
      [watchAvailability].flat().flatMap(namesOfService),
    ]
      .flat(2)
      .join(' '),
  ),
});

/** Searches the user's items by title, category, genres, tags, city and services, in steps that don't block rendering. */
export class ItemIndex {
  private readonly texts: ReturnType<typeof textsOf>[] = [];
  private items?: readonly Item[];

  /** `read` is called by the first search, not earlier, because items change more often than users search. */
  constructor(private readonly read: () => readonly Item[]) {}

  /**
   * Returns the matching items, best matches first. Returns null if `isWanted` returns false before the search is
   * complete.
   */
  async find(text: string, isWanted: () => boolean): Promise<Item[] | null> {
    const match = matcherFor(text);
    const items = (this.items ??= this.read());
    const found: { thing: Item; match: Match | null }[] = [];
    const pause = inFrames();
    for (let from = 0; from < items.length; from += BATCH_SIZE) {
      await pause();
      if (!isWanted()) return null;
      items.slice(from, from + BATCH_SIZE).forEach((thing, at) => {
        const { title, about } = (this.texts[from + at] ??= textsOf(thing));
        found.push({ thing, match: match(title, about) });
      });
    }
    return bestMatches(found);
  }
}
