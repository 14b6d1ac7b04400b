import { catalog } from '../catalog/catalog';
import { idFor } from '../data/ids';
import { type Call, me, type CallTo } from '../http/Call';
import { family } from '../http/family';
import { originOf } from '../http/ownAddress';
import { Problem } from '../http/Problem';
import { before, count } from '../http/read';
import { recordsOf } from '../records/items';
import { wantsOnPage } from '../records/preferences';
import { readTable, several } from '../seed/readTable';
import { hoursAgo } from '../seed/time';

/** `complaints` count only in reviews by people who don't recommend the title: others may add “slow, but …”. */
const TOPICS: [name: string, words: RegExp, complaints?: RegExp][] = [
  ['The cast', /\b(cast|actors?|acting|performances?|characters?)\b/i],
  ['The ending', /\b(ends?|ending|finale|last (scene|chapter|minutes))\b/i],
  ['The jokes', /\b(jokes?|funny|laugh\w*|witty)\b/i],
  ['The plot', /\b(plot|twists?|story|puzzle|mystery)\b/i],
  ['How it looks', /\b(looks?|frames?|pictures?|house|costumes?|sweaters?)\b/i],
  ['The pace', /\b(pace|fast)\b/i, /\b(slow|long|drags?)\b/i],
  ['The writing', /\b(writing|script|dialogue|sentences?)\b/i],
];
const MIN_REVIEWS = 2;

/** Summarizes a title's reviews: the average rating, and the topics that positive and negative ones mention most. */
function summary(call: Call) {
  const { category = '', thirdPartyId = '' } = call.params;
  // Leave out the reviews that the user doesn't see in the list, such as those of muted people.
  const found = recordsOf(call.visible, category, thirdPartyId, ({ _id, userId, categories }) =>
    wantsOnPage(call.visible, me(call), { _id, owner: userId, categories }),
  ).flatMap(({ rating, recommended, latestInsight: review }) =>
    review && !review.archived && review.comment ? [{ rating, recommended, text: review.comment }] : [],
  );
  if (found.length < MIN_REVIEWS) throw new Problem('There are too few reviews for a summary.');
  const pleased = found.filter(({ recommended }) => recommended);
  const critical = found.filter(({ recommended }) => !recommended);
  const countIn = (reviews: typeof found, words: RegExp, complaints?: RegExp) =>
    reviews.filter(({ text, recommended }) => words.test(text) || (!recommended && complaints?.test(text))).length;
  /** Returns the topics that `reviews` mention more often than `others`, so that none is both a pro and a con. */
  const topics = (reviews: typeof found, others: typeof found) =>
    TOPICS.map(([name, ...words]) => ({
      name,
      count: countIn(reviews, ...words),
      otherCount: countIn(others, ...words),
    }))
      .filter(({ count, otherCount }) => count > otherCount)
      .sort((one, other) => other.count - one.count)
      .map(({ name }) => name);
  const ratings = found.flatMap(({ rating }) => rating || []);
  const average = (ratings.reduce((sum, rating) => sum + rating, 0) / ratings.length).toFixed(1);
  const stars = ratings.length ? `, with ${average} stars on average` : '';
  const pros = topics(pleased, critical);
  return {
    summary: {
      overview: `${pleased.length} of ${found.length} people recommend it${stars}.${pros[0] ? ` They mention ${pros[0].toLowerCase()} most.` : ''}`,
      commonly_mentioned_pros: pros,
      commonly_mentioned_cons: topics(critical, pleased),
    },
  };
}

const exchanges = readTable('exchanges').map((row) => {
  const titles = several(row.titles, ';').map((name) => catalog.named(row.category ?? '', name).title);
  const exchange = {
    transactionId: idFor('exchange', row.prompt ?? ''),
    transport: row.transport,
    prompt: row.prompt,
    response: `Try ${titles.join(', ')}.${row.link ? ` More: /bundles/${row.link}/` : ''}`,
    createDate: hoursAgo(Number(row.hours)),
  };
  return { handle: row.handle, exchange };
});

/** More sample questions, so that the list has several pages. */
const older = catalog.in('Movies').map(({ title }, at) => ({
  handle: 'ann',
  exchange: {
    transactionId: idFor('exchange', title),
    transport: 'SMS',
    prompt: `Is ${title} any good?`,
    response: 'Yes. People with your taste give it four stars and more.',
    createDate: hoursAgo(400 + 20 * at),
  },
}));

/**
 * Returns the questions that the user asked Vesk, the built-in assistant, outside the app, such as by text message. The
 * newest come first.
 */
function queries(call: CallTo<'GET recentVeskQueriesPath'>) {
  const own = [...exchanges, ...older].flatMap(({ handle, exchange }) => (handle === me(call).handle ? exchange : []));
  const left = own.filter(({ createDate }) => createDate < before(call.query.beforeDate));
  const rows = left.slice(0, count(call.query.limit, 20)).map((exchange) => ({
    ...exchange,
    response: exchange.response.replace(' /bundles/', ` ${originOf(call)}/bundles/`),
  }));
  const next = { beforeDate: rows.at(-1)?.createDate ?? null, haveMore: left.length > rows.length };
  return { ellistrations: { ellistrations: rows, next } };
}

export const companion = family({
  'GET reviewSummaryPath': summary,
  'GET recentVeskQueriesPath': queries,
});
