import type { Curated, CuratedStack, FindOptions, Finds } from '@/api/routes/find';
import { searchable } from '@/core/text/matchText';
import type { Item, List } from '@/core/types';
import { mixCategories } from '../catalog/alternate';
import { catalog } from '../catalog/catalog';
import { belongs, categoriesOf, groupName } from '../catalog/categories';
import { labelsOf } from '../catalog/genres';
import { canMean, isMood, matchNamed, matchWish } from '../catalog/matchWish';
import { idFor, pick } from '../data/ids';
import { localDay } from '../data/localDay';
import type { AskRecord, CatalogItem, DiscussionRecord, ListRecord } from '../data/types';
import { titleKey } from '../data/World';
import { furtherLists } from '../feeds/popularLists';
import { type Call, type CallTo, me } from '../http/Call';
import { family } from '../http/family';
import { count, hashtagsIn, record, text, texts } from '../http/read';
import { escapeText } from '../pictures/letters';
import { previewOf } from '../previews/preview';
import { publicPage } from '../previews/publicAddress';
import { askView } from '../records/asks';
import { discussionView } from '../records/discussions';
import { knownTitles } from '../records/items';
import { isListedFor, listView } from '../records/lists';
import { isDismissed, wants, wantsOnPage } from '../records/preferences';
import { suggestedPeople } from '../records/suggestedPeople';
import { searchPeople } from '../records/users';
import { curatedLists } from '../today/curatedCards';
import { freshTitles } from '../today/itemCards';
import { mostSavedFirst } from '../today/trending';
import { findOpen, openAsks } from './asks';
import { allTags, isSameTag, isTagged, tagOf, textsBySubject, titlesTagged, typedTag } from './tags';

const MAX_RESULTS = 60;
/** Maximum number of titles. The app filters search results by genre itself, so it needs nearly all of them. */
const MAX_TITLES = 300;
/** Maximum number of titles for a request in everyday language. Any further titles would barely match it. */
const MAX_WISHED = 30;
const has = (own: readonly unknown[], wanted: string[]) => {
  if (!wanted.length) return true;
  const names = new Set(own.map((one) => String(one).toLowerCase()));
  return wanted.some((one) => names.has(one.toLowerCase()));
};

function filtered(items: CatalogItem[], options: { [Name in keyof FindOptions]?: unknown }) {
  const genres = texts(options.subcategories);
  const ratings = texts(options.ageRatings);
  const services = texts(options.streamingServices);
  const toggles = texts(options.categoryToggles);
  return items.filter(
    (item) =>
      // The search filter sends all names of a genre, other pages only one.
      has(genres.length > 1 ? [...item.subcategories, ...item.tags] : labelsOf(item), genres) &&
      has([item.contentRating], ratings) &&
      has(item.watchAvailability ?? [], services) &&
      has(item.categories, toggles) &&
      (options.inTheaters !== true || item.inTheater === true),
  );
}

/**
 * Returns the first results. The user's own posts come first, then those by people they follow. Otherwise, newer posts
 * by strangers could push them out.
 */
function nearestFirst<T extends { owner: string }>(call: Call, found: Iterable<T>) {
  const { _id, following } = me(call);
  const followed = new Set(following);
  const rankOf = ({ owner }: T) => (owner === _id ? 0 : followed.has(owner) ? 1 : 2);
  return [...found].sort((one, other) => rankOf(one) - rankOf(other)).slice(0, MAX_RESULTS);
}

function foundLists(call: Call, test: (list: ListRecord) => boolean) {
  const fits = (list: ListRecord) =>
    test(list) && isListedFor(call.visible, list) && wantsOnPage(call.visible, me(call), list);
  return nearestFirst(call, call.visible.newestLists(undefined, fits)).map((list) => listView(call.visible, list));
}

/** Returns matching asks. Includes those that have ended, because the hashtags in their text are still links. */
function foundAsks(call: Call, test: (ask: AskRecord) => boolean) {
  const fits = (ask: AskRecord) => test(ask) && wants(call.visible, me(call), ask);
  return nearestFirst(call, call.visible.newestAsks(undefined, fits)).map((ask) => askView(call.visible, ask));
}

function foundDiscussions(call: Call, ids: ReadonlySet<string>) {
  const fits = (one: DiscussionRecord) => ids.has(one._id) && wantsOnPage(call.visible, me(call), one);
  return nearestFirst(call, call.visible.newestDiscussions(undefined, fits)).map((one) =>
    discussionView(call.visible, one),
  );
}

const namesTag =
  (name: string) =>
  (...words: string[]) =>
    hashtagsIn(words.join(' ').toLowerCase()).includes(name);

