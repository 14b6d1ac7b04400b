import type { Quiz } from '@/core/Quiz';
import { mixCategories } from '../catalog/alternate';
import { catalog } from '../catalog/catalog';
import { groupName, together } from '../catalog/categories';
import { idFor } from '../data/ids';
import { localDay, localDayAt } from '../data/localDay';
import type { CatalogItem, UserRecord } from '../data/types';
import { Problem } from '../http/Problem';
import { record } from '../http/read';
import { themesOf } from '../records/sparks';
import type { VisibleWorld } from '../records/visible';
import { readTable, several } from '../seed/readTable';
import type { Taste } from './taste';

/** How many titles the user has to pick for the first, second and third result of a quiz. */
export const STEPS = [1, 4, 8];

interface Plan {
  _id: string;
  category: string;
  title: string;
  /** Missing if the quiz is about well-known titles of all kinds. */
  theme?: string;
  description: string;
  /** The possible results, each with a description. */
  tiers: string[];
  items: CatalogItem[];
}

/** One quiz per category, with well-known titles. */
const generalPlans = readTable('quizzes').map(({ category = '', title = '', description = '', ...row }): Plan => ({
  _id: idFor('quiz', title),
  category,
  title,
  description,
  tiers: several(row.tiers, ';'),
  items: several(row.titles, ';').map((name) => catalog.named(category, name)),
}));

const THEMED_SIZE = 12;
const VERBS: Record<string, string> = { Screenplay: 'seen', Books: 'read', Podcasts: 'heard' };
/** Names for themes whose own name doesn't fit before "how many have you seen?". */
const NAMES: Record<string, string> = {
  'Adult Cartoon': 'Cartoons for Adults',
  Alien: 'Aliens',
  Biopic: 'Biopics',
  "Children's literature": "Children's Books",
  Comedian: 'By Comedians',
  Dystopian: 'Dystopias',
  'Family Friendly': 'Fun for the Family',
  International: 'From Around the World',
  'Mind Bending': 'Mind Benders',
  Political: 'Politics',
  'Post Apocalyptic': 'After the Apocalypse',
  Reality: 'Reality TV',
  Relationship: 'Relationships',
  'Romantic Comedy': 'Romantic Comedies',
  Slasher: 'Slashers',
  Supernatural: 'Supernatural Stories',
  Thriller: 'Thrillers',
  Vigilante: 'Vigilantes',
  Western: 'Westerns',
  Whodunit: 'Whodunits',
};

/**
 * Returns quizzes about themes, such as time travel. Leaves out those that share most of their titles with another one.
 */
function themedPlans(general: Plan): Plan[] {
  const byTheme = new Map<string, CatalogItem[]>();
  for (const item of mixCategories(catalog.in(general.category)))
    for (const theme of themesOf(item)) byTheme.set(theme, [...(byTheme.get(theme) ?? []), item]);
  const found: Plan[] = [];
  for (const [theme, all] of byTheme) {
    const items = all.slice(0, THEMED_SIZE);
    const isKnown = found.some((plan) => items.filter((item) => plan.items.includes(item)).length > THEMED_SIZE / 2);
    if (items.length < THEMED_SIZE || isKnown) continue;
    found.push({
      ...general,
      _id: idFor('quiz', general.category, theme),
      title: `${NAMES[theme] ?? theme}: how many have you ${VERBS[general.category]}?`,
      theme,
      items,
    });
  }
  return found;
}

/** Each category has enough quizzes for a month. */
const plans = new Map([...generalPlans, ...generalPlans.flatMap(themedPlans)].map((plan) => [plan._id, plan]));

/** A quiz that the user has taken is offered again after this many days. */
const DAYS_UNTIL_OFFERED_AGAIN = 60;

type Result = NonNullable<Quiz['doppelgangers']>[number];

interface QuizView extends Quiz {
  _id: string;
  category: string;
  categories: string[];
  items: CatalogItem[];
}

const average = (numbers: number[]) => Math.round(numbers.reduce((sum, one) => sum + one, 0) / numbers.length);

/** Returns each user's latest result of each quiz. Users can take a quiz again, for example on another device. */
function latestResults(world: VisibleWorld) {
  const taken = world.notes
    .where(({ kind }) => kind === 'quiz')
    .map(
      ({ from, content }) =>
        ({ from, ...record(content) }) as { from: string; quiz?: string; [field: string]: unknown },
    );
  return [...new Map(taken.map((one) => [`${one.from} ${one.quiz}`, one])).values()];
}

/** Returns how many titles each user picked when they last took the quiz. */
const picksIn = (world: VisibleWorld, quizId: string) =>
  latestResults(world)
    .filter(({ quiz }) => quiz === quizId)
    .map(({ picks }) => Number(picks))
    .filter((picks) => picks > 0);

/** Returns the ids of the users whose latest result of any quiz has this title. Several quizzes share their results. */
export const usersWithResult = (world: VisibleWorld, title?: string) => [
  ...new Set(latestResults(world).flatMap(({ from, result }) => (result === title ? from : []))),
];

/** Returns the ids of the quizzes that the user took today, and of those that they took recently, but before today. */
export function takenQuizzes(world: VisibleWorld, user: UserRecord) {
  const [today, start] = [localDay(user), localDay(user, DAYS_UNTIL_OFFERED_AGAIN)];
  const taken = world.notes
    .where(({ kind, from }) => kind === 'quiz' && from === user._id)
    .map(({ content, createDate }) => ({ id: record(content).quiz, day: localDayAt(user, Date.parse(createDate)) }));
  const idsOf = (fits: (day: string) => boolean) => new Set(taken.flatMap(({ id, day }) => (fits(day) ? [id] : [])));
  return { today: idsOf((day) => day === today), before: idsOf((day) => day > start && day < today) };
}

function quiz(world: VisibleWorld, { _id, category, title, description, ...plan }: Plan): QuizView {
  // The app displays the title with the highest count as the most watched or most read one.
  const items = plan.items.map((item) => ({ ...item, totalRecommendations: world.finishersOf(item) }));
  const tiers = plan.tiers.map((tier, at): Result => {
    const [name = '', words = ''] = tier.split(': ');
    return {
      _id: idFor('tier', _id, name),
      title: name,
      description: words,
      rightAnswers: STEPS[at] ?? 0,
      image: `/pictures/cover/${encodeURIComponent(name)}.png`,
    };
  });
  const years = items.map((item) => Number(String(item.releaseDate).slice(0, 4)));
  const picks = picksIn(world, _id);
  const meta: Quiz['meta'] = {
    averageSelected: picks.length ? average(picks) : undefined,
    averageReleaseYear: average(years),
    totalPeople: picks.length,
    views: picks.length,
  };
  return {
    _id,
    title,
    description,
    category,
    categories: together(category),
    items,
    doppelgangers: tiers,
    autoLikeItems: false,
    tags: [],
    meta,
  };
}

export function findQuiz(world: VisibleWorld, id: string) {
  const plan = plans.get(id);
  if (!plan) throw new Problem('This quiz does not exist.');
  return quiz(world, plan);
}

export const quizIdsOf = (category: string) =>
  [...plans.values()].flatMap((plan) => (plan.category === groupName(category) ? plan._id : []));

/** Whether a quiz is about well-known titles or a theme that the user likes. */
export function isFamiliar(quizId: string, taste: Taste) {
  const theme = plans.get(quizId)?.theme;
  return !theme || taste.likes(theme) > 0;
}
