import { specialTags } from '@/core/genres/onboardingTree';
import type { Item } from '@/core/types';
import { mixCategories } from '../catalog/alternate';
import { catalog } from '../catalog/catalog';
import { belongs } from '../catalog/categories';
import { labelsOf } from '../catalog/genres';
import { idFor } from '../data/ids';
import type { CommentRecord, UserRecord } from '../data/types';
import { withMember } from '../data/withMember';
import { type Call, me, type Routes } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { hashtagsIn, MAX_HASHTAG_LENGTH } from '../http/read';
import { isListedFor } from '../records/lists';
import type { VisibleWorld } from '../records/visible';

export const tagOf = (name: string) => ({ _id: idFor('tag', name), name });

/** Returns the hashtag of a genre, such as "science_fiction" for "Science Fiction". */
export const asTag = (genre: string) =>
  genre
    .toLowerCase()
    .replace(/['’+.-]/g, '')
    .replace(/ (&|and) | /g, '_');

const hashtagsByGenre = new Map<string, readonly string[]>();

/**
 * Returns all hashtags of a genre. They include both spellings of its name, such as "action_adventure" and
 * "action_and_adventure", and the hashtags that new users follow when they choose the genre, such as "family_drama" for
 * "Family Dramas".
 */
function hashtagsOf(genre: string): readonly string[] {
  let found = hashtagsByGenre.get(genre);
  if (!found) {
    const followed = Object.values(specialTags).flatMap((tags) => tags[genre] ?? []);
    const written = genre.replace(/ (&|and) /, '_and_');
    found = [...new Set([genre, written, ...followed].map(typedTag))];
    hashtagsByGenre.set(genre, found);
  }
  return found;
}

/** Whether one of the title's genres has this hashtag. */
export const isTagged = ({ subcategories = [], tags = [] }: Pick<Item, 'subcategories' | 'tags'>, name: string) =>
  [...subcategories, ...tags].some((genre) => hashtagsOf(genre).includes(name));

/** Returns the category's genres that have this hashtag. */
const genresTagged = (name: string, category: string) =>
  [...new Set(catalog.in(category).flatMap(({ subcategories, tags }) => [...subcategories, ...tags]))].filter((genre) =>
    hashtagsOf(genre).includes(name),
  );

/**
 * Returns the category's genres whose hashtags the user follows. Choosing a genre during onboarding also follows its
 * hashtags. Ignores those, because they say nothing about other categories.
 */
export const followedGenres = ({ followedTags = [] }: UserRecord, category: string, chosen: string[]) =>
  followedTags
    .filter((name) => !chosen.some((genre) => hashtagsOf(genre).includes(name)))
    .flatMap((name) => genresTagged(name, category));

const names = () =>
  [...new Set(catalog.all().flatMap((item) => [...item.subcategories, ...item.tags].map(asTag)))]
    .filter((name) => /^\w{1,25}$/.test(name))
    .sort();

export const titlesTagged = (name: string, category?: string) =>
  mixCategories(
    (category ? catalog.in(category) : catalog.all()).filter((item) =>
      isTagged({ subcategories: labelsOf(item) }, name),
    ),
  );

/**
 * Returns the ids of the titles, lists and asks to which a comment belongs, or that of a discussion without a title. A
 * comment on a title in a list belongs to both.
 */
function subjectsOf(world: VisibleWorld, { commentType, on, listId }: CommentRecord): (string | undefined)[] {
  switch (commentType) {
    case 'reply': {
      const parent = world.comments.get(on);
      return parent ? subjectsOf(world, parent) : [];
    }
    case 'post':
      return [world.posts.get(on)?.item];
    case 'discussion':
      return [world.discussions.get(on)?.attachment ?? on];
    case 'suggestion':
      return [world.suggestions.get(on)?.parentAsk];
    default:
      return [on, listId];
  }
}

/**
 * Returns the text of each comment and discussion that passes the test, with the id of its title, list or ask, or that
 * of a discussion without a title. If it belongs to several, each gets an entry.
 */
export function textsBySubject({ visible }: Call, test: (text: string) => boolean) {
  const comments = visible.comments.where(({ archived, comment }) => !archived && test(comment));
  const discussions = visible.discussions.where(({ text }) => test(text));
  return [
    ...comments.flatMap((one) => subjectsOf(visible, one).map((on) => ({ text: one.comment, on }))),
    ...discussions.map(({ _id, text, attachment }) => ({ text, on: attachment ?? _id })),
  ].flatMap(({ text, on }) => (on ? { text, on } : []));
}

/** Returns the hashtags that start with this text and appear in lists, asks, comments or discussions. */
function writtenTags(call: Call, start: string, category?: string) {
  const { visible } = call;
  const isIn = (categories?: string[]) => !category || belongs(categories, category);
  const fits = (name: string) => name.toLowerCase().startsWith(start);
  const hasOne = ({ hashtags, categories }: { hashtags: string[]; categories: string[] }) =>
    hashtags.some(fits) && isIn(categories);
  const texts = textsBySubject(call, (text) => text.toLowerCase().includes(`#${start}`)).filter(
    ({ on }) => !category || isIn(visible.knownTitleIn(on)?.categories),
  );
  return [
    ...visible.lists.where((list) => hasOne(list) && isListedFor(visible, list)),
    ...visible.openAsks(undefined, hasOne),
    ...texts.map(({ text }) => ({ hashtags: hashtagsIn(text) })),
  ].flatMap(({ hashtags }) => hashtags.filter(fits).map((name) => name.toLowerCase()));
}

/**
 * Returns the hashtag for typed text, such as "#outer_space" or "Outer space". Stored hashtags are truncated, but the
 * app's links contain the whole word, so this truncates it too.
 */
export const typedTag = (typed = '') => asTag(typed.replace(/^\s*#/, '').trim()).slice(0, MAX_HASHTAG_LENGTH);

/** Whether two hashtags differ only in underscores, which many people leave out: "truecrime" for "true_crime". */
export const isSameTag = (one: string, other: string) => one.replaceAll('_', '') === other.replaceAll('_', '');

/**
 * Returns the hashtags that start with the typed text, or have a word that does: "outer_space" for "space". An exact
 * match comes first. With a category, returns only those that are in use there and start with the text, because they
 * appear above the titles found.
 */
export function allTags(call: Call, typed = '', category?: string): ReturnType<typeof tagOf>[] {
  const start = typedTag(typed);
  const letters = start.replaceAll('_', '');
  const isBegun = (name: string) => name.replaceAll('_', '').startsWith(letters);
  const known = names().filter((name) =>
    category
      ? letters && isBegun(name) && titlesTagged(name, category).length > 0
      : isBegun(name) || name.includes(`_${start}`),
  );
  const rankOf = (name: string) => (name === start ? 0 : isSameTag(name, start) ? 1 : isBegun(name) ? 2 : 3);
  const found = [...new Set([...known, ...(start ? writtenTags(call, start, category) : [])])];
  const stem = start.replace(/(ie)?s$/, ''); // "zomb" for "zombies", to find "zombie"
  if (!found.length && stem !== start && stem.length > 3) return allTags(call, stem, category);
  return found.sort((one, other) => rankOf(one) - rankOf(other)).map(tagOf);
}

const follow =
  (on: boolean): NonNullable<Routes['POST followHashtagPath']> =>
  (call) => {
    const name = call.params.hashtag ?? '';
    if (!/^\w{1,25}$/.test(name)) throw new Problem('That is not a hashtag.');
    const user = me(call);
    user.followedTags = withMember(user.followedTags ?? [], name, on);
    return { result: tagOf(name) };
  };

const WEEK_MS = 7 * 86_400_000;
/** Each row is offered for a week. */
const POPULAR = [
  ['science_fiction', 'whodunit', 'anime', 'true_crime', 'romantic_comedy', 'memoirs', 'tearjerkers'],
  ['outer_space', 'heists', 'dark_comedy', 'self_help', 'family_dramas', 'magic', 'superheroes'],
  ['time_travel', 'period_dramas', 'documentary', 'horror', 'coming_of_age', 'food', 'lgbtq'],
  ['spy_thrillers', 'sitcoms', 'biopic', 'mystery', 'music', 'survival', 'psychology'],
  ['history', 'animation', 'courtroom_dramas', 'classics', 'martial_arts', 'mental_health', 'fantasy'],
];

/**
 * Returns tags that match the typed text. The app sends two quotation marks to get the trending tags, and nothing if the
 * user has only typed "#".
 */
function offeredTags(call: Call, typed = '') {
  const week = Math.floor(Date.now() / WEEK_MS);
  if (typed === '""') return POPULAR[week % POPULAR.length]!.map(tagOf);
  return typed ? allTags(call, typed).slice(0, 10) : POPULAR[0]!.map(tagOf);
}

export const tags = family({
  'GET searchHashtagsPath': (call) => ({ results: allTags(call, call.query.q) }),
  'GET autocompleteHashtagPath': (call) => ({ results: offeredTags(call, call.query.q) }),
  'POST followHashtagPath': follow(true),
  'POST unfollowHashtagPath': follow(false),
  'GET getUserTagsPath': (call) => ({ hashtags: (me(call).followedTags ?? []).map(tagOf) }),
});
