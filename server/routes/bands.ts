import type { Item } from '@/core/types';
import { alternate } from '../catalog/alternate';
import { catalog } from '../catalog/catalog';
import { belongs, groupName } from '../catalog/categories';
import type { CatalogItem, ListRecord } from '../data/types';
import { titleKey } from '../data/World';
import { ofTheWeek } from '../feeds/betweenFriends';
import { expertLists, hotLists, mostPopular, popularLists } from '../feeds/popularLists';
import { type Call, me, self } from '../http/Call';
import { family } from '../http/family';
import { count } from '../http/read';
import { ownClubs } from '../records/clubs';
import { discussionView } from '../records/discussions';
import { itemsOf, knownTitles } from '../records/items';
import { listView, newestFirst } from '../records/lists';
import { wants, wantsOnPage, wantsTitle } from '../records/preferences';
import { commonLikes } from '../records/strangers';
import { suggestedPerson } from '../records/suggestedPeople';
import { KORVANTA } from '../seed/official';
import { curatedLists, isSwitchedOff } from '../today/curatedCards';
import { freshTitles } from '../today/itemCards';
import { furtherTitles } from '../today/stack';
import { trending } from '../today/trending';
import { openAsks } from './asks';

const band = <T>(title: string, data: T[]) => ({ feed: { title, data } });
const MAX_ENTRIES = 12;
/** The app displays some of the discussions in a band, and all of them after "See all". */
const MAX_DISCUSSIONS = 50;

const VOICES: Record<string, string> = {
  Screenplay: 'Voices on Screen',
  Books: 'Voices in Print',
  Podcasts: 'Voices to Hear',
};

const shown = (call: Call, lists: ListRecord[]) => lists.map((list) => listView(call.visible, list));

/** Maximum number of entries per category in a tab of Today that mixes categories. */
const MAX_PER_TAB = 6;

const WEEK_MS = 7 * 86_400_000;
/** After this many weeks, the tab "New this Week" starts over. */
const WEEKS = 4;

/** Returns recent titles that the user doesn't have yet, different ones each week, because the catalog rarely grows. */
function newThisWeek(call: Call) {
  const user = me(call);
  const known = knownTitles(call.visible, user._id);
  const titles = catalog
    .all()
    .filter((item) => item.releaseDate && wantsTitle(call.visible, user, item))
    .sort((a, b) => (a.releaseDate! < b.releaseDate! ? 1 : a.releaseDate! > b.releaseDate! ? -1 : 0));
  const start = (Math.floor(Date.now() / WEEK_MS) % WEEKS) * MAX_ENTRIES;
  return [...titles.slice(start, WEEKS * MAX_ENTRIES), ...titles.slice(0, start), ...titles.slice(WEEKS * MAX_ENTRIES)]
    .filter((item) => !known.has(titleKey(item)))
    .slice(0, MAX_ENTRIES);
}

/** Takes entries from three categories in turn: movies and shows, books, podcasts. */
const mixed = <T>(rows: (category: string) => T[]) =>
  alternate(['Screenplay', 'Books', 'Podcasts'].map((category) => rows(category).slice(0, MAX_PER_TAB)));

function similarToSaved(call: Call) {
  const own = itemsOf(call.visible, me(call)._id).filter(
    (item) => item.bookmarked && belongs(item.categories, call.params.category),
  );
  const titles = own.flatMap((item) => catalog.find(item.categories[0] ?? '', item.thirdPartyId ?? '')?.item ?? []);
  const fresh = new Set(freshTitles(call.visible, me(call), call.params.category));
  return [...new Set(titles.flatMap((title) => catalog.similar(title, 4)))]
    .filter((title) => fresh.has(title))
    .slice(0, MAX_ENTRIES);
}

/** Only this many of the people with the most similar likes count. */
const MAX_SIMILAR_PEOPLE = 50;

/**
 * Returns titles that people with similar likes have liked. The more likes a person shares with the user, the more
 * their likes count.
 */
