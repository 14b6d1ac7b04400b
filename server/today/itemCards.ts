import type { ItemCard, ShownCard } from '@/core/cardTypes';
import { getShortName } from '@/core/personNames';
import { sentence } from '@/core/text/sentence';
import { catalog } from '../catalog/catalog';
import { belongs } from '../catalog/categories';
import { shuffler } from '../data/ids';
import { localDay } from '../data/localDay';
import type { CatalogItem, UserRecord } from '../data/types';
import { titleKey } from '../data/World';
import { knownTitles, recordsBy } from '../records/items';
import { hasReview } from '../records/itemState';
import { wants, wantsTitle } from '../records/preferences';
import { card } from '../records/users';
import type { VisibleWorld } from '../records/visible';
import { freshness } from './seen';
import { tasteOf, weightOf, type Taste } from './taste';

export type TodayCard = ShownCard & { categories: string[] };

/** The penalty for each category, genre or tag that a title shares with the one before it. */
const REPEAT_PENALTY = 0.15;
/** Each time another title is added, the earlier penalties shrink to this fraction. */
const PENALTY_DECAY = 0.7;
/** Score bonus for the first title from each genre that the user chose. */
const FIRST_OF_GENRE_BONUS = 2;
/**
 * Titles that score below this fraction of the best score come after better matches that are new to the user,
 * regardless of variety.
 */
const MIN_FIT = 0.2;
/** Like `MIN_FIT`, but for titles outside the genres that the user chose. */
const MIN_FIT_OTHER_GENRES = 0.5;
/**
 * Like `MIN_FIT`, but for titles that match only the broad genre of a chosen subgenre: "The Bachelor" is reality TV,
 * but not what fans of food shows are looking for.
 */
const MIN_FIT_BROAD_GENRES = 0.7;
/** The number of titles that are ordered for variety. The others are sorted by score. */
const VARIED_COUNT = 24;
/** `varied` chooses from this many of the best titles. */
const CANDIDATE_COUNT = 80;
/** Recommendations start with this many titles from the user's own streaming services. */
const AT_HAND_COUNT = 10;

const labelsOf = ({ categories, subcategories, tags }: CatalogItem) => [
  ...new Set([...categories, ...subcategories, ...tags]),
];

interface Rated {
  item: CatalogItem;
  fit: number;
  /**
   * Whether the title is new to the user and has something in common with what they like. The score alone doesn't show
   * this, because part of it is random.
   */
  isRelated: boolean;
}

/** Orders titles so that every chosen genre appears early and similar titles don't follow each other. */
function varied(titles: Rated[], count: number, dealt: CatalogItem[], { genresOf, mainGenresOf, isWanted }: Taste) {
  /** The current penalty for repeating each label, such as a genre. It shrinks each time another title is added. */
  const seen = new Map<string, number>();
  const genres = new Set<string>();
  const note = (item: CatalogItem) => {
    for (const [label, times] of seen) seen.set(label, times * PENALTY_DECAY);
    for (const label of labelsOf(item)) seen.set(label, (seen.get(label) ?? 0) + REPEAT_PENALTY);
    for (const genre of genresOf(item)) genres.add(genre);
  };
  dealt.forEach(note);
  const best = titles[0]?.fit ?? 0;
  const minFitOf = (item: CatalogItem) =>
    isWanted(item) ? MIN_FIT : genresOf(item).length ? MIN_FIT_BROAD_GENRES : MIN_FIT_OTHER_GENRES;
  const choice = titles.slice(0, CANDIDATE_COUNT).map(({ item, fit, isRelated }) => ({
    item,
    fit,
    isRelated,
    isFitting: fit >= best * minFitOf(item),
    labels: labelsOf(item),
    mainGenres: mainGenresOf(item),
  }));
  const worthOf = ({ fit, labels, mainGenres }: (typeof choice)[number]) => {
    const repeated = labels.reduce((sum, label) => sum + (seen.get(label) ?? 0), 0);
    const isFirst = mainGenres.some((genre) => !genres.has(genre));
    // Make the penalty proportional to the score, so that variety doesn't bring up poor matches.
    return (fit + (isFirst ? FIRST_OF_GENRE_BONUS : 0)) / (1 + repeated);
  };
  const found: CatalogItem[] = [];
  while (found.length < count && choice.length) {
    const fitting = choice.filter(({ isFitting }) => isFitting);
    const pools = [fitting.filter(({ isRelated }) => isRelated), choice.filter(({ isRelated }) => isRelated), fitting];
    const pool = pools.find(({ length }) => length) ?? choice;
    const worths = pool.map(worthOf);
    const next = pool[worths.indexOf(Math.max(...worths))]!;
    choice.splice(choice.indexOf(next), 1);
    found.push(next.item);
    note(next.item);
  }
  return found;
}

