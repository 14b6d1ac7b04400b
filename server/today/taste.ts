import { PROVIDERS } from '@/features/tv/providerTable';
import { catalogue, genreFinderIn } from '../catalogue/catalogue';
import { belongs, categoriesOf } from '../catalogue/categories';
import { isOfGenre, narrowed } from '../catalogue/genres';
import type { CatalogueItem, ItemRecord, UserRecord } from '../data/types';
import { itemsOf } from '../records/items';
import { themesOf } from '../records/sparks';
import type { VisibleWorld } from '../records/visible';

/** The latest opinions say enough about somebody with thousands of titles. */
const MAX_OPINIONS = 300;
/** So many titles share a word before it says little about taste. */
const COMMON = 6;

/** The makers whose other titles are worth a look. */
const makersOf = (item: CatalogueItem) =>
  (item.categories[0] === 'Books' ? item.subcategories : catalogue.makers(item)).filter((name) => name !== 'Various');

/** These say how a title is made, not what it is like. */
const FORMS = new Set(['Docuseries']);

const known = new WeakMap<CatalogueItem, string[]>();
/** What titles can have in common: themes, genres, makers. */
function wordsOf(item: CatalogueItem) {
  const before = known.get(item);
  if (before) return before;
  const genres = item.categories[0] === 'Books' ? [] : item.subcategories;
  const all = new Set([...themesOf(item), ...genres, ...makersOf(item)]);
  const words = [...all].filter((word) => !FORMS.has(word));
  known.set(item, words);
  return words;
}

let frequencies: Map<string, number> | undefined;
/** Less for words that many titles share. */
export function weightOf(word: string) {
  if (!frequencies) {
    frequencies = new Map();
    for (const one of catalogue.all().flatMap(wordsOf)) frequencies.set(one, (frequencies.get(one) ?? 0) + 1);
  }
  return 1 / Math.sqrt(COMMON + (frequencies.get(word) ?? 0));
}

/** What an action says about the title: 2 for a like, 1 for a save, less than 0 for a dislike. */
function opinionOf({ recommended, disliked, rating, bookmarked, inProgress }: ItemRecord) {
  if (disliked || (rating && rating < 3)) return -2;
  if (recommended || (rating && rating > 3)) return 2;
  return bookmarked || inProgress ? 1 : 0;
}

interface Opinion {
  title: CatalogueItem;
  words: string[];
  value: number;
  isLiked: boolean;
}

/** The newest first. They weigh more: three times as much as the oldest. */
function opinionsOf(world: VisibleWorld, user: UserRecord): Opinion[] {
  const latest = itemsOf(world, user._id)
    .filter((item) => opinionOf(item) !== 0)
    .sort((a, b) => b.lastUpdateDate.localeCompare(a.lastUpdateDate))
    .slice(0, MAX_OPINIONS);
  return latest.flatMap((item, at) => {
    const title = catalogue.find(item.categories[0] ?? '', item.thirdPartyId ?? '')?.item;
    const value = opinionOf(item) * (1.5 - at / latest.length);
    return title ? { title, words: wordsOf(title), value, isLiked: opinionOf(item) > 1 } : [];
  });
}

/** The genres that the user has chosen for a category, in the set-up or later. */
export function chosenGenres(user: UserRecord, category: string): string[] {
  const { userSelectedGenre = {}, userSelectedSubGenre = {}, interestProfile = {} } = user;
  const chosen = [userSelectedSubGenre, userSelectedGenre, interestProfile].flatMap((byCategory) =>
    Object.entries(byCategory).flatMap(([name, genres]) =>
      belongs(categoriesOf(name), category) && Array.isArray(genres) ? genres.map(String) : [],
    ),
  );
  return [...new Set(chosen)];
}

const serviceNames = new Map<string, string>(
  Object.values(PROVIDERS).map(({ watchAvailabilityKey, title }) => [watchAvailabilityKey, title]),
);

/** What a chosen genre adds to how well a title fits. */
const PER_GENRE = 1.5;
const MAX_IN_POST = 12;
const isCalled = ({ subcategories, tags }: CatalogueItem, genre: string) =>
  subcategories.includes(genre) || tags.includes(genre);

/** Titles with this in common with one that the user likes are similar enough to name it. */
const SIMILAR = 0.42;

/** The same for a film and a book, which have fewer words in common. */
const RELATED = 0.16;
const likenessOf = (own: Set<string>, others: string[]) =>
  others.reduce((sum, word) => (own.has(word) ? sum + weightOf(word) : sum), 0);