function likedBySimilarPeople(call: Call) {
  const user = me(call);
  const others = [...commonLikes(call.visible, user)].filter(([id]) => id !== user._id);
  const scores = new Map<string, number>();
  for (const [id, common] of others.sort(([, one], [, other]) => other - one).slice(0, MAX_SIMILAR_PEOPLE))
    for (const item of itemsOf(call.visible, id))
      if (item.recommended) scores.set(titleKey(item), (scores.get(titleKey(item)) ?? 0) + common);
  const scoreOf = (title: Item) => scores.get(titleKey(title)) ?? 0;
  const found = freshTitles(call.visible, user, call.params.category)
    .filter(scoreOf)
    .sort((one, other) => scoreOf(other) - scoreOf(one));
  return ofTheWeek(user, found, MAX_ENTRIES);
}

const curated = (call: Call, kind: string, category?: string) =>
  curatedLists(call.visible, kind, category).slice(0, MAX_ENTRIES);

/**
 * Returns lists of titles that are new on a streaming service or leaving it, those for the user's services first.
 * Leaves out services that the user has turned off.
 */
function streaming(call: Call, kind: 'new' | 'leaving') {
  const { streamingServices = [] } = me(call);
  const rank = ({ streamingService }: ListRecord) => (streamingServices.includes(String(streamingService)) ? 0 : 1);
  return curatedLists(call.visible, kind)
    .filter((list) => !isSwitchedOff(list, me(call)))
    .sort((one, other) => rank(one) - rank(other))
    .slice(0, MAX_ENTRIES)
    .map((list) => {
      const [content] = list.title.split(' '); // "Movies" or "Shows"
      const logo = `/pictures/service/${encodeURIComponent(String(list.streamingService))}/${content}.png`;
      return { type: 'streaming', image: logo, thumbImage: logo, list: listView(call.visible, list) };
    });
}

const SEASONS = [
  ['Long evenings', 'Drama'],
  ['A good laugh', 'Comedy'],
  ['Out of this world', 'Outer Space'],
] as const;

/**
 * Returns the titles of a seasonal band. Starts with those that are new to the user, in an order that changes daily.
 * Leaves out titles that are in "Picked for you" or an earlier seasonal band, because they are on the same page.
 */
function seasonal(call: Call, number: number) {
  const { category } = call.params;
  const fresh = freshTitles(call.visible, me(call), category);
  const elsewhere = new Set(fresh.slice(0, MAX_ENTRIES));
  let found: CatalogItem[] = [];
  for (const [, tag] of SEASONS.slice(0, number + 1)) {
    const tagged = new Set(catalog.tagged(tag, category).filter((item) => wantsTitle(call.visible, me(call), item)));
    const all = new Set([...fresh.filter((item) => tagged.has(item)), ...tagged]);
    found = [...all].filter((item) => !elsewhere.has(item)).slice(0, MAX_ENTRIES);
    for (const item of found) elsewhere.add(item);
  }
  return found;
}

const askBand = (call: Call, most = 20) => band('Asks', openAsks(call, call.params.category, most));