/** Returns the titles that the user hasn't acted on or dismissed, best matches first. The order changes daily. */
export function freshTitles(
  world: VisibleWorld,
  user: UserRecord,
  category?: string,
  taste = tasteOf(world, user),
): CatalogItem[] {
  const known = knownTitles(world, user._id);
  const luck = shuffler(`${localDay(user)}/${user._id}`);
  const fresh = freshness(user);
  const titles = catalog
    .in(category)
    .filter((item) => !known.has(titleKey(item)) && wantsTitle(world, user, item))
    .map((item) => {
      const own = taste.fitOf(item);
      const fit = fresh(item.thirdPartyId, own + luck(item._id));
      return { item, fit, isRelated: own > 0 && fresh(item.thirdPartyId, 1) === 1 };
    })
    .sort((a, b) => b.fit - a.fit);
  const dealt = varied(
    titles.filter(({ item }) => taste.isAtHand(item)),
    AT_HAND_COUNT,
    [],
    taste,
  );
  const left = () => titles.filter(({ item }) => !dealt.includes(item));
  dealt.push(...varied(left(), VARIED_COUNT - dealt.length, dealt, taste));
  return [...dealt, ...left().map(({ item }) => item)];
}

type Reason = Pick<ItemCard, 'reasonType' | 'reasonText' | 'sourceUser' | 'commentId'>;

/**
 * Returns a function that explains why a title is suggested. Within one stack, it varies the kinds of reasons and names
 * each liked title only once.
 */
export function reasons(world: VisibleWorld, user: UserRecord, taste = tasteOf(world, user)) {
  const named = new Set<string>();
  const given = new Map<string, number>();

  const byLiked = (item: CatalogItem): Reason | undefined => {
    const found = taste.nearest(item).find(({ title }) => !named.has(title._id));
    if (!found) return undefined;
    const { title, isLiked, isStarted, maker } = found;
    named.add(title._id);
    const did = isLiked ? 'liked' : isStarted ? 'started' : 'saved';
    return maker
      ? { reasonType: 'alsoBy', reasonText: `You ${did} **${title.title}**, also by **${maker}**` }
      : { reasonType: 'fullPersonalized', reasonText: `Because you ${did} **${title.title}**` };
  };
  const byGenre = (item: CatalogItem): Reason | undefined => {
    // Prefer the title's own genres to broader ones, and rare genres ("Period Dramas") to common ones ("Drama").
    const rank = (genre: string) =>
      (given.get(genre) ?? 0) + (labelsOf(item).includes(genre) ? 0 : 10) - weightOf(genre);
    const [genre] = taste.genresOf(item).sort((a, b) => rank(a) - rank(b));
    if (!genre) return undefined;
    given.set(genre, (given.get(genre) ?? 0) + 1);
    return { reasonType: 'keywordPersonalized', reasonText: `Because you like **${genre}**` };
  };
  /**
   * Quotes someone whom the user follows and who likes the title. Without a like, the text may be a bad review, or a
   * question such as "Is this scary?". It can also be empty if the review is only a photo.
   */
  const byFriend = ({ categories: [category = ''], thirdPartyId }: CatalogItem): Reason | undefined => {
    const review = recordsBy(world, user.following, category, thirdPartyId).find(
      (item) =>
        hasReview(item) &&
        !!item.latestInsight?.comment &&
        !!item.recommended &&
        wants(world, user, { ...item, owner: item.userId }),
    );
    if (!review?.latestInsight) return undefined;
    const sourceUser = card(world, review.userId);
    const { commentId, comment } = review.latestInsight;
    const reasonText = `**${getShortName(sourceUser)}**: ${comment}`;
    return { reasonType: 'socialPersonalizedWithTip', reasonText, sourceUser, commentId };
  };
  const bySaves = (item: CatalogItem): Reason => {
    const saves = world.savesOf(item);
    return saves > 1
      ? { reasonType: 'mostSaved', reasonText: `Saved by **${saves.toLocaleString('en')} people** on Korvanta` }
      : { reasonType: 'fullPersonalized', reasonText: `One of today's picks in **${item.categories[0] ?? ''}**` };
  };

  const kinds = [byLiked, byGenre, byFriend].map((make) => ({ make, times: 0 }));
  const reasonFor = (item: CatalogItem): Reason => {
    for (const kind of [...kinds].sort((a, b) => a.times - b.times)) {
      const reason = kind.make(item);
      if (!reason) continue;
      kind.times += 1;
      return reason;
    }
    return bySaves(item);
  };
  return (item: CatalogItem): Reason => {
    const reason = reasonFor(item);
    const service = taste.serviceOf(item);
    // Don't add anything to a friend's own words.
    return service && !reason.sourceUser
      ? { ...reason, reasonText: `${sentence(reason.reasonText ?? '')} It's on **${service}**` }
      : reason;
  };
}

/** The number of top titles that are compared with the user's likes in other categories. */
const CROSSING_COUNT = 40;

/**
 * Suggests a title that is similar to one that the user liked in another category, such as the film adaptation of a
 * book.
 */
export function crossingCards(category: string, titles: CatalogItem[], taste: Taste): TodayCard[] {
  const choice = titles.filter(taste.isAtHand).slice(0, CROSSING_COUNT);
  const pairs = choice.flatMap((title) => {
    const known = taste.likest(title, ({ categories }) => !belongs(categories, category));
    return known ? { title, ...known } : [];
  });
  const [best] = pairs.sort((a, b) => b.likeness - a.likeness);
  if (!best) return [];
  const reasonText = `${sentence(`You liked **${best.liked.title}**`)} Try this`;
  return [{ ...best.title, type: 'item', reasonType: 'crossCatRecCards', reasonText }];
}
