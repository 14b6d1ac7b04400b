import { PROVIDERS } from '@/features/tv/providerTable';
import { catalog, genreFinderIn } from '../catalog/catalog';
import { belongs, categoriesOf } from '../catalog/categories';
import { isOfGenre, narrowed } from '../catalog/genres';
import type { CatalogItem, ItemRecord, UserRecord } from '../data/types';
import { itemsOf } from '../records/items';
import { themesOf } from '../records/sparks';
import type { VisibleWorld } from '../records/visible';
import { followedGenres } from '../routes/tags';

/** Only this many of the latest likes, dislikes and saves count. */
const MAX_OPINIONS = 300;
/** Added to the frequency of each label, so that very rare labels don't outweigh all others. */
const FREQUENCY_OFFSET = 6;

/** Returns a title's creators, except for the placeholder "Various". */
const makersOf = (item: CatalogItem) =>
  (item.categories[0] === 'Books' ? item.subcategories : catalog.makers(item)).filter((name) => name !== 'Various');

/** Labels about the format of a title, not about its content. */
const FORMS = new Set(['Docuseries']);

const known = new WeakMap<CatalogItem, string[]>();
/** Returns the labels that titles can share: themes, genres, creators. */
function wordsOf(item: CatalogItem) {
  const before = known.get(item);
  if (before) return before;
  const genres = item.categories[0] === 'Books' ? [] : item.subcategories;
  const all = new Set([...themesOf(item), ...genres, ...makersOf(item)]);
  const words = [...all].filter((word) => !FORMS.has(word));
  known.set(item, words);
  return words;
}

let frequencies: Map<string, number> | undefined;
/** Returns the weight of a label, which is lower if many titles have it. */
export function weightOf(word: string) {
  if (!frequencies) {
    frequencies = new Map();
    for (const one of catalog.all().flatMap(wordsOf)) frequencies.set(one, (frequencies.get(one) ?? 0) + 1);
  }
  return 1 / Math.sqrt(FREQUENCY_OFFSET + (frequencies.get(word) ?? 0));
}

/** Rates the user's actions on a title: 2 for liking it, 1 for saving or starting it, negative for disliking it. */
function opinionOf({ recommended, disliked, rating, bookmarked, inProgress }: ItemRecord) {
  if (disliked || (rating && rating < 3)) return -2;
  if (recommended || (rating && rating > 3)) return 2;
  return bookmarked || inProgress ? 1 : 0;
}

interface Opinion {
  title: CatalogItem;
  words: string[];
  value: number;
  isLiked: boolean;
  /** Whether the user has started the title without finishing it. */
  isStarted: boolean;
}

/** Returns the user's opinions, newest first. The newest weighs up to three times as much as the oldest. */
function opinionsOf(world: VisibleWorld, user: UserRecord): Opinion[] {
  const latest = itemsOf(world, user._id)
    .filter((item) => opinionOf(item) !== 0)
    .sort((a, b) => b.lastUpdateDate.localeCompare(a.lastUpdateDate))
    .slice(0, MAX_OPINIONS);
  return latest.flatMap((item, at) => {
    const title = catalog.find(item.categories[0] ?? '', item.thirdPartyId ?? '')?.item;
    const value = opinionOf(item) * (1.5 - at / latest.length);
    const [isLiked, isStarted] = [opinionOf(item) > 1, Boolean(item.inProgress)];
    return title ? { title, words: wordsOf(title), value, isLiked, isStarted } : [];
  });
}