/** Matches scripts without spaces between words, such as Chinese, Japanese and Thai. */
const UNSPACED = /[\u0e00-\u0e7f\u3040-\u9fff]/;

/**
 * Returns a function that checks whether text contains all typed words, or words that start with them, in any order.
 */
function containsWords(typed: string) {
  const starts = searchable(typed).split(' ').filter(Boolean);
  return (...texts: string[]) => {
    const words = ` ${searchable(texts.join(' '))}`;
    return starts.length > 0 && starts.every((start) => words.includes(UNSPACED.test(start) ? start : ` ${start}`));
  };
}

/** Returns the titles with a hashtag: those whose genre has it, and those whose comments or discussions contain it. */
function titlesUnder(call: Call, name: string, category?: string) {
  const discussed = textsBySubject(call, namesTag(name)).flatMap(({ on }) => call.visible.knownTitleIn(on) ?? []);
  const isIn = ({ categories: [own = ''] }: CatalogItem) => !category || categoriesOf(category).includes(own);
  return [...new Set([...titlesTagged(name, category), ...discussed.filter(isIn)])];
}

/** Returns the typed tag with its titles, lists, asks and discussions. Returns all tags if nothing was typed. */
function underTag(call: Call, typed: string): Partial<Finds> {
  const start = typedTag(typed);
  const hashtags = allTags(call, start);
  if (!start) return { hashtags };
  const isKnown = titlesUnder(call, start).length > 0 || hashtags.some((tag) => tag.name === start);
  const name = isKnown ? start : (hashtags.find((tag) => isSameTag(tag.name, start))?.name ?? start);
  const names = namesTag(name);
  const subjects = new Set(textsBySubject(call, names).map(({ on }) => on));
  const found = {
    items: titlesUnder(call, name),
    lists: foundLists(call, (list) => names(list.title, list.description) || subjects.has(list._id)),
    asks: foundAsks(call, (ask) => names(ask.askText) || subjects.has(ask._id)),
    discussions: foundDiscussions(call, subjects),
  };
  return { ...found, hashtags: Object.values(found).some(({ length }) => length) ? [tagOf(name)] : [] };
}

const voices = (call: Call, category?: string) =>
  curatedLists(call.visible, 'voices', category).map((list) => listView(call.visible, list));

const stackOf = (category: string, stackedLists: List[]): CuratedStack => ({
  category,
  stackedLists,
  meta: {
    header: 'Voices',
    title: 'Voices to know',
    description: stackedLists.map(({ title }) => title).join(' · '),
    image: stackedLists[0]?.items?.[1]?.image,
  },
});

/**
 * Sorts titles by how often they were saved lately. Puts those that the user already has or isn't interested in last:
 * pages for adding titles hide the ones that the user has, and would otherwise be empty for users with many titles.
 */
function newFirst(call: Call, titles: CatalogItem[]) {
  const known = knownTitles(call.visible, me(call)._id);
  const isOld = (title: CatalogItem) => known.has(titleKey(title)) || isDismissed(me(call), title);
  const sorted = mostSavedFirst(call.visible, titles);
  return [...mixCategories(sorted.filter((title) => !isOld(title))), ...mixCategories(sorted.filter(isOld))];
}

/** For an empty search, returns titles, lists and asks, with editors' choices among the titles. */
function trending(call: Call, category: string, items: CatalogItem[]): Finds {
  const curated = voices(call, category);
  const [first, ...others] = curated;
  const pair = (first?.items ?? []).slice(0, 2);
  const chosen: Curated[] = [];
  if (first)
    chosen.push({
      rowType: 'list',
      wrappedList: { category, list: first, meta: { description: first.description } },
    });
  if (others.length) chosen.push({ rowType: 'stacked_list', wrappedStackedLists: stackOf(category, curated) });
  if (pair.length === 2)
    chosen.push({
      rowType: 'item',
      wrappedItems: pair.map((item) => ({ item, meta: { description: item.description } })),
    });
  const entries = chosen.map((entry) => ({ _id: idFor(entry.rowType, category), ...entry }));
  return {
    // Insert an editors' choice after every fourth title.
    items: items.flatMap((item, at) => [item, ...(at % 4 === 3 ? entries.splice(0, 1) : [])]),
    lists: furtherLists(call.visible, me(call), category).map((list) => listView(call.visible, list)),
    asks: openAsks(call, category, 3),
    hashtags: [],
  };
}

