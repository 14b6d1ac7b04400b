import { bestMatches, Match, matcherFor, searchable } from '@/core/text/matchText';
import type { Item } from '@/core/types';
import { PROVIDERS } from '@/features/tv/providerTable';
import type { CatalogItem } from '../data/types';
import { readTable, several } from '../seed/readTable';
import { mixCategories, sortByScore } from './alternate';
import { categoriesOf } from './categories';
import { labelsOf } from './genres';
import { KINDS } from './kinds';
import { makers, type Title } from './titles';

/** Returns a title's genres. Books have them in `tags`, because their `subcategories` are the authors. */
export const genresOf = ({ categories, subcategories, tags }: Pick<Item, 'categories' | 'subcategories' | 'tags'>) =>
  ((categories?.[0] === 'Books' ? tags : subcategories) ?? []).map(String);

/**
 * Returns a function that checks whether `text` mentions a genre. "War", for example, is found in "war films" and
 * "about wars", but not in "afterwards".
 */
export function genreFinderIn(text: string) {
  const words = ` ${searchable(text)} `;
  return (genre: string) => {
    const name = searchable(genre);
    return words.includes(` ${name} `) || words.includes(` ${name.replace(/y$/, 'ie')}s `);
  };
}

/**
 * The names that the app displays for streaming services, such as "Amazon Prime Video" for "Amazon". Many people still
 * call Max "HBO".
 */
const SERVICE_NAMES = new Map<string, string>([
  ...Object.values(PROVIDERS).map(({ watchAvailabilityKey, title }) => [watchAvailabilityKey, title] as const),
  ['Max', 'HBO Max'],
]);

/**
 * Other names that users may type for a title or person, such as original titles, numbered sequels ("Knives Out 2"),
 * abbreviations and common misspellings.
 */
const OTHER_NAMES = new Map(
  readTable('otherNames').map(({ category, title, names }) => [`${category}/${title}`, several(names)]),
);
const otherNamesOf = (category = '', title: string) => OTHER_NAMES.get(`${category}/${title}`) ?? [];

/** Lowers the rank of a title that was found by one of its other names, unless the user typed that name in full. */
function rankOfOtherName(match: Match | null) {
  if (match === null || match === Match.Equal) return match;
  if (match === Match.Within) return null;
  return Math.max(match, match < Match.Slip ? Match.Phrase : Match.AboutSlip);
}

/** Splits text such as "Dune 2021", "Dune movie" or "Fargo season 2" into a title and a detail. */
const DETAIL =
  /^(.*?\S)\s+\(?(season \w+|(?:new|latest|last|next|final|first|second|third|fourth|fifth) season|s\d+|\d{4}|[a-z]+)\)?$/;
const SEASON = /^s\d+$|^season | season$/;

function fitsDetail({ releaseDate, categories: [kind = ''] }: CatalogItem, detail: string) {
  return SEASON.test(detail) ? kind === 'Shows' : releaseDate?.startsWith(detail) || KINDS[kind]?.test(detail);
}

/** Nearly all books have one of these, so the next genre is their main one. */
const BROAD = /^(non)?fiction$/i;
const SCIENCE_FICTION_OR_FANTASY = /^(science fiction|fantasy)$/;

/**
 * Returns 2 if the typed genre is the title's main one, 1 if it is another of its genres, and 0 if the title only has a
 * similar tag, such as "Dark Comedy" for "comedy".
 */
function genreRank(item: CatalogItem, typed: string) {
  const isTyped = (genre: string) =>
    genre === 'Sci-Fi & Fantasy' && SCIENCE_FICTION_OR_FANTASY.test(typed)
      ? labelsOf(item).some((label) => searchable(label) === typed)
      : ` ${searchable(genre)} `.includes(` ${typed} `);
  const place = genresOf(item)
    .filter((genre) => !BROAD.test(genre))
    .findIndex(isTyped);
  return place === 0 ? 2 : place > 0 ? 1 : 0;
}

class Catalog {
  private readonly titles = Object.entries(makers).flatMap(([name, make]) =>
    readTable(`catalog/${name}`).map((row): Title => ({ ...make(row), picture: row.picture })),
  );
  private readonly byKey = new Map(
    this.titles.map((title) => [`${title.item.categories[0]}/${title.item.thirdPartyId}`, title]),
  );
  private readonly byId = new Map(this.titles.map((title) => [title.item._id, title]));

  private readonly byCategory = new Map<string, CatalogItem[]>();
  private readonly genres: Map<string, string[]>;

  constructor() {
    for (const { item } of this.titles) {
      const [category = ''] = item.categories;
      this.byCategory.set(category, [...(this.byCategory.get(category) ?? []), item]);
    }
    this.genres = new Map(
      [...this.byCategory].map(([category, items]) => [category, [...new Set(items.flatMap(genresOf))]]),
    );
    if (this.byKey.size !== this.titles.length) throw new Error('Two titles of the catalog share an id');
  }

  /** Finds a title by its `thirdPartyId`. `category` can be a group, such as "Screenplay" for movies and shows. */
  find(category: string, thirdPartyId: string | number): Title | undefined {
    for (const one of categoriesOf(category)) {
      const title = this.byKey.get(`${one}/${thirdPartyId}`);
      if (title) return title;
    }
    return undefined;
  }

  get(id: string): CatalogItem | undefined {
    return this.byId.get(id)?.item;
  }

  /** Returns all names that users may type for an item. Some, such as "Hercule Poirot", belong to several items. */
  namesOf({ title, categories }: CatalogItem): string[] {
    return [title, ...otherNamesOf(categories[0], title)];
  }

  named(category: string, title: string): CatalogItem {
    const found = this.in(category).find((item) => item.title === title);
    if (!found) throw new Error(`There is no "${title}" in ${category}`);
    return found;
  }