export const bands = family({
  'GET trendingItemsConsolidatedBand': (call) =>
    band(
      'Trending on Korvanta',
      mixed((category) => trending(call.visible, me(call), category, MAX_ENTRIES)),
    ),
  'GET trendingListsConsolidatedBand': (call) =>
    band(
      'Lists that people save',
      shown(
        call,
        mixed((category) => popularLists(call.visible, me(call), category)),
      ),
    ),
  'GET vipListsConsolidatedBand': (call) =>
    band(
      'Lists by people in the know',
      shown(
        call,
        mixed((category) => expertLists(call.visible, me(call), category)),
      ),
    ),
  'GET pickedItemsConsolidatedBand': (call) =>
    band(
      'Picked for you',
      mixed((category) => furtherTitles(call.visible, self(call), category)),
    ),
  'GET universalItemsBand': (call) => ({ result: newThisWeek(call) }),

  'GET pickedItemsBand': (call) =>
    band('Picked for you', freshTitles(call.visible, self(call), call.params.category).slice(0, MAX_ENTRIES)),
  'GET trendingItemsBand': (call) =>
    band('Trending', trending(call.visible, me(call), call.params.category, MAX_ENTRIES)),
  'GET fromYourSavesBand': (call) => band('Similar to what you saved', similarToSaved(call)),
  'GET fromSimilarUsersBand': (call) => band('Liked by people like you', likedBySimilarPeople(call)),
  'GET basedOnYourRecBand': (call) => {
    const title = catalog.find(call.params.category ?? '', call.params.thirdPartyId ?? '')?.item;
    return band(title ? `Because you liked ${title.title}` : '', title ? catalog.similar(title) : []);
  },
  'GET genreBand': (call) =>
    band(call.query.genre ?? '', catalog.tagged(call.query.genre ?? '', call.params.category).slice(0, 20)),
  'GET seasonalBand': (call) => {
    const number = Number(call.params.bandNumber);
    const season = SEASONS[number];
    return band(season?.[0] ?? '', season ? seasonal(call, number) : []);
  },
  'GET inTheatersBand': () =>
    band(
      'In theaters',
      catalog.in('Movies').filter((item) => item.inTheater),
    ),

  'GET trendingListsBand': (call) =>
    band('Hot lists', shown(call, hotLists(call.visible, me(call), call.params.category))),
  'GET vipListsBand': (call) =>
    band('Lists by people in the know', shown(call, expertLists(call.visible, me(call), call.params.category))),
  'GET followedListsBand': (call) => {
    const saved = call.visible.listsByFollower.get(self(call)._id);
    return band('Lists you saved', shown(call, mostPopular(call.visible, me(call), saved, call.params.category)));
  },
  'GET BLMListsBand': (call) =>
    band(
      VOICES[groupName(call.params.category ?? '')] ?? '',
      shown(call, curated(call, 'voices', call.params.category)),
    ),
  'GET streamingListsBand': (call) => band('New to streaming', streaming(call, 'new')),
  'GET leavingStreamingListsBand': (call) => band('Leaving soon', streaming(call, 'leaving')),
  'GET disneyPlusListsBand': (call) =>
    band(
      'On Disney+',
      shown(
        call,
        curated(call, 'new').filter((list) => list.streamingService === 'Disney+'),
      ),
    ),

  'GET asksV2Band': (call) => askBand(call),
  'GET asksBand': (call) => askBand(call, count(call.query.ps, 20)),
  'GET korvantaAsksBand': (call) =>
    band(
      'Asks by Korvanta',
      openAsks(call, call.params.category, 20, ({ owner }) => owner === KORVANTA),
    ),
  'GET featuredUsersBand': (call) => {
    const fits = call.visible.users.where(
      (user) =>
        Boolean(user.status) &&
        user !== me(call) &&
        wantsOnPage(call.visible, me(call), { _id: user._id, owner: user._id }) &&
        (user.interests ?? []).some((interest) => belongs([interest], call.params.category)),
    );
    return band(
      'People to follow',
      fits.map((user) => suggestedPerson(call.visible, me(call), user)),
    );
  },
  'GET feedDiscussionsForCategoryPath': (call) => {
    const mine = call.visible.discussions.where(
      (one) =>
        belongs([one.category], call.params.category) &&
        Boolean(one.club && me(call).clubs.includes(one.club)) &&
        wants(call.visible, me(call), { ...one, categories: [one.category] }),
    );
    return band(
      'In your groups',
      newestFirst(mine)
        .slice(0, MAX_DISCUSSIONS)
        .map((one) => discussionView(call.visible, one)),
    );
  },
  'GET myClubsBandPath': (call) => band('Your groups', ownClubs(call.visible, me(call), call.params.category)),
});
