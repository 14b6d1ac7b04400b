import type { Quiz } from '@/core/Quiz';
import { catalog } from '../catalog/catalog';
import { groupName, together } from '../catalog/categories';
import { idFor } from '../data/ids';
import { localDay, localDayAt } from '../data/localDay';
import type { CatalogItem, UserRecord } from '../data/types';
import { Problem } from '../http/Problem';
import { record } from '../http/read';
import type { VisibleWorld } from '../records/visible';
import { readTable, several } from '../seed/readTable';

/** How many titles the user has to pick for the first, second and third result of a quiz. */
export const STEPS = [1, 4, 8];

const rows = readTable('quizzes').map((row) => ({ ...row, _id: idFor('quiz', row.title ?? '') }));
type QuizRow = (typeof rows)[number] & Record<string, string>;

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

/** Returns the ids of the users whose latest result of a quiz has this title. */
export const usersWithResult = (world: VisibleWorld, title?: string) =>
  latestResults(world).flatMap(({ from, result }) => (result === title ? from : []));

/** Returns the ids of the quizzes that the user took before today. */
export function quizzesTakenBefore(world: VisibleWorld, user: UserRecord) {
  const today = localDay(user);
  const taken = world.notes.where(
    ({ kind, from, createDate }) =>
      kind === 'quiz' && from === user._id && localDayAt(user, Date.parse(createDate)) < today,
  );
  return new Set(taken.map(({ content }) => record(content).quiz));
}

function quiz(world: VisibleWorld, row: QuizRow): QuizView {
  const { _id, category = '', title = '', description = '' } = row;
  const items = several(row.titles, ';').map((name): CatalogItem => {
    const item = catalog.named(category, name);
    // The app displays the title with the highest count as the most watched or most read one.
    return { ...item, totalRecommendations: world.finishersOf(item) };
  });
  const tiers = several(row.tiers, ';').map((tier, at): Result => {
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
  const row = rows.find(({ _id }) => _id === id);
  if (!row) throw new Problem('This quiz does not exist.');
  return quiz(world, row as QuizRow);
}

export const quizIdsOf = (category: string) =>
  rows.flatMap((row) => ((row as QuizRow).category === groupName(category) ? row._id : []));
