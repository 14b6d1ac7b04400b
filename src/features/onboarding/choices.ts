import { action, makeObservable, observable } from 'mobx';
import { HashtagService } from '@/api/HashtagService';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { OnboardingSubcategories, type Genre, type Subgenre } from '@/core/genres/OnboardingSubcategories';
import type { Item } from '@/core/types';
import { AuthManager } from '@/features/account/AuthManager';

export type OfferedGenre = Genre & { isSubgenre?: boolean };

/** How many titles unlock a category, where the service does not say. */
const USUAL_MINIMUM = 10;

const isSame = (one: Item) => (other: Item) => String(one.thirdPartyId) === String(other.thirdPartyId);

/** Films and shows are one category. */
const keyOf = ({ categories = [] }: Item) =>
  categories.includes('Shows') || categories.includes('Movies') ? 'TV & Movies' : (categories[0] ?? '');

/** Genres and titles that the user chooses to unlock a category. The pages hand them on to each other here. */
class Choices {
  private genres: Record<string, OfferedGenre[]> = OnboardingSubcategories;
  private chosenGenres: Record<string, Record<string, Subgenre>> = {};
  private picks: Record<string, Item[]> = {};

  constructor() {
    makeObservable<this, 'genres' | 'chosenGenres' | 'picks'>(this, {
      genres: observable.ref,
      chosenGenres: observable.ref,
      picks: observable.ref,
      onGenreSelect: action,
      setGenreSelect: action,
      togglePick: action,
      resetItems: action,
      reset: action,
    });
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
  }

  getGenresForCategory = (category: string) => this.genres[category] ?? [];
  /** Their names, in the order in which they were chosen. */
  getActiveGenresForCategory = (category: string) => Object.keys(this.chosenGenres[category] ?? {});

  /** Chooses a genre, which follows its hashtags and offers what it is made of, or gives it up. */
  onGenreSelect(genre: OfferedGenre, category: string) {
    const { [genre.name]: chosen, ...others } = this.chosenGenres[category] ?? {};
    for (const tag of genre.hashtags) {
      const name = tag.slice(1);
      HashtagService[chosen ? 'unfollow' : 'follow']({ _id: name, name });
    }
    this.chosenGenres = { ...this.chosenGenres, [category]: chosen ? others : { ...others, [genre.name]: genre } };
    if (!chosen) this.offerSubgenres(genre, category);
  }

  /** Counts as chosen before; nothing is followed for it. */
  setGenreSelect(name: string, category: string) {
    const chosen = { ...this.chosenGenres[category], [name]: { name, hashtags: [] } };
    this.chosenGenres = { ...this.chosenGenres, [category]: chosen };
  }

  getSelectedItemsForCategory = (category: string) => this.picks[category] ?? [];
  isItemSelected = (item: Item) => this.getSelectedItemsForCategory(keyOf(item)).some(isSame(item));

  getMinForCategory = (category: string) =>
    Math.trunc(Number(AuthManager.currentAppConfig?.pick5Items?.[category])) || USUAL_MINIMUM;
  userHasMetMinForCategory = (category: string) =>
    this.getSelectedItemsForCategory(category).length >= this.getMinForCategory(category);

  /** Answers whether the title is picked now. */
  togglePick(item: Item) {
    const key = keyOf(item);
    const before = this.getSelectedItemsForCategory(key);
    const others = before.filter((one) => !isSame(item)(one));
    const isPicked = others.length === before.length;
    this.picks = { ...this.picks, [key]: isPicked ? [...before, item] : others };
    return isPicked;
  }

  resetItems() {
    this.picks = {};
  }

  reset() {
    this.genres = OnboardingSubcategories;
    this.chosenGenres = {};
    this.resetItems();
  }

  private offerSubgenres({ name, subgenres = [] }: OfferedGenre, category: string) {
    const offered = this.getGenresForCategory(category);
    const fresh = subgenres.filter((one) => !offered.some((other) => other.name === one.name));
    const after = offered.findIndex((one) => one.name === name) + 1;
    const marked = fresh.map((one) => ({ ...one, isSubgenre: true }));
    this.genres = { ...this.genres, [category]: offered.toSpliced(after, 0, ...marked) };
  }
}

export const choices = new Choices();
