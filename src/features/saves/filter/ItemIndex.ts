import { inFrames } from '@/core/frames';
import { bestMatches, matcherFor, searchable, type Match } from '@/core/text/matchText';
import type { Item } from '@/core/types';

/** So many items are searched at a stretch: a few milliseconds' work on a phone. */
const PART = 250;

const textsOf = ({ title, subcategories, tags, watchAvailability }: Item) => ({
  title: searchable(title ?? ''),
  about: searchable([subcategories, tags, watchAvailability].flat().join(' ')),
});

/** Finds items by what the user remembers of them. Thousands are searched in steps, between which the screen draws. */
export class ItemIndex {
  private readonly texts: ReturnType<typeof textsOf>[] = [];
  private items?: readonly Item[];

  /** The items are read at the first search: they change more often than anybody searches. */
  constructor(private readonly read: () => readonly Item[]) {}

  /** The best first. Gives nothing when nobody wants it any more. */
  async find(text: string, isWanted: () => boolean): Promise<Item[] | null> {
    const match = matcherFor(text);
    const items = (this.items ??= this.read());
    const found: { thing: Item; match: Match | null }[] = [];
    const pause = inFrames();
    for (let from = 0; from < items.length; from += PART) {
      await pause();
      if (!isWanted()) return null;
      items.slice(from, from + PART).forEach((thing, at) => {
        const { title, about } = (this.texts[from + at] ??= textsOf(thing));
        found.push({ thing, match: match(title, about) });
      });
    }
    return bestMatches(found);
  }
}
