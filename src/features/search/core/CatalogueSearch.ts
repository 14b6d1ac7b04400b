import { ActiveFindService } from '@/api/ActiveFindService';
import type { Ask, Failure, Hashtag, Item, List } from '@/core/types';
import { passing } from './filters';
import { questionOf, type Question, type SearchRules, type Wish } from './questionOf';

export interface Finds {
  items: Item[];
  lists: List[];
  asks: Ask[];
  hashtags: Hashtag[];
}

type Show = (error: Failure | null, finds?: Finds) => void;

/** Filters that limit a response when they are set. */
const NARROWING = ['subcategories', 'streamingServices', 'ageRatings', 'categoryToggles'] as const;

/** Drops missing entries from a response. */
export const present = <Thing extends object>(things?: Thing[] | null): Thing[] =>
  Array.isArray(things) ? things.filter((thing: unknown) => !!thing && typeof thing === 'object') : [];

const isWithin = (now?: string[], asked?: string[]) => !asked || !!now?.every((key) => asked.includes(key));

/**
 * Searches the catalogue for one screen. Filters on a text search are applied locally, even while its response is
 * pending; everything else is a request. Calls back once, for the latest search only.
 */
export class CatalogueSearch {
  /** The last request and the search that it was sent for. Its response is in `held` or pending. */
  private asked: { wish: Wish; question: Question } | null = null;
  private held: Finds | null = null;
  private newest: { wish: Wish; show: Show } | null = null;

  constructor(
    private readonly rules: SearchRules,
    private readonly find: typeof ActiveFindService.find = (...question) => ActiveFindService.find(...question),
  ) {}

  run(wish: Wish, show: Show) {
    this.newest = { wish, show };
    if (this.isAnsweredBy(wish)) return this.answer();
    const question = questionOf(wish, this.rules);
    const asked = { wish, question };
    this.asked = asked;
    this.held = null;
    this.find(question.category, question.options, (error, items, lists, asks, hashtags) => {
      if (asked !== this.asked) return;
      if (!error) {
        this.held = {
          items: present(items),
          lists: present(lists),
          asks: present(asks),
          hashtags: present(hashtags),
        };
        return this.answer();
      }
      const show = this.newest?.show;
      this.forget(); // allows a retry
      show?.(error);
    });
  }

  /**
   * Ignores the pending response and makes the next search a new request. Call when the tab changes or the screen
   * closes.
   */
  forget() {
    this.asked = null;
    this.held = null;
    this.newest = null;
  }

  /** A response also covers a narrower search, unless it was limited by a filter that is no longer set. */
  private isAnsweredBy(wish: Wish) {
    if (!this.asked || !this.isFilteredHere(wish)) return false;
    const { options: asked } = this.asked.question;
    const { options: now } = questionOf(wish, this.rules);
    return (
      wish.category === this.asked.wish.category &&
      wish.text === this.asked.wish.text &&
      now.inTheaters === asked.inTheaters &&
      NARROWING.every((name) => isWithin(now[name], asked[name]))
    );
  }

  private isFilteredHere({ text }: Wish) {
    return !!text.trim() || !!this.rules.narrowsBrowsing;
  }

  private answer() {
    if (!this.held || !this.newest) return;
    const { wish, show } = this.newest;
    this.newest = null;
    const { items } = this.held;
    show(null, {
      ...this.held,
      items: this.isFilteredHere(wish) ? passing(items, wish.filters, wish.category) : items,
    });
  }
}
