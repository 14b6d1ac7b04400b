import type { FeaturedRating } from '@/core/FullItem';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { alternate } from '../catalog/alternate';
import { catalog } from '../catalog/catalog';
import { categoriesOf } from '../catalog/categories';
import type { Title } from '../catalog/titles';
import { pick } from '../data/ids';
import type { CatalogItem, ItemRecord } from '../data/types';
import { itemSource } from '../feeds/activity';
import { isPublic } from '../feeds/popularLists';
import { type Call, me, type CallTo } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { count, ids } from '../http/read';
import { commentView } from '../records/comments';
import { itemView, latestFirst, ownRecord, postView, recordsBy, recordsOf, seenItem } from '../records/items';
import { hasReview, isActedOn } from '../records/itemState';
import { listView, newestFirst } from '../records/lists';
import { isDismissed, wantsOnPage } from '../records/preferences';
import { reviewBy } from '../records/sharePictures';
import { card, cards, findUser } from '../records/users';

const title = ({ params, service }: Call): Title | undefined => {
  const { category = '', thirdPartyId = '' } = params;
  const invented = service.world.invented.find((item) => item.thirdPartyId === thirdPartyId);
  return invented ? { item: invented, details: {} } : catalog.find(category, thirdPartyId);
};

/** Returns users' visible records of the title that pass the test, latest action first. */
const records = (call: Call, test: (item: ItemRecord) => boolean): ItemRecord[] =>
  latestFirst(recordsOf(call.visible, call.params.category ?? '', call.params.thirdPartyId ?? '', test));

const isFan = (item: ItemRecord) => Boolean(item.recommended);
const hasRated = (item: ItemRecord) => Boolean(item.rating);

const isWanted = (call: Call, { _id, userId, categories }: ItemRecord) =>
  wantsOnPage(call.visible, me(call), { _id, owner: userId, categories });

function reviews(call: Call, from: (item: ItemRecord) => boolean) {
  const found = records(call, (item) => hasReview(item) && from(item) && isWanted(call, item));
  return found.flatMap((item) => {
    const comment = call.visible.comments.get(item.latestInsight?.commentId ?? '');
    return comment
      ? [
          {
            item,
            view: {
              ...commentView(call.visible, comment),
              commentedOnObject: { _id: item._id, rating: item.rating },
            },
          },
        ]
      : [];
  });
}

const similar = (call: Call) => {
  const found = title(call)?.item;
  return { results: found ? catalog.similar(found).filter((item) => !isDismissed(me(call), item)) : [] };
};

/**
 * Returns the data of an item that isn't in the catalog, such as a web page that another user has saved. Includes items
 * of private profiles if the viewer can see a list or a group's post that contains them.
 */
function savedBySomebody({ params, service, visible }: Call): Item | undefined {
  const { items, listsByItem, postsByItem } = visible;
  const isShown = ({ _id }: ItemRecord) =>
    items.has(_id) || [listsByItem, postsByItem].some((places) => places.first(_id, 1).length > 0);
  const records = recordsOf(service.world, params.category ?? '', params.thirdPartyId ?? '', isShown);
  const [found] = latestFirst(records);
  if (!found) return undefined;
  const { title: name, description, image, url, categories, subcategories, tags, thirdPartyId } = found;
  return { title: name, description, image, url, categories, subcategories, tags, thirdPartyId };
}

function fullItem(call: Call) {
  const found = title(call);
  const own = ownRecord(call.service.world, me(call)._id, call.params.category ?? '', call.params.thirdPartyId ?? '');
  const known = found ? { ...found.item, ...found.details } : !own && savedBySomebody(call);
  if (!known && !own) throw new Problem('This title could not be found.');
  return { item: { ...known, ...(own && itemView(own)) } };
}

const recordBy = (call: Call, userId: string, fits: (item: ItemRecord) => boolean = () => true) => {
  const { category = '', thirdPartyId = '' } = call.params;
  const item = ownRecord(call.visible, findUser(call.visible, userId)._id, category, thirdPartyId);
  return { item: item && fits(item) ? postView(call.visible, item) : null };
};

/** Whether the record is a post. If not, the post was deleted, or the title is only in a list, which may be private. */
const isPosted = (item: ItemRecord) => isActedOn(item) || hasReview(item);