/** Returns a web page as an item for lists. If the page can't be loaded, its URL is the title. */
async function webLink(call: Call, typed: string): Promise<Finds> {
  const none = { items: [], lists: [], asks: [], hashtags: [] };
  if (!/^(https?:\/\/)?[^\s/]+\.[^\s/]{2,}(\/\S*)?$/i.test(typed)) return none;
  const url = publicPage(/^https?:/i.test(typed) ? typed : `https://${typed}`).href;
  const page = await call.service.fetchPage(url).catch(() => ({ url, html: `<title>${escapeText(typed)}</title>` }));
  const { ogTitle: title, ogDescription: description, ogImage } = previewOf(page);
  const _id = idFor('web link', url);
  const about = { title, description, url, ...(ogImage && { image: ogImage.url }) };
  return { ...none, items: [{ _id, id: _id, thirdPartyId: _id, categories: ['Misc'], ...about }] };
}

function find(call: CallTo<'POST activeFindPath'>): Finds {
  const options = record(call.body.options);
  // If several types are selected, the path contains only the last one.
  const category = texts(options.categoryToggles).length > 1 ? 'Screenplay' : (call.params.category ?? '');
  const typed = text(options.searchText).trim();
  const none = { items: [], lists: [], asks: [], hashtags: [] };
  if (category.toLowerCase() === 'people') return { ...none, items: searchPeople(call.visible, me(call), typed) };
  if (category.toLowerCase() === 'hashtags') return { ...none, ...underTag(call, typed) };
  const items = typed.startsWith('#')
    ? titlesUnder(call, typedTag(typed), category)
    : typed
      ? catalog.search(typed, category)
      : catalog.in(category);
  const equal = (item: CatalogItem) => typed !== '' && searchable(item.title) === searchable(typed);
  const isTrending = !typed && options.filter === 'trending-new';
  const fitting = filtered(items, options);
  if (isTrending) return trending(call, category, newFirst(call, fitting).slice(0, MAX_RESULTS));
  const found = (typed ? fitting : mixCategories(mostSavedFirst(call.visible, fitting))).slice(0, MAX_TITLES);
  if (!typed) return { ...none, items: found };
  const mentions = typed.startsWith('#') ? namesTag(typedTag(typed)) : containsWords(typed);
  return {
    items: found.map((item) => ({ ...item, ...(equal(item) && { exactMatch: true }) })),
    lists: foundLists(call, (list) => belongs(list.categories, category) && mentions(list.title, list.description)),
    asks: nearestFirst(
      call,
      findOpen(call, category, Infinity, (ask) => mentions(ask.askText)),
    ).map((ask) => askView(call.visible, ask)),
    hashtags: allTags(call, typed, category).slice(0, 3),
  };
}

/**
 * Orders titles for users who haven't typed anything, such as those who have opened a genre on the Today tab. Titles that
 * suit their taste come first, in an order that changes daily.
 */
function browsed(call: Call, titles: Set<CatalogItem>, categories: string[]) {
  const [group, ...others] = new Set(categories.map(groupName));
  const fresh = freshTitles(call.visible, me(call), others.length ? undefined : group);
  return [...new Set([...mixCategories(fresh.filter((item) => titles.has(item))), ...newFirst(call, [...titles])])];
}

/** Returns titles for a typed name or a request in everyday language. Titles with that name come first. */
function wishSearch(call: CallTo<'POST intentfulSearchPath'>) {
  const { body } = call;
  const prompt = text(body.prompt)
    .trim()
    .replace(/\bk[- ]?(?=dramas?\b)/i, 'Korean ');
  const { categories, genres, streamingServices, inTheaters } = record(body.filters);
  if (!prompt && [categories, genres, streamingServices].every((list) => !texts(list).length) && inTheaters !== true) {
    return { items: [] };
  }
  const wanted = texts(categories);
  const items = wanted.length ? wanted.flatMap((category) => catalog.in(category)) : catalog.in();
  const fitting = new Set(filtered(items, { subcategories: genres, streamingServices, inTheaters }));
  if (!prompt) return { items: browsed(call, fitting, wanted).slice(0, MAX_TITLES) };
  const named = catalog.search(prompt).filter((item) => fitting.has(item));
  const related = matchNamed(prompt, [...fitting]);
  const equal = named.filter((item) => catalog.isCalled(item, prompt));
  if (related.length) return { items: [...new Set([...equal, ...related])].slice(0, MAX_WISHED) };
  const matching = body.useTitleSearch === true ? [] : matchWish(prompt, [...fitting], me(call).interests);
  // Text such as "her" or "up" doesn't describe what the user wants, so all titles match.
  const isWish = /[\p{L}\p{N}]{4}/u.test(prompt) || matching.length < fitting.size;
  const wished = isWish ? matching.slice(0, MAX_WISHED) : [];
  const first = wished.length ? named.filter(({ title }) => canMean(prompt, title)) : named;
  const others = first.slice(0, MAX_TITLES);
  return { items: [...new Set([...equal, ...(isMood(prompt) ? [...wished, ...others] : [...others, ...wished])])] };
}