  in(category?: string): CatalogItem[] {
    return categoriesOf(category).flatMap((one) => this.byCategory.get(one) ?? []);
  }

  genresIn(category = ''): string[] {
    return this.genres.get(category) ?? [];
  }

  all(): CatalogItem[] {
    return this.titles.map((title) => title.item);
  }

  /**
   * Finds titles whose name, people, genres, tags, streaming services or city contain every word, best first. Tolerates
   * typos if nothing else matches. The text may end with the title's year, season or type, as in "Dune 2021" and
   * "Friends TV show".
   */
  search(text: string, category?: string): CatalogItem[] {
    const found = this.matches(text, category);
    const ranks = new Map(found.map(({ thing, match }) => [thing, match ?? 0]));
    const typed = searchable(text);
    const scoreOf = (item: CatalogItem) => {
      const rank = ranks.get(item)!;
      return (rank < Match.Phrase ? 0 : genreRank(item, typed)) - 3 * rank;
    };
    const best = () => sortByScore(bestMatches(found), scoreOf);
    const [, name, detail = ''] = DETAIL.exec(text.trim().toLowerCase()) ?? [];
    const isDetail = /\d/.test(detail) || SEASON.test(detail) || Object.values(KINDS).some((kind) => kind.test(detail));
    if (found.some(({ match }) => match !== null && match < Match.Slip)) {
      // "It movie" also matches podcasts about movies.
      const called = isDetail ? this.in(category).filter((item) => this.isCalled(item, text)) : [];
      return [...new Set([...called, ...best()])];
    }
    const narrowed = name && isDetail ? this.search(name, category).filter((item) => fitsDetail(item, detail)) : [];
    return narrowed.length ? narrowed : best();
  }

  /** Whether any title matches, and not just within a word. With `allowsTypo`, its name may differ by a typo. */
  knows(text: string, allowsTypo: boolean): boolean {
    const worst = allowsTypo ? Match.Slip : Match.About;
    return this.matches(text).some(({ match }) => match !== null && match <= worst);
  }

  private matches(text: string, category?: string) {
    const match = matcherFor(text);
    return this.in(category).map((thing) => {
      const { title, otherNames, about } = this.textsOf(thing);
      const matches = [match(title, about), ...otherNames.map((name) => rankOfOtherName(match(name, about)))];
      const found = matches.filter((one) => one !== null);
      return { thing, match: found.length ? Math.min(...found) : null };
    });
  }

  /** Whether the text is the item's title or one of its other names, perhaps followed by details such as "TV show". */
  isCalled(item: CatalogItem, text: string): boolean {
    const { title, otherNames } = this.textsOf(item);
    const typed = searchable(text);
    if ([title, ...otherNames].some((name) => name === typed || name === `the ${typed}`)) return true;
    const [, name, detail = ''] = DETAIL.exec(text.trim().toLowerCase()) ?? [];
    return !!name && !!fitsDetail(item, detail) && this.isCalled(item, name);
  }

  private readonly texts = new Map<
    CatalogItem,
    { title: string; otherNames: string[]; people: string[]; about: string }
  >();

  private textsOf(item: CatalogItem) {
    let texts = this.texts.get(item);
    if (!texts) {
      const services = (item.watchAvailability ?? [])
        .flatMap((name) => [name, SERVICE_NAMES.get(name) ?? ''])
        .map((name) => name.replace('+', ' plus'));
      const { title, categories, subcategories, tags, address = '' } = item;
      const scienceFiction = labelsOf(item).includes('Science Fiction') ? ['Science Fiction', 'Sci-Fi'] : [];
      const people = [...subcategories, ...this.people(item)].flatMap((name) => [
        name,
        ...otherNamesOf('People', name),
      ]);
      texts = {
        title: searchable(title),
        otherNames: otherNamesOf(categories[0], title).map(searchable),
        people: this.people(item).map(searchable),
        about: searchable([...people, ...tags, ...scienceFiction, ...services, address].join(' ')),
      };
      this.texts.set(item, texts);
    }
    return texts;
  }

  makers(item: CatalogItem): string[] {
    const { details, creators = [] } = this.byId.get(item._id) ?? {};
    const directors = details?.imdbCastCrew?.director ?? [];
    return [...directors.map((one) => (typeof one === 'string' ? one : one.name)), ...creators];
  }

  /** Returns the names of the title's makers, actors and hosts, converted by `searchable`. */
  searchablePeople = (item: CatalogItem) => this.textsOf(item).people;

  people(item: CatalogItem): string[] {
    const { details, cast = [] } = this.byId.get(item._id) ?? {};
    return [...this.makers(item), ...cast, ...several(details?.artistName)];
  }

  /**
   * Returns titles that share genres or tags, those with the most in common first. They are in the same category unless
   * another one is given.
   */
  similar(item: CatalogItem, most = 12, category = item.categories[0]): CatalogItem[] {
    const own = new Set(labelsOf(item));
    const shared = (other: CatalogItem) =>
      [...new Set([...other.subcategories, ...other.tags])].filter((tag) => own.has(tag)).length;
    const others = this.in(category)
      .filter((other) => other !== item)
      .map((other) => ({ other, at: shared(other) }));
    return others
      .filter(({ at }) => at > 0)
      .sort((a, b) => b.at - a.at)
      .slice(0, most)
      .map(({ other }) => other);
  }

  tagged(tag: string, category?: string): CatalogItem[] {
    const wanted = tag.replace(/^#/, '').replaceAll('_', ' ').trim().toLowerCase();
    const isTagged = (item: CatalogItem) => labelsOf(item).some((one) => one.toLowerCase() === wanted);
    return mixCategories(this.in(category).filter(isTagged));
  }
}

export const catalog = new Catalog();
