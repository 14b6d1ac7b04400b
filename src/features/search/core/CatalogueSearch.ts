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

/** What a question leaves out when it names any. */
const NARROWING = ['subcategories', 'streamingServices', 'ageRatings', 'categoryToggles'] as const;

/** A reply may have holes. */
export const present = <Thing extends object>(things?: Thing[] | null): Thing[] =>
  Array.isArray(things) ? things.filter((thing: unknown) => !!thing && typeof thing === 'object') : [];

const isWithin = (now?: string[], asked?: string[]) => !asked || !!now?.every((key) => asked.includes(key));

/**
 * Searches the catalogue for one screen. Further filters on what a text has found, or is about to find, are applied
 * here; all else asks the service. Only the newest wish is answered, once.
 */
export class CatalogueSearch {
  /** The question whose answer is held or awaited, and the wish that it was asked for. */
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
      this.forget(); // the same wish may be tried again
      show?.(error);
    });
  }

  /** Lets what is under way answer nobody, and the next wish ask anew: for another tab, or a screen that closes. */
  forget() {
    this.asked = null;
    this.held = null;
    this.newest = null;
  }

  /** An answer holds all of a narrower wish, unless it was itself narrowed by something that is no longer chosen. */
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
