import { catalog } from '../catalog/catalog';
import { belongs, categoriesOf, together } from '../catalog/categories';
import { MAX_ID_LENGTH, name } from '../data/shapes';
import { interestProfile, type ItemRecord, type UserRecord } from '../data/types';
import { type Call, me, self } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { checked, ids, text } from '../http/read';
import { itemsOf, itemView, latestFirst, seenItem } from '../records/items';
import { card, checkLook, findUser, ownUser } from '../records/users';
import { freshTitles } from '../today/itemCards';
import { noteSeen } from '../today/seen';

/** Maximum number of titles per category on a profile. Phones would be slow with a thousand. */
const MAX_TITLES = 60;

const liked = (call: Call, user: UserRecord, category?: string) =>
  itemsOf(call.visible, user._id).filter((item) => item.recommended && belongs(item.categories, category));

const genresOf = (item: ItemRecord) => {
  const title = catalog.find(item.categories[0] ?? '', item.thirdPartyId ?? '')?.item;
  return (title?.categories[0] === 'Books' ? title.tags : title?.subcategories) ?? [];
};

function genreCounts(items: ItemRecord[]) {
  const counts = new Map<string, number>();
  for (const genre of items.flatMap(genresOf)) counts.set(genre, (counts.get(genre) ?? 0) + 1);
  return [...counts].map(([genre, count]) => ({ genre, count })).sort((a, b) => b.count - a.count);
}

function looked(call: Call, idOrHandle = call.params.userId) {
  const user = findUser(call.visible, idOrHandle ?? '');
  checkLook(me(call), user);
  return user;
}

/** Returns the percentage of genres that both users like, out of all that either likes. */
function likeness(call: Call, one: UserRecord, other: UserRecord) {
  const [mine, theirs] = [one, other].map((user) => new Set(liked(call, user).flatMap(genresOf))) as [
    Set<string>,
    Set<string>,
  ];
  const shared = [...mine].filter((genre) => theirs.has(genre)).length;
  return Math.round((100 * shared) / Math.max(1, new Set([...mine, ...theirs]).size));
}

const setGenres = (
  field: 'userSelectedGenre' | 'userSelectedSubGenre',
  category: string,
  genres: string[],
  user: UserRecord,
) => {
  const names = together(checked(category, name));
  const others = Object.entries(user[field] ?? {}).filter(([one]) => !belongs([one], category));
  user[field] = Object.fromEntries([...others, ...names.map((one) => [one, genres])]);
  return { user: ownUser(user) };
};

/** Returns the user's local date, today or `ago` days ago. */
const day = (timezoneOffset: unknown, ago = 0) =>
  new Date(Date.now() - (Number(timezoneOffset) || 0) * 60_000 - ago * 86_400_000).toISOString().slice(0, 10);

export const taste = family({
  'GET tasteProfileGenresPath': (call) => {
    const user = looked(call);
    const entry = (category: string) => {
      const items = liked(call, user, category);
      return { genres: genreCounts(items), totalCount: items.length };
    };
    return {
      tasteProfile: { 'TV & Movies': entry('Screenplay'), Books: entry('Books'), Podcasts: entry('Podcasts') },
    };
  },
  'GET tasteProfilePersonalityPath': (call) => ({
    tasteProfile: { genres: genreCounts(liked(call, looked(call), call.params.category)).slice(0, 3) },
  }),
  'GET userCategoryDigestPathV2': (call) => {
    const user = looked(call);
    const all = liked(call, user).length;
    const entry = (category: string) => {
      const items = liked(call, user, category);
      return {
        percentage: items.length / Math.max(1, all),
        items: latestFirst(items)
          .slice(0, MAX_TITLES)
          .map((item) => seenItem(call.visible, item)),
      };
    };
    const rated = itemsOf(call.visible, user._id).filter((item) => item.rating).length;
    return {
      result: {
        categories: { Screenplay: entry('Screenplay'), Books: entry('Books'), Podcasts: entry('Podcasts') },
        totalLikes: all,
        totalRatings: rated,
      },
    };
  },
  'GET recentLikesByGenrePath': (call) => {
    const genre = (call.query.g ?? '').toLowerCase();
    const owner = looked(call, call.params.handle);
    const items = liked(call, owner, call.params.category).filter((item) =>
      genresOf(item).some((one) => one.toLowerCase() === genre),
    );
    return {
      result: {
        items: latestFirst(items).map((item) => seenItem(call.visible, item)),
        owner: card(call.visible, owner._id),
      },
    };
  },
  'GET peopleKorvantaScorePath': (call) => {
    if (!call.service.scoreViewers.includes(me(call).handle)) throw new Problem('This score is not for everybody.');
    return { score: likeness(call, me(call), looked(call, call.params.handle2)) };
  },
  'GET pesonalItemScorePath': (call) => {
    const title = catalog.find(call.params.category ?? '', call.params.thirdPartyId ?? '')?.item;
    if (!title) throw new Problem('This title could not be found.');
    const known = new Set(liked(call, me(call)).flatMap(genresOf));
    const own = [...title.subcategories, ...title.tags];
    return { score: Math.round((100 * own.filter((genre) => known.has(genre)).length) / Math.max(1, own.length)) };
  },
  'GET getBadgesByIdPath': (call) => {
    const { _id, firstName } = looked(call);
    return { user: { _id, firstName } };
  },
  'GET userItemsByCategoryPath': (call) => ({
    items: itemsOf(call.visible, me(call)._id)
      .filter((item) => belongs(item.categories, call.params.category))
      .map(itemView),
  }),

  'POST updateInterestProfile': (call) => {
    const user = self(call);
    user.interestProfile = checked(call.body.interestProfile, interestProfile);
    return { users: ownUser(user) };
  },
  'PUT updateUserGenres': (call) =>
    setGenres('userSelectedGenre', call.params.category ?? '', ids(call.body.userSelectedGenre), self(call)),
  'PUT updateUserSubgenres': (call) =>
    setGenres('userSelectedSubGenre', text(call.body.category), ids(call.body.subGenres), me(call)),

  'POST getDailyPicksForCategory': (call) => ({
    items: freshTitles(call.visible, me(call), call.params.category).slice(0, 5),
  }),
  'POST setDailyPicksViewedForCategory': () => ({ success: true }),
  'GET getStreakPath': (call) => ({
    streak: me(call).streaks?.[categoriesOf(call.params.category)[0] ?? ''] ?? { days: 0, last: '' },
  }),
  'PUT getStreakPath': (call) => {
    const user = me(call);
    const name = categoriesOf(call.params.category)[0] ?? '';
    const old = user.streaks?.[name];
    const { timezoneOffset } = call.body;
    const last = day(timezoneOffset);
    const next = old?.last === day(timezoneOffset, 1) ? old.days + 1 : 1;
    const streak = { days: old?.last === last ? old.days : next, last };
    user.streaks = { ...user.streaks, [name]: streak };
    return { result: streak };
  },
  'PUT getSeenItPath': (call) => {
    noteSeen(me(call), text(call.body.id).slice(0, MAX_ID_LENGTH));
    return { result: { seen: true } };
  },
  'GET storyServedPath': () => ({ success: true }),
  'GET getSuggestedContentPath': (call) => ({ feed: freshTitles(call.visible, self(call)).slice(0, 20) }),
});
