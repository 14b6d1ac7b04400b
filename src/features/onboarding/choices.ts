import { action, computedStruct, makeObservable, observable, observableRef } from 'mobx';
import { HashtagService } from '@/api/HashtagService';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { OnboardingSubcategories, type Genre, type Subgenre } from '@/core/genres/OnboardingSubcategories';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { CacheManager } from '@/session/cache/CacheManager';
import { ownership } from '@/session/ownership';
import { session } from '@/session/session';
import { CATEGORIES, categoryOf } from './categories';

export type OfferedGenre = Genre & { isSubgenre?: boolean };

interface Pick {
  /** Display name, such as "Books". Movies and shows share the name "TV & Movies". */
  category: string;
  item: Item;
}

/** The user's optional answers to questions about themselves. */
export interface About {
  /** Only asked if the user has no name yet. */
  name?: string;
  birthYear?: number | null;
  gender?: string | null;
  phone?: string;
  smsOptIn?: boolean;
  /** Whether the user is too young. Stored, so that they can't choose another year after a restart. */
  isTurnedAway?: boolean;
}

interface StoredChoices {
  userId: string;
  about?: About;
  categories: string[];
  genres: Record<string, string[]>;
  picks: Pick[];
  services?: Record<string, boolean>;
}

const KEY = 'onboarding.choices';
/**
 * Number of titles that the user must pick to unlock a category, unless the server's configuration sets another number.
 */
const DEFAULT_MINIMUM = 10;

/** One sample value per answer. Stored answers are discarded if their type differs from that of the sample. */
const ANSWER_SAMPLES: Record<string, unknown> = {
  name: '',
  birthYear: 0,
  gender: '',
  phone: '',
  smsOptIn: true,
  isTurnedAway: true,
} satisfies Record<keyof About, unknown>;

const membersOf = (value: unknown) => (value && typeof value === 'object' ? Object.entries(value) : []);
const list = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
const texts = (value: unknown) => list(value).filter((one) => typeof one === 'string');

/**
 * What the user has chosen during the setup: answers, genres, titles and streaming services. Shared by the setup
 * screens and stored on the device, so that a restart loses nothing.
 */
class Choices {
  private genres: Record<string, OfferedGenre[]> = OnboardingSubcategories;
  private chosenGenres: Record<string, Record<string, Subgenre>> = {};
  /** Picks by item key, in the order of selection. With an observable map, a pick re-renders only its own tile. */
  private readonly picks = observable.map<string, Pick>({}, { deep: false });
  private categories: string[] = [];
  /** The answers that the server hasn't received yet. */
  about: About = {};
  /**
   * Streaming services toggled since the last save, and whether they are selected. Contains only changes, because
   * another device may change the other services.
   */
  private services: Record<string, boolean> = {};
  private saving?: ReturnType<typeof setTimeout>;

  constructor() {
    makeObservable<this, 'genres' | 'chosenGenres' | 'services' | 'mergeStored'>(this, {
      genres: observableRef,
      chosenGenres: observableRef,
      services: observableRef,
      about: observableRef,
      setAbout: action,
      doneCategories: computedStruct,
      onGenreSelect: action,
      setGenreSelect: action,
      addSelection: action,
      removeSelection: action,
      onStreamingServiceSelect: action,
      markServicesSaved: action,
      discardServices: action,
      resetItems: action,
      reset: action,
      mergeStored: action,
    });
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
    // After the setup, keep only the picks for categories that the user hasn't unlocked yet, so that they can continue.
    EventEmitterManager.addListener(null, EVENTS.WELCOME_COMPLETE, () => {
      for (const category of ownership.getUnlockedCategories()) this.resetItems(category);
    });
  }

  readonly restored = this.restore();

  setAbout(about: About) {
    this.about = about;
    this.save();
  }

  setCurrentCategory(category: string) {
    if (this.categories.includes(category)) return;
    this.categories.push(category);
    this.save();
  }
  getSelectedCategories = () => this.categories;

  getGenresForCategory = (category: string) => this.genres[category] ?? [];
  /** Returns the names of the selected genres, in the order of selection. */
  getActiveGenresForCategory = (category: string) => Object.keys(this.chosenGenres[category] ?? {});

  /** Selects or deselects a genre. Selecting it also follows its hashtags and adds its subgenres to the choices. */
  onGenreSelect(genre: OfferedGenre, category: string) {
    const { [genre.name]: chosen, ...others } = this.chosenGenres[category] ?? {};
    this.chosenGenres = { ...this.chosenGenres, [category]: chosen ? others : { ...others, [genre.name]: genre } };
    // Genres in different categories share hashtags, such as "#comedy". Unfollow only those that no other selected
    // genre has.
    const stillChosen = Object.values(this.chosenGenres).flatMap((genres) => Object.values(genres));
    for (const tag of genre.hashtags) {
      const name = tag.slice(1);
      if (!chosen) HashtagService.follow({ _id: name, name });
      else if (!stillChosen.some(({ hashtags }) => hashtags.includes(tag)))
        HashtagService.unfollow({ _id: name, name });
    }
    if (!chosen) this.offerSubgenres(genre, category);
    this.save();
  }

  /** Selects a genre that the user's record already contains. Unlike `onGenreSelect`, doesn't follow its hashtags. */
  setGenreSelect(name: string, category: string) {
    const chosen = { ...this.chosenGenres[category], [name]: { name, hashtags: [] } };
    this.chosenGenres = { ...this.chosenGenres, [category]: chosen };
  }

  getSelectedItemsForCategory = (category: string) =>
    Array.from(this.picks.values()).flatMap((pick) => (pick.category === category ? pick.item : []));
  isItemSelected = (item: Item) => this.picks.has(identity.getItemKey(item));

