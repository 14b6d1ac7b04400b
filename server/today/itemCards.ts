import type { ItemCard, ShownCard } from '@/core/cardTypes';
import { getShortName } from '@/core/personNames';
import { catalogue } from '../catalogue/catalogue';
import { belongs } from '../catalogue/categories';
import { pick } from '../data/ids';
import { localDay } from '../data/localDay';
import type { CatalogueItem, UserRecord } from '../data/types';
import { hasReview, isActedOn, itemsOf, ownRecord, recordsBy } from '../records/items';
import { isDismissed, wants } from '../records/preferences';
import { card } from '../records/users';
import type { VisibleWorld } from '../records/visible';
import { freshness } from './seen';
import { tasteOf, weightOf, type Taste } from './taste';

export type TodayCard = ShownCard & { categories: string[] };

/** How much each label counts that a title shares with the one before it, and how much of that remains for the next. */
const REPEATED = 0.15;
const FADING = 0.7;
/** What a title gains when it is the first of a genre that the user has chosen. */
const FIRST_OF_GENRE = 2;
/** Titles that fit less than this part of the best one come last, however much variety they would bring. */
const FITTING = 0.2;
/** The same for titles of no genre that the user has chosen. */
const FITTING_OTHERS = 0.5;
/** The same for titles of a genre of which the user has chosen another part: "The Bachelor" for food shows. */
const FITTING_PARTS = 0.7;
/** So many titles of a category are dealt in a considered order, each chosen from so many. The others follow by fit. */
const CONSIDERED = 24;
const CHOICE = 80;
/** The first ones can all be watched with what the user has. */
const AT_HAND = 10;

const labelsOf = ({ categories, subcategories, tags }: CatalogueItem) => [
  ...new Set([...categories, ...subcategories, ...tags]),
];

interface Rated {
  item: CatalogueItem;
  fit: number;
}

/** Takes the best titles so that all chosen genres come, and those with much in common don't follow each other. */
function varied(titles: Rated[], count: number, dealt: CatalogueItem[], { genresOf, mainGenresOf, isWanted }: Taste) {
  /** How much has been dealt with each label, less for what lies further back. */
  const seen = new Map<string, number>();
  const genres = new Set<string>();
  const note = (item: CatalogueItem) => {
    for (const [label, times] of seen) seen.set(label, times * FADING);
    for (const label of labelsOf(item)) seen.set(label, (seen.get(label) ?? 0) + REPEATED);
    for (const genre of genresOf(item)) genres.add(genre);
  };
  dealt.forEach(note);
  const worthOf = ({ item, fit }: Rated) => {
    const repeated = labelsOf(item).reduce((sum, label) => sum + (seen.get(label) ?? 0), 0);
    const isFirst = mainGenresOf(item).some((genre) => !genres.has(genre));
    // In proportion, so that no variety brings what hardly fits.
    return (fit + (isFirst ? FIRST_OF_GENRE : 0)) / (1 + repeated);
  };
  const best = titles[0]?.fit ?? 0;
  const leastOf = (item: CatalogueItem) =>
    isWanted(item) ? FITTING : genresOf(item).length ? FITTING_PARTS : FITTING_OTHERS;
  const isFitting = ({ item, fit }: Rated) => fit >= best * leastOf(item);
  const choice = titles.slice(0, CHOICE);
  const found: CatalogueItem[] = [];
  while (found.length < count && choice.length) {
    const fitting = choice.filter(isFitting);
    const pool = fitting.length ? fitting : choice;
    const worths = pool.map(worthOf);
    const next = pool[worths.indexOf(Math.max(...worths))]!;
    choice.splice(choice.indexOf(next), 1);
    found.push(next.item);
    note(next.item);
  }
  return found;
}

/** Titles that the user has neither touched nor dismissed, those to their taste first, in another order each day. */
export function freshTitles(
  world: VisibleWorld,
  user: UserRecord,
  category?: string,
  taste = tasteOf(world, user),
): CatalogueItem[] {
  const known = new Set(
    itemsOf(world, user._id)
      .filter(isActedOn)
      .map((item) => `${item.categories[0]}/${item.thirdPartyId}`),
  );
  const day = localDay(user);
  const fresh = freshness(user);
  const titles = catalogue
    .in(category)
    .filter(
      (item) =>
        !known.has(`${item.categories[0]}/${item.thirdPartyId}`) &&
        !isDismissed(user, item) &&
        wants(world, user, item),
    )
    .map((item) => ({
      item,
      fit: fresh(item.thirdPartyId, taste.fitOf(item)) + pick(`${day}/${user._id}/${item._id}`, 100) / 100,
    }))
    .sort((a, b) => b.fit - a.fit);
  const dealt = varied(
    titles.filter(({ item }) => taste.isAtHand(item)),
    AT_HAND,
    [],
    taste,
  );
  const left = () => titles.filter(({ item }) => !dealt.includes(item));
  dealt.push(...varied(left(), CONSIDERED - dealt.length, dealt, taste));
  return [...dealt, ...left().map(({ item }) => item)];
}