/** Returns the genres that the user chose for a category, or for all of them. */
export function chosenGenres(user: UserRecord, category?: string): string[] {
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

/** Score bonus for each chosen genre that a title belongs to. At most two genres count. */
const GENRE_BONUS = 1.5;
const MAX_IN_POST = 12;
const isCalled = ({ subcategories, tags }: CatalogItem, genre: string) =>
  subcategories.includes(genre) || tags.includes(genre);

/** The similarity required for "Because you liked …", unless the two titles share a creator. */
const MIN_SIMILARITY = 0.42;

/**
 * Lower than `MIN_SIMILARITY`, because titles in different categories, such as a film and a book, share fewer labels.
 */
const MIN_CROSS_CATEGORY_SIMILARITY = 0.16;
const likenessOf = (own: Set<string>, others: string[]) =>
  others.reduce((sum, word) => (own.has(word) ? sum + weightOf(word) : sum), 0);

/** Derives the user's taste from what they chose, liked, rated and saved. */
export function tasteOf(world: VisibleWorld, user: UserRecord) {
  const opinions = opinionsOf(world, user);
  const liking = new Map<string, number>();
  for (const { words, value } of opinions)
    for (const word of words) liking.set(word, (liking.get(word) ?? 0) + value * weightOf(word));
  const own = new Set(user.streamingServices);

  const chosen = new Map<string, { all: string[]; narrow: Set<string> }>();
  const chosenFor = ([category = '']: readonly string[]) => {
    let found = chosen.get(category);
    if (!found) {
      const followed = followedGenres(user, category, chosenGenres(user));
      const all = [...new Set([...chosenGenres(user, category), ...followed])];
      chosen.set(category, (found = { all, narrow: new Set(narrowed(category, all)) }));
    }
    return found;
  };
  const genres = new Map<CatalogItem, string[]>();
  /** Returns the title's genres that the user chose. */
  const genresOf = (item: CatalogItem) => {
    let found = genres.get(item);
    if (!found) genres.set(item, (found = chosenFor(item.categories).all.filter((genre) => isOfGenre(item, genre))));
    return found;
  };
  /**
   * Like `genresOf`, but without genres that the title belongs to only through a subgenre. Also leaves out a broad
   * genre if the user chose one of its subgenres.
   */
  const mainGenresOf = (item: CatalogItem) => {
    const { narrow } = chosenFor(item.categories);
    return genresOf(item).filter((genre) => narrow.has(genre) && isCalled(item, genre));
  };
  /**
   * Whether the title is in a genre that the user chose. A broad genre doesn't count if they also chose one of its
   * subgenres.
   */
  const isWanted = (item: CatalogItem) => {
    const { narrow } = chosenFor(item.categories);
    return genresOf(item).some((genre) => narrow.has(genre));
  };
  /** Scores a title: about 0 if it has nothing to do with the user's taste, 5 for a good match. */
  const fitOf = (item: CatalogItem) => {
    const words = wordsOf(item);
    const liked = words.reduce((sum, word) => sum + (liking.get(word) ?? 0), 0) / Math.sqrt(words.length || 1);
    // Genres that a title has only through a subgenre count half as much: a comedy with time travel is hardly science
    // fiction.
    const count = (genresOf(item).length + mainGenresOf(item).length) / 2;
    return liked + GENRE_BONUS * Math.min(2, count);
  };

  return {
    genresOf,
    mainGenresOf,
    isWanted,
    fitOf,
    fitOfAll(ids: readonly string[]) {
      const titles = ids.slice(0, MAX_IN_POST).flatMap((id) => world.knownTitleIn(id) ?? []);
      return titles.reduce((sum, title) => sum + fitOf(title), 0) / (titles.length || 1);
    },
    isNamedIn: (text: string, category = '') => chosenGenres(user, category).some(genreFinderIn(text)),
    /** How much the user likes a theme, or 0 if unknown. */
    likes: (theme: string) => liking.get(theme) ?? 0,

    /**
     * Whether the title is on one of the user's streaming services. Also true for books and podcasts, and if the user
     * has chosen no services.
     */
    isAtHand: (item: CatalogItem) =>
      !own.size || !belongs(item.categories, 'Screenplay') || !!item.watchAvailability?.some((name) => own.has(name)),

    serviceOf(item: CatalogItem) {
      const key = item.watchAvailability?.map(String).find((name) => own.has(name));
      return key && (serviceNames.get(key) ?? key);
    },

    /** Returns the most similar liked title that passes `fits`, if any is similar enough. */
    likest(item: CatalogItem, fits: (liked: CatalogItem) => boolean) {
      const own = new Set(wordsOf(item));
      return opinions
        .filter(({ title, isLiked }) => isLiked && fits(title))
        .map(({ title: liked, words: others }) => ({ liked, likeness: likenessOf(own, others) }))
        .filter(({ likeness }) => likeness > MIN_CROSS_CATEGORY_SIMILARITY)
        .sort((a, b) => b.likeness - a.likeness)[0];
    },

    /** Returns liked, started or saved titles that share a creator with this one, followed by other similar ones. */
    nearest(item: CatalogItem) {
      const own = new Set(wordsOf(item));
      const makers = makersOf(item);
      return opinions
        .filter(({ value }) => value > 0)
        .map(({ title, words: others, value, isLiked, isStarted }) => {
          const maker = makersOf(title).find((name) => makers.includes(name));
          return { title, isLiked, isStarted, maker, value, likeness: likenessOf(own, others) };
        })
        .filter(({ maker, likeness }) => maker || likeness > MIN_SIMILARITY)
        .sort((a, b) => Number(!!b.maker) - Number(!!a.maker) || b.likeness * b.value - a.likeness * a.value);
    },
  };
}

export type Taste = ReturnType<typeof tasteOf>;
