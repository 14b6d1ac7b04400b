import Fuse, { type Expression, type FuseResult } from 'fuse.js';
import { inFrames } from '@/core/frames';
import type { Item } from '@/core/types';

/** So many items are searched at a stretch: a few milliseconds' work on a phone. */
const PART = 250;

const OPTIONS = {
  keys: ['title', 'subcategories', 'tags', 'watchAvailability'],
  threshold: 0.2,
  includeScore: true,
  useExtendedSearch: true,
};

/** Signs that would make a command of what the user has typed. */
const COMMANDS = /[!^='$|"]/g;

function questionFor(text: string): Expression {
  const words = text.replace(COMMANDS, ' ').trim();
  // What is in a genre's or a service's name has to be there as it was typed.
  return {
    $or: [{ title: words }, { subcategories: `'${words}` }, { tags: words }, { watchAvailability: `'${words}` }],
  };
}

/** Finds items by what the user remembers of them. Thousands are searched in steps, between which the screen draws. */
export class ItemIndex {
  private readonly parts: Fuse<Item>[] = [];
  private items?: readonly Item[];

  /** The items are read at the first search: they change more often than anybody searches. */
  constructor(private readonly read: () => readonly Item[]) {}

  /** The best first. Gives nothing when nobody wants it any more. */
  async find(text: string, isWanted: () => boolean): Promise<Item[] | null> {
    const question = questionFor(text);
    const items = (this.items ??= this.read());
    const found: FuseResult<Item>[] = [];
    const pause = inFrames();
    for (let at = 0; at * PART < items.length; at++) {
      await pause();
      if (!isWanted()) return null;
      const part = (this.parts[at] ??= new Fuse(items.slice(at * PART, (at + 1) * PART), OPTIONS));
      found.push(...part.search(question));
    }
    return found.sort((one, other) => (one.score ?? 0) - (other.score ?? 0)).map(({ item }) => item);
  }
}