  getMinForCategory = (category: string) =>
    Math.trunc(Number(session.appConfig?.pick5Items?.[category])) || DEFAULT_MINIMUM;
  /** Returns the number of picks still missing before the category unlocks. */
  getMissingForCategory = (category: string) =>
    Math.max(0, this.getMinForCategory(category) - this.getSelectedItemsForCategory(category).length);
  userHasMetMinForCategory = (category: string) => this.getMissingForCategory(category) === 0;

  get doneCategories(): string[] {
    const unlocked = ownership.getUnlockedCategories();
    return CATEGORIES.filter((category) => this.userHasMetMinForCategory(category) && unlocked.includes(category));
  }

  addSelection(item: Item) {
    this.picks.set(identity.getItemKey(item), { category: categoryOf(item), item });
    this.save();
  }
  removeSelection(item: Item) {
    this.picks.delete(identity.getItemKey(item));
    this.save();
  }

  get selectedStreamingServices(): readonly string[] {
    const saved = session.user.streamingServices ?? [];
    const isNew = (key: string) => this.services[key] && !saved.includes(key);
    return [...saved.filter((key) => this.services[key] !== false), ...Object.keys(this.services).filter(isNew)];
  }
  onStreamingServiceSelect(key: string) {
    const { [key]: _before, ...others } = this.services;
    this.services = { ...others, [key]: !this.selectedStreamingServices.includes(key) };
    this.save();
  }
  /** Call after a save. Discards the changes that the server now has, but not those made during the request. */
  markServicesSaved(saved: readonly string[]) {
    const isLeft = ([key, isOn]: [string, boolean]) => saved.includes(key) !== isOn;
    this.services = Object.fromEntries(Object.entries(this.services).filter(isLeft));
    this.save();
  }

  /** Discards the changes since the last save. */
  discardServices() {
    this.services = {};
    this.save();
  }

  /** Discards the picks of a category, or all of them. */
  resetItems(category?: string) {
    for (const [key, pick] of Array.from(this.picks))
      if (!category || pick.category === category) this.picks.delete(key);
    this.save();
  }

  /** Clears the choices in memory on sign-out. Those on the device are deleted with the rest of the user's data. */
  reset() {
    this.genres = OnboardingSubcategories;
    this.chosenGenres = {};
    this.categories = [];
    this.services = {};
    this.about = {};
    this.picks.clear();
    clearTimeout(this.saving);
  }

  private offerSubgenres({ name, subgenres = [] }: OfferedGenre, category: string) {
    const offered = this.getGenresForCategory(category);
    const fresh = subgenres.filter((one) => !offered.some((other) => other.name === one.name));
    const after = offered.findIndex((one) => one.name === name) + 1;
    const marked = fresh.map((one) => ({ ...one, isSubgenre: true }));
    this.genres = { ...this.genres, [category]: [...offered.slice(0, after), ...marked, ...offered.slice(after)] };
  }

  /**
   * Returns a genre that the user selected before the app restarted, and adds its subgenres to the choices again. If it
   * is a subgenre itself, adds all subgenres of its parent.
   */
  private offeredGenre(name: string, category: string): OfferedGenre {
    const find = () => this.getGenresForCategory(category).find((one) => one.name === name);
    const isPartOf = ({ subgenres = [] }: OfferedGenre) => subgenres.some((one) => one.name === name);
    const whole = find() ?? this.getGenresForCategory(category).find(isPartOf);
    if (whole) this.offerSubgenres(whole, category);
    return find() ?? { name, hashtags: [] };
  }

  /** Saves with a delay, so that the screen reacts to the tap first. */
  private save() {
    clearTimeout(this.saving);
    const write = session.unlessEnded(() => {
      if (!session.signedIn) return;
      const kept: StoredChoices = {
        userId: session.userId,
        about: this.about,
        categories: this.categories,
        genres: Object.fromEntries(
          Object.keys(this.chosenGenres).map((category) => [category, this.getActiveGenresForCategory(category)]),
        ),
        picks: Array.from(this.picks.values()),
        services: this.services,
      };
      CacheManager.setItem(KEY, kept);
    });
    this.saving = setTimeout(write, 0);
  }

  private async restore() {
    const isSameSession = session.createCheck();
    const kept = await CacheManager.getItemWithPromise<StoredChoices>(KEY);
    if (kept?.userId === session.userId && isSameSession()) this.mergeStored(kept);
  }

  /**
   * Merges the stored choices. Choices that the user has made since the app started take precedence. Corrupt parts are
   * discarded.
   */
  private mergeStored({ about, categories, genres, picks, services }: Partial<StoredChoices>) {
    const answers = membersOf(about).filter(([name, value]) => typeof value === typeof ANSWER_SAMPLES[name]);
    this.about = { ...Object.fromEntries(answers), ...this.about };
    this.categories = Array.from(new Set([...texts(categories), ...this.categories]));
    for (const [category, names] of membersOf(genres)) {
      if (this.chosenGenres[category]) continue;
      const chosen = texts(names).map((name) => this.offeredGenre(name, category));
      this.chosenGenres = {
        ...this.chosenGenres,
        [category]: Object.fromEntries(chosen.map((genre) => [genre.name, genre])),
      };
    }
    const whole = list(picks).flatMap((pick) => ((pick as Pick | null)?.item?.thirdPartyId ? (pick as Pick).item : []));
    if (!this.picks.size) whole.forEach((item) => this.addSelection(item));
    const marked = Array.isArray(services) ? [] : membersOf(services).filter(([, isOn]) => typeof isOn === 'boolean');
    this.services = { ...Object.fromEntries(marked), ...this.services };
  }
}

export const choices = new Choices();