const cast = (call: Call) => {
  const { details, cast: casts = [] } = title(call) ?? {};
  const imdbCastCrew = details?.imdbCastCrew ?? {};
  return { imdbCastCrew, casts, itemInfo: { imdbCastCrew } };
};

/** Returns the movies and shows that a person has acted in or directed, depending on `role`. */
const byPerson = ({ params: { role, imdbId } }: Call) => {
  const has = ({ categories: [category = ''], thirdPartyId }: CatalogItem) => {
    const { actor = [], director = [] } = catalog.find(category, thirdPartyId)?.details.imdbCastCrew ?? {};
    return (role === 'actor' ? actor : director).some((one) => typeof one === 'object' && one.imdbId === imdbId);
  };
  return { items: catalog.in('Screenplay').filter(has) };
};

const tagged = ({ params, query: { tag } }: CallTo<'GET pickRecsWithTags'>) => {
  const find = (kind: string) => (tag && tag !== 'none' ? catalog.tagged(tag, kind) : catalog.in(kind));
  return { items: alternate(categoriesOf(params.category).map(find)).slice(0, 40) };
};

/**
 * Returns made-up ratings close to our own average, labeled "Sample". Other sites' real ratings aren't available here.
 */
function sampleRatings(item?: CatalogItem) {
  if (!item) return {};
  const { title: name, averageRating = 4, categories } = item;
  const near = (site: string) => Math.min(5, averageRating + (pick(`${site} ${name}`, 9) - 5) / 10);
  const search = encodeURIComponent(name);
  const rating = (key: string, site: string, value: number, others: object) => ({
    [key]: { ratingObjectKey: key, ratingProvider: site, ratingName: 'Sample', ratingValue: value, ...others },
  });
  const rounded = (value: number) => Math.round(value * 10) / 10;
  if (categories[0] === 'Books') {
    const url = `https://www.goodreads.com/search?q=${search}`;
    return rating('goodreadsRating', 'Goodreads', rounded(near('goodreads')), { ratingScale: 5, ratingUnit: '*', url });
  }
  if (!['Movies', 'Shows'].includes(categories[0] ?? '')) return {};
  return {
    ...rating('imdbRating', 'IMDb', rounded(near('imdb') * 2), {
      ratingScale: 10,
      url: `https://www.imdb.com/find/?q=${search}`,
    }),
    ...rating('rottenTomatoesAudienceRating', 'Rotten Tomatoes', Math.round(near('tomatoes') * 20), {
      ratingUnit: '%',
      url: `https://www.rottentomatoes.com/search?search=${search}`,
    }),
    // Don't send this rating as `vote_average`: the app would link to TMDb with our own ids, which belong to other
    // titles there.
    ...rating('tmdbRating', 'TMDb', Math.round(averageRating * 20), {
      ratingUnit: '%',
      url: `https://www.themoviedb.org/search?query=${search}`,
    }),
  };
}

const MAX_LISTS = 20;