type Reason = Pick<ItemCard, 'reasonType' | 'reasonText' | 'sourceUser' | 'commentId'>;

/**
 * Returns a function that says why the user gets a title. Among the cards of one stack it names each title that the
 * user liked once, and takes the kinds of reasons in turn.
 */
export function reasons(world: VisibleWorld, user: UserRecord, taste = tasteOf(world, user)) {
  const named = new Set<string>();
  const given = new Map<string, number>();

  const byLiked = (item: CatalogueItem): Reason | undefined => {
    const found = taste.nearest(item).find(({ title }) => !named.has(title._id));
    if (!found) return undefined;
    const { title, isLiked, maker } = found;
    named.add(title._id);
    const did = isLiked ? 'liked' : 'saved';
    return maker
      ? { reasonType: 'alsoBy', reasonText: `You ${did} **${title.title}**, also by **${maker}**` }
      : { reasonType: 'fullPersonalized', reasonText: `Because you ${did} **${title.title}**` };
  };
  const byGenre = (item: CatalogueItem): Reason | undefined => {
    // What the title itself is called comes before what a subgenre of it belongs to, and "Period Dramas" before "Drama".
    const rank = (genre: string) =>
      (given.get(genre) ?? 0) + (labelsOf(item).includes(genre) ? 0 : 10) - weightOf(genre);
    const [genre] = taste.genresOf(item).sort((a, b) => rank(a) - rank(b));
    if (!genre) return undefined;
    given.set(genre, (given.get(genre) ?? 0) + 1);
    return { reasonType: 'keywordPersonalized', reasonText: `Because you like **${genre}**` };
  };
  /** Somebody whom the user follows has reviewed it. */
  const byFriend = ({ categories: [category = ''], thirdPartyId }: CatalogueItem): Reason | undefined => {
    const review = recordsBy(world, user.following, category, thirdPartyId).find(hasReview);
    if (!review?.latestInsight) return undefined;
    const sourceUser = card(world, review.userId);
    const { commentId, comment } = review.latestInsight;
    const reasonText = `**${getShortName(sourceUser)}**: ${comment}`;
    return { reasonType: 'socialPersonalizedWithTip', reasonText, sourceUser, commentId };
  };
  const bySaves = (item: CatalogueItem): Reason => {
    const [category = ''] = item.categories;
    const others = world.savesOf(item) - (ownRecord(world, user._id, category, item.thirdPartyId) ? 1 : 0);
    return others > 1
      ? { reasonType: 'mostSaved', reasonText: `Saved by **${others} people** on Korvanta` }
      : { reasonType: 'fullPersonalized', reasonText: `Today's pick in **${category}**` };
  };

  const kinds = [byLiked, byGenre, byFriend].map((make) => ({ make, times: 0 }));
  const reasonFor = (item: CatalogueItem): Reason => {
    for (const kind of [...kinds].sort((a, b) => a.times - b.times)) {
      const reason = kind.make(item);
      if (!reason) continue;
      kind.times += 1;
      return reason;
    }
    return bySaves(item);
  };
  return (item: CatalogueItem): Reason => {
    const reason = reasonFor(item);
    const service = taste.serviceOf(item);
    // A friend's words stay as they are.
    return service && !reason.sourceUser
      ? { ...reason, reasonText: `${reason.reasonText}. It's on **${service}**` }
      : reason;
  };
}

/** So many of the best titles are compared with what the user liked in other categories. */
const CROSSING = 40;

/** A title to go with one that the user liked in another category: the film after the book. */
export function crossingCards(category: string, titles: CatalogueItem[], taste: Taste): TodayCard[] {
  const choice = titles.filter(taste.isAtHand).slice(0, CROSSING);
  const pairs = choice.flatMap((title) => {
    const known = taste.likest(title, ({ categories }) => !belongs(categories, category));
    return known ? { title, ...known } : [];
  });
  const [best] = pairs.sort((a, b) => b.likeness - a.likeness);
  if (!best) return [];
  const reasonText = `You liked **${best.liked.title}**. Try this`;
  return [{ ...best.title, type: 'item', reasonType: 'crossCatRecCards', reasonText }];
}
