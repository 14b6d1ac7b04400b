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
  /** As users read it: films and shows are one. */
  category: string;
  item: Item;
}

/** What users may say of themselves. */
export interface About {
  birthYear?: number | null;
  gender?: string | null;
  phone?: string;
  smsOptIn?: boolean;
  /** They have been told that they are too young: a new start gives them no other year to choose. */
  isTurnedAway?: boolean;
}

/** What the device keeps of it. */
interface Kept {
  userId: string;
  about?: About;
  categories: string[];
  genres: Record<string, string[]>;
  picks: Pick[];
  services?: Record<string, boolean>;
}

const KEY = 'onboarding.choices';
/** How many titles unlock a category, where the service does not say. */
const USUAL_MINIMUM = 10;

/** An answer of another kind counts as none. */
const ANSWERS: Record<string, unknown> = { birthYear: 0, gender: '', phone: '', smsOptIn: true, isTurnedAway: true };

const membersOf = (value: unknown) => (value && typeof value === 'object' ? Object.entries(value) : []);
const list = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
const texts = (value: unknown) => list(value).filter((one) => typeof one === 'string');

/**
 * What the user chooses to unlock a category: genres, titles, streaming services. The pages hand it on to each other
 * here, and the device keeps it, so that a new start loses nothing.
 */
class Choices {
  private genres: Record<string, OfferedGenre[]> = OnboardingSubcategories;
  private chosenGenres: Record<string, Record<string, Subgenre>> = {};
  /** By the item's key, in the order in which they were picked. A tile hears of its own item only. */
  private readonly picks = observable.map<string, Pick>({}, { deep: false });
  private categories: string[] = [];
  /** Until it has been sent. */
  about: About = {};
  /** Which services the user has marked or given up, until the server knows. Another device may change the others. */
  private services: Record<string, boolean> = {};
  private saving?: ReturnType<typeof setTimeout>;

  constructor() {
    makeObservable<this, 'genres' | 'chosenGenres' | 'services' | 'take'>(this, {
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
      keepServices: action,
      resetItems: action,
      reset: action,
      take: action,
    });
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
    // They have done their work; later picks are about something else.
    EventEmitterManager.addListener(null, EVENTS.WELCOME_COMPLETE, () => this.resetItems());
  }

  /** Settles when what the device has kept is here. */
  readonly restored = this.restore();

  setAbout(about: About) {
    this.about = about;
    this.save();
  }

  /** The user has opened it. */
  setCurrentCategory(category: string) {
    if (this.categories.includes(category)) return;
    this.categories.push(category);
    this.save();
  }
  getSelectedCategories = () => this.categories;

  getGenresForCategory = (category: string) => this.genres[category] ?? [];
  /** Their names, in the order in which they were chosen. */
  getActiveGenresForCategory = (category: string) => Object.keys(this.chosenGenres[category] ?? {});

  /** Chooses a genre, which follows its hashtags and offers what it is made of, or gives it up. */
  onGenreSelect(genre: OfferedGenre, category: string) {
    const { [genre.name]: chosen, ...others } = this.chosenGenres[category] ?? {};
    this.chosenGenres = { ...this.chosenGenres, [category]: chosen ? others : { ...others, [genre.name]: genre } };
    // Films and books share hashtags, such as "#comedy".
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

  /** Counts as chosen before; nothing is followed for it. */
  setGenreSelect(name: string, category: string) {
    const chosen = { ...this.chosenGenres[category], [name]: { name, hashtags: [] } };
    this.chosenGenres = { ...this.chosenGenres, [category]: chosen };
  }

  getSelectedItemsForCategory = (category: string) =>
    Array.from(this.picks.values()).flatMap((pick) => (pick.category === category ? pick.item : []));
  isItemSelected = (item: Item) => this.picks.has(identity.getItemKey(item));

  getMinForCategory = (category: string) =>
    Math.trunc(Number(session.appConfig?.pick5Items?.[category])) || USUAL_MINIMUM;
  /** How many titles are still to be picked before the category is unlocked. */
  getMissingForCategory = (category: string) =>
    Math.max(0, this.getMinForCategory(category) - this.getSelectedItemsForCategory(category).length);
  userHasMetMinForCategory = (category: string) => this.getMissingForCategory(category) === 0;

  /** Only what the service has unlocked counts as done, whatever has been picked. */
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
  /** The server has these: from now on the user's record tells, unless they have been changed again. */
  keepServices(saved: readonly string[]) {
    const isLeft = ([key, isOn]: [string, boolean]) => saved.includes(key) !== isOn;
    this.services = Object.fromEntries(Object.entries(this.services).filter(isLeft));
    this.save();
  }

  resetItems() {
    this.picks.clear();
    this.save();
  }

  /** Somebody else may sign in. What the device kept goes with the rest of the user's data. */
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

  /** A genre that was chosen before, with what it was offered among: it can be given up again. */
  private offeredGenre(name: string, category: string): OfferedGenre {
    const find = () => this.getGenresForCategory(category).find((one) => one.name === name);
    const isPartOf = ({ subgenres = [] }: OfferedGenre) => subgenres.some((one) => one.name === name);
    const whole = find() ?? this.getGenresForCategory(category).find(isPartOf);
    if (whole) this.offerSubgenres(whole, category);
    return find() ?? { name, hashtags: [] };
  }

  /** After the tap has been drawn. */
  private save() {
    clearTimeout(this.saving);
    const write = session.unlessEnded(() => {
      if (!session.signedIn) return;
      const kept: Kept = {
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
    const kept = await CacheManager.getItemWithPromise<Kept>(KEY);
    if (kept?.userId === session.userId && isSameSession()) this.take(kept);
  }

  /** What the user has done meanwhile is newer. What is damaged costs no more than itself. */
  private take({ about, categories, genres, picks, services }: Partial<Kept>) {
    const answers = membersOf(about).filter(([name, value]) => typeof value === typeof ANSWERS[name]);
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