export const itemReads = family({
  'GET updateItemPath': (call) => {
    const { itemId = '' } = call.params;
    const record = call.visible.items.get(itemId);
    const item = record ? itemSource(call.visible, record) : catalog.get(itemId);
    if (!item) throw new Problem('This item does not exist, or it is private.');
    return { item };
  },
  'GET customItemDetailsPath': (call) => {
    const [found] = call.visible.itemsByTitle.get(call.params.thirdPartyId ?? '');
    if (!found) throw new Problem('This item does not exist, or it is private.');
    return { item: seenItem(call.visible, found) };
  },
  'GET fullItemDetailsPath': fullItem,
  'GET recommendedItemFetchPath': (call) => recordBy(call, me(call)._id),
  'GET userPostDataPath': (call) => recordBy(call, call.params.userId ?? '', isPosted),
  'GET itemSearchPath': ({ query }) => ({ items: catalog.search(query.q ?? '') }),
  'GET itemImdbDataPath': cast,
  'GET getCastPath': cast,
  'GET getImdbIdAndRolePath': byPerson,
  'GET itemsByImdbDirectorPath': byPerson,
  'GET pickRecsWithTags': tagged,
  'GET internalSimilarItemsPath': similar,
  'GET getRelated': similar,
  'GET booksSimilarPath': (call) => similar({ ...call, params: { ...call.params, category: 'Books' } }),
  'GET podcastSimilarPath': (call) => similar({ ...call, params: { ...call.params, category: 'Podcasts' } }),

  'GET getFeaturedListsForItemPath': (call) => {
    const { category = '', thirdPartyId = '' } = call.params;
    // Web links aren't in the catalog.
    const wanted: Item = title(call)?.item ?? { thirdPartyId, categories: [category] };
    // Lists contain either the catalog's id for a title or the id of a user's record of it.
    const records = call.service.world.itemsByTitle.get(thirdPartyId);
    const ids = [wanted._id ?? '', ...records.filter((one) => identity.isSameItem(one, wanted)).map(({ _id }) => _id)];
    // Users would think that everyone sees their private lists and those of their private groups here.
    const lists = new Set(
      ids.flatMap((id) => call.visible.listsByItem.get(id, (list) => isPublic(call.visible, list))),
    );
    const shown = [...lists].filter((list) => wantsOnPage(call.visible, me(call), list));
    const newest = newestFirst(shown).slice(0, MAX_LISTS);
    return { lists: newest.map((list) => listView(call.visible, list)) };
  },
  'GET allTipsPath': (call) => {
    const found = reviews(call, () => true);
    const followers = (id: string) => call.visible.users.get(id)?.followers.length ?? 0;
    return {
      network: found.map(({ item, view }) => ({
        userId: item.userId,
        followerCount: followers(item.userId),
        comments: [view],
      })),
    };
  },
  'GET tipsPagePath': (call) => {
    const all = reviews(call, (item) => item.userId !== me(call)._id).map(({ view }) => view);
    const from = all.findIndex(({ _id }) => _id === call.query.beforeCommentId) + 1;
    const comments = all.slice(from, from + 10);
    return {
      comments,
      metadata: { total: all.length },
      beforeCommentId: comments.at(-1)?._id ?? null,
      beforeFollowingCommentId: null,
    };
  },
  'GET getItemNetworkRatingsPath': (call) => {
    const { following } = me(call);
    const { category = '', thirdPartyId = '' } = call.params;
    const known = recordsBy(call.visible, following, category, thirdPartyId);
    const rated = latestFirst(known.filter((item) => !!item.rating && isWanted(call, item)));
    const view = (item: ItemRecord): FeaturedRating => {
      const review = hasReview(item) ? item.latestInsight : null;
      return {
        rating: item.rating,
        actionDate: item.actionDate,
        sourceUser: card(call.visible, item.userId),
        comment: review && { _id: review.commentId, comment: review.comment },
      };
    };
    return { result: { featuredRatings: rated.map(view) } };
  },
  'GET itemRatingsPath': (call) => ({ thirdPartyRatings: sampleRatings(title(call)?.item) }),
  'GET getVipSightingsForItemPath': (call) => ({
    users: cards(
      call.visible,
      records(call, (item) => isFan(item) && isWanted(call, item)).map((item) => item.userId),
    ).filter((user) => user.status),
  }),
  // Returns the users who have rated the title, not those who like it, because the app shows them when the user taps
  // the number of ratings in a live list.
  'GET getItemLikesPath': (call) => {
    const liked = records(call, hasRated).map((item) => item.userId);
    const from = liked.indexOf(call.query.lastseen ?? '') + 1;
    return { users: cards(call.visible, liked.slice(from, from + 20)) };
  },
  'GET getLatestCommentByUser': (call) => {
    const { category = '', thirdPartyId = '' } = call.params;
    const review = reviewBy(call.service.world, me(call)._id, category, thirdPartyId);
    return { result: review ? { ...review, id: review._id } : null };
  },
  'GET favesPath': ({ params, query }) => ({ items: favorites(params.category, query.limit) }),
  'GET vipFavsPath': ({ params, query }) => ({ items: favorites(params.category, query.limit) }),
  'POST vipMatchPath': (call) => {
    const wanted = new Set(ids(call.body.thirdPartyIds));
    const matches = [...wanted].flatMap((id) => call.visible.itemsByTitle.get(id, isFan));
    return {
      vips: cards(call.visible, [...new Set(matches.map((item) => item.userId))]).filter((user) => user.status),
    };
  },
});

const favorites = (category?: string, limit?: string) =>
  [...catalog.in(category)].sort((a, b) => (b.averageRating ?? 0) - (a.averageRating ?? 0)).slice(0, count(limit, 10));
