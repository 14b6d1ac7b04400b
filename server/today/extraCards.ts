import { belongs, groupName, together } from '../catalog/categories';
import { idFor, shuffler } from '../data/ids';
import { localDay, localDayAt } from '../data/localDay';
import type { CatalogItem, ListRecord, UserRecord } from '../data/types';
import { listView } from '../records/lists';
import { wants } from '../records/preferences';
import { sparksOf, themesOf } from '../records/sparks';
import type { VisibleWorld } from '../records/visible';
import { curatedLists, ofTheDay } from './curatedCards';
import type { TodayCard } from './itemCards';
import { POSTERS_PER_CARD } from './postCards';
import { findQuiz, isFamiliar, quizIdsOf, takenQuizzes } from './quizzes';
import { mayReturn } from './seen';
import type { Taste } from './taste';
import { trending } from './trending';

export type Make = (world: VisibleWorld, user: UserRecord, category: string, taste: Taste) => TodayCard[];

/** Returns the categories that the user has unlocked. Today hides the cards of all others. */
export const unlockedGroups = ({ interestProfile = {} }: UserRecord) =>
  ['Screenplay', 'Books', 'Podcasts'].filter((name) => belongs(Object.keys(interestProfile), name));

/**
 * Returns the card with the quiz of the day. Skips quizzes that the user took recently. A quiz taken today stays, because
 * its card then links to the results. Only the user's first category gets a quiz, because the app stores the answers to
 * only one quiz.
 */
const quizCards: Make = (world, user, category, taste) => {
  const own = unlockedGroups(user);
  if (user.todaySettings?.showQuiz === false || category !== own[0]) return [];
  const taken = takenQuizzes(world, user);
  const isLeft = mayReturn(user);
  const left = own.flatMap(quizIdsOf).filter((_id) => !taken.before.has(_id) && isLeft({ _id }));
  const familiar = left.filter((_id) => taken.today.has(_id) || isFamiliar(_id, taste));
  // Not `ofTheDay`: a like can make more quizzes familiar, and the quiz of the day would change.
  const luck = shuffler(localDay(user));
  const placeOf = (_id: string) => (taken.today.has(_id) ? -1 : luck(_id));
  const sorted = (familiar.length ? familiar : left).sort((a, b) => placeOf(a) - placeOf(b));
  return sorted.slice(0, 1).map((id): TodayCard => ({
    ...findQuiz(world, id),
    type: 'quiz',
    reasonType: 'quiz',
    reasonText: 'A question of **taste**',
  }));
};

const sparkCards: Make = (world, user, category) =>
  ofTheDay(
    sparksOf(world, user)
      .filter((spark) => belongs(spark.categories, category) && wants(world, user, spark))
      .filter(mayReturn(user)),
    user,
  ).map((spark): TodayCard => ({
    ...spark,
    type: 'spark',
    reasonType: 'autoList',
    reasonText: 'Made from what you **liked**',
  }));

const hasEnded = ({ meta }: ListRecord) => !!meta && Date.parse(meta.liveListTiming.endDate) <= Date.now();

const liveCards: Make = (world, _, category) =>
  curatedLists(world, 'live', category)
    .filter((list) => !hasEnded(list))
    .map((list): TodayCard => ({
      ...listView(world, list),
      type: 'livelist',
      reasonType: 'liveListCard',
      reasonText: 'Rate with **everybody**',
    }));

/** The text differs between categories, because the user may get cards on the same theme for several of them. */
function textFor(theme: string, category: string) {
  if (category === 'Books') return `**${theme}** for your bookshelf`;
  return category === 'Podcasts' ? `**${theme}** for your ears` : `For your **${theme}** evenings`;
}

/**
 * Returns a card with titles that share one of the user's favorite themes. Skips themes for which the user created the
 * card's list before today.
 */
function discoverCards(
  world: VisibleWorld,
  user: UserRecord,
  category: string,
  taste: Taste,
  titles: CatalogItem[],
): TodayCard[] {
  const isOld = ({ createDate }: ListRecord) => localDayAt(user, Date.parse(createDate)) < localDay(user);
  const own = world.listsByOwner.get(user._id, (list) => belongs(list.categories, category) && isOld(list));
  const isNew = (theme: string) => !own.some(({ title }) => title === textFor(theme, category).replaceAll('**', ''));
  const sharing = (theme: string) => titles.filter((title) => themesOf(title).includes(theme));
  const idOf = (theme: string) => idFor('discover', user._id, category, theme);
  const isLeft = mayReturn(user);
  const themes = [...new Set(titles.flatMap(themesOf))].filter((theme) => taste.likes(theme) > 0 && isNew(theme));
  const theme = themes
    .sort((a, b) => taste.likes(b) - taste.likes(a))
    .find((one) => sharing(one).length >= POSTERS_PER_CARD && isLeft({ id: idOf(one) }));
  if (!theme) return [];
  return [
    {
      id: idOf(theme),
      category,
      categories: together(category),
      items: sharing(theme).slice(0, 6),
      type: 'discoverList',
      reasonType: 'discoverPersonalizedList',
      reasonText: textFor(theme, category),
    },
  ];
}

/** Returns a card with the titles that people save most at the moment, including those that the user already has. */
const savedCards: Make = (world, user, category): TodayCard[] => {
  const items = trending(world, user, category, 10);
  if (!items.length) return [];
  return [
    {
      id: idFor('most saved', category),
      category,
      categories: together(category),
      items,
      type: 'savesList',
      reasonType: 'mostSavedListCard',
      reasonText: category === 'Screenplay' ? 'What everybody **saves**' : `${category} that everybody **saves**`,
    },
  ];
};

/**
 * Returns the quiz of the day and several cards with lists: a suggested list, titles on a theme, live lists and the
 * most-saved titles. `titles` are those without a card of their own.
 */
export function extraCards(
  world: VisibleWorld,
  user: UserRecord,
  category: string,
  taste: Taste,
  titles: CatalogItem[],
): TodayCard[] {
  const group = groupName(category);
  const make = (...kinds: Make[]) => kinds.flatMap((kind) => kind(world, user, group, taste));
  return [
    ...make(sparkCards, quizCards),
    ...discoverCards(world, user, group, taste, titles),
    ...make(liveCards, savedCards).filter(mayReturn(user)),
  ];
}