/** What the user likes, from everything that they have chosen, liked, rated and saved. */
export function tasteOf(world: VisibleWorld, user: UserRecord) {
  const opinions = opinionsOf(world, user);
  const liking = new Map<string, number>();
  for (const { words, value } of opinions)
    for (const word of words) liking.set(word, (liking.get(word) ?? 0) + value * weightOf(word));
  const own = new Set(user.streamingServices);

  const chosen = new Map<string, { all: string[]; narrow: Set<string> }>();
  const chosenFor = ([category = '']: readonly string[]) => {
    const all = chosenGenres(user, category);
    const found = chosen.get(category) ?? { all, narrow: new Set(narrowed(category, all)) };
    chosen.set(category, found);
    return found;
  };
  /** The title's genres that the user has chosen. */
  const genresOf = (item: CatalogueItem) => chosenFor(item.categories).all.filter((genre) => isOfGenre(item, genre));
  /** Those that the title is called by and of which the user has not chosen just a part. */
  const mainGenresOf = (item: CatalogueItem) => {
    const { narrow } = chosenFor(item.categories);
    return genresOf(item).filter((genre) => narrow.has(genre) && isCalled(item, genre));
  };
  /** Whether the title is of a chosen genre, other than one of which the user has chosen just a part. */
  const isWanted = (item: CatalogueItem) => {
    const { narrow } = chosenFor(item.categories);
    return genresOf(item).some((genre) => narrow.has(genre));
  };
  /** How well a title fits: about 0 for one that has nothing to do with the user, and 5 for a good one. */
  const fitOf = (item: CatalogueItem) => {
    const words = wordsOf(item);
    const liked = words.reduce((sum, word) => sum + (liking.get(word) ?? 0), 0) / Math.sqrt(words.length || 1);
    // A comedy with time travel is hardly science fiction, and any reality show little for those who chose food.
    const genres = (genresOf(item).length + mainGenresOf(item).length) / 2;
    return liked + PER_GENRE * Math.min(2, genres);
  };

  return {
    genresOf,
    mainGenresOf,
    isWanted,
    fitOf,
    /** The same of a list or another post, from the titles in it. */
    fitOfAll(ids: readonly string[]) {
      const titles = ids.slice(0, MAX_IN_POST).flatMap((id) => world.knownTitleIn(id) ?? []);
      return titles.reduce((sum, title) => sum + fitOf(title), 0) / (titles.length || 1);
    },
    /** Whether a text speaks of a genre that the user has chosen. */
    isNamedIn: (text: string, category = '') => chosenGenres(user, category).some(genreFinderIn(text)),
    /** How much the user likes titles with a theme: more than 0 if they have shown it. */
    likes: (theme: string) => liking.get(theme) ?? 0,

    /** Whether the user can watch it, as far as they have told where they watch. */
    isAtHand: (item: CatalogueItem) =>
      !own.size || !belongs(item.categories, 'Screenplay') || !!item.watchAvailability?.some((name) => own.has(name)),

    /** The name of the first of the user's streaming services that has it. */
    serviceOf(item: CatalogueItem) {
      const key = item.watchAvailability?.map(String).find((name) => own.has(name));
      return key && (serviceNames.get(key) ?? key);
    },

    /** Which of the liked titles that `fits` has most in common with this one, if they share what few titles have. */
    likest(item: CatalogueItem, fits: (liked: CatalogueItem) => boolean) {
      const own = new Set(wordsOf(item));
      return opinions
        .filter(({ title, isLiked }) => isLiked && fits(title))
        .map(({ title: liked, words: others }) => ({ liked, likeness: likenessOf(own, others) }))
        .filter(({ likeness }) => likeness > RELATED)
        .sort((a, b) => b.likeness - a.likeness)[0];
    },

    /** What the user liked or saved that is like this title, the nearest first, with a maker that both share. */
    nearest(item: CatalogueItem) {
      const own = new Set(wordsOf(item));
      const makers = makersOf(item);
      return opinions
        .filter(({ value }) => value > 0)
        .map(({ title, words: others, value, isLiked }) => {
          const maker = makersOf(title).find((name) => makers.includes(name));
          return { title, isLiked, maker, value, likeness: likenessOf(own, others) };
        })
        .filter(({ maker, likeness }) => maker || likeness > SIMILAR)
        .sort((a, b) => Number(!!b.maker) - Number(!!a.maker) || b.likeness * b.value - a.likeness * a.value);
    },
  };
}

export type Taste = ReturnType<typeof tasteOf>;