/** Prompts by category. The search page shows some of them, and all of them can complete what the user types. */
const SUGGESTIONS = new Map(
  Object.entries({
    global: [
      'Something short and funny',
      'A mystery with a twist',
      'For a long train ride',
      'Robots with feelings',
      'A true story',
      'Time travel',
      'Cozy and kind',
      'Outer space',
      'Music and musicians',
      'Something for the whole family',
      'For a laugh after work',
      'Magic and dragons',
    ],
    screenplay: [
      'A heist that goes wrong',
      'Feel-good films for the family',
      'Slow science fiction',
      'Detectives in the rain',
      'A romantic comedy',
      'Courtroom drama',
      'Spy thrillers',
      'Films from the 80s',
      'A musical',
      'Shows with short episodes',
      'Superheroes with doubts',
      'Based on a true story',
    ],
    books: [
      'Read in one sitting',
      'Historical fiction without a war',
      'Outer space',
      'A love story with jokes',
      'A memoir',
      'Poems for a rainy day',
      'Fantasy with dragons',
      'True crime',
      'A thriller for the weekend',
      'A whodunit',
      'Dystopian fiction',
      'Magic and wizards',
    ],
    podcasts: [
      'Under half an hour',
      'History for beginners',
      'Science for the commute',
      'True crime without gore',
      'Comedy for a walk',
      'Interviews with artists',
      'Business and money',
      'Film and TV',
      'Music',
      'Sports',
      'News in the morning',
      'Politics',
    ],
  }),
);
const MAX_PROMPTS = 4;

/** Returns some of the prompts, different ones each day. */
function promptsOfDay(call: Call, prompts: string[]) {
  const day = localDay(me(call));
  const placeOf = (prompt: string) => pick(`${day}/${prompt}`, 1000);
  return [...prompts].sort((one, other) => placeOf(one) - placeOf(other)).slice(0, MAX_PROMPTS);
}

/** Returns titles to offer while the user types. For "scary", offers none rather than similar names. */
const titlesCalled = (typed: string, category?: string) => (isMood(typed) ? [] : catalog.search(typed, category));

/** Suggests prompts and titles that contain the typed text. If it is empty, suggests the category's prompts of the day. */
function completed(call: CallTo<'GET searchSuggestionsPath'>) {
  const { query } = call;
  const typed = (query.q ?? '').toLowerCase();
  const category = (query.cat ?? '').toLowerCase();
  const general = SUGGESTIONS.get('global') ?? [];
  const known = SUGGESTIONS.get(category) ?? general;
  if (!typed) return { result: promptsOfDay(call, known) };
  const prompts = category ? [...general, ...known] : [...SUGGESTIONS.values()].flat();
  const titles = titlesCalled(typed, category).map(({ title }) => title);
  const continues = (text: string) => text.toLowerCase() !== typed;
  const fitting = prompts.filter((one) => one.toLowerCase().includes(typed));
  return { result: [...new Set([...fitting.filter(continues), ...titles.filter(continues).slice(0, 6)])] };
}

const page = ({ params: { category }, query: { genre } }: CallTo<'GET activeLandingPath'>) => {
  const items = genre ? catalog.tagged(genre, category) : mixCategories(catalog.in(category));
  return { page: { items: items.slice(0, MAX_RESULTS) } };
};

export const finding = family({
  'POST activeFindPath': async (call) =>
    call.params.category === 'Misc' ? webLink(call, text(record(call.body.options).searchText).trim()) : find(call),
  'GET activeLandingPath': page,
  'POST activeLandingByTagsPath': (call) => {
    const { category } = call.params;
    const tags = texts(call.body.tags).map(typedTag);
    const isAbout = (item: Item) => tags.some((tag) => isTagged(item, tag));
    const lists = voices(call, category).filter(({ items = [] }) => items.some(isAbout));
    return { slots: lists.length ? [stackOf(category, lists)] : [] };
  },
  'GET getAutocompleteSuggestions': ({ params, query }) => ({
    results: titlesCalled(query.q ?? '', params.category)
      .slice(0, 10)
      .map(({ title, categories }) => ({ title, categories })),
  }),
  'GET activeSearch': ({ query }) => ({ results: catalog.search(query.q ?? '', 'Screenplay') }),
  'GET searchItemsPath': ({ query }) => ({
    items: catalog.search(query.q ?? '', query.category).slice(0, MAX_RESULTS),
  }),
  'POST intentfulSearchPath': wishSearch,
  'GET searchSuggestionsPath': completed,
  'POST recommenderPath': () => ({ results: mixCategories(catalog.in()).slice(0, 20) }),
  'GET peopleSuggestionsPath': (call) => ({
    people: suggestedPeople(call.visible, me(call), count(call.query.maxResults, 20, 200)),
  }),
});
