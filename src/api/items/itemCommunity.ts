import type { Comment, Done, Item, User } from '@/core/types';
import { threads } from '@/records/comments/threads';
import { session } from '@/session/session';
import { listOrEmpty, storedField, storedReply } from '../callbacks';
import { request, type ReplyCallback, type Reply } from '../CoreService';
import { promised } from '../promised';
import { address, route } from '../route';
import type { RichShare } from '../routes/elf';

type Id = string | number;

/** A page of comments on an item. Pass the two ids to load the next page. */
export interface TipsPage {
  comments: Comment[];
  metadata: { total: number };
  beforeCommentId?: string;
  beforeFollowingCommentId?: string;
}

/** A user's comments on an item. */
export interface ItemTips {
  userId: string;
  followerCount?: number;
  comments: Comment[];
}

/** A rating from another site. */
export interface OutsideRating {
  ratingObjectKey: string;
  ratingValue?: number | string;
  ratingScale?: number;
  ratingUnit?: string;
  ratingProvider?: string;
  ratingName?: string;
  ratingCount?: number;
  url?: string;
}

const lower = (category?: string) => category?.toLowerCase();

function getFavourites(key: 'vipFavsPath' | 'favesPath', category?: string, limit?: number, done?: Done<Item[]>) {
  if (!category) return done?.(new Error('category is required'), []);
  const url = route(key, { category: lower(category) }, { limit });
  request.get<{ items: Item[] }>(url, ({ error, items }) => done?.(error, items));
}

/** What other users say about an item, and sharing several items at once. */
export const itemCommunity = {
  getFeaturedListsForItem(category: string, thirdPartyId: Id, done: Done<object[]>) {
    const url = route('getFeaturedListsForItemPath', { category, thirdPartyId });
    request.get<{ lists: object[] }>(url, ({ error, lists }) => done(error, lists));
  },

  /** All comments on an item, grouped by user. */
  getAllItemTips(thirdPartyId: Id, category: string, done?: Done<ItemTips[]>) {
    const url = route('allTipsPath', { category, thirdPartyId });
    const upsert = threads.deferUpsert();
    request.get(
      url,
      storedField('network', (people: ItemTips[]) => upsert(people.flatMap(({ comments }) => comments)), done),
    );
  },

  getItemTipsPaginated(
    category: string,
    beforeFollowingCommentId: string | null | undefined,
    beforeCommentId: string | null | undefined,
    thirdPartyId: Id,
    done?: (reply: Reply<TipsPage>) => void,
  ) {
    const cursors = {
      beforeCommentId: beforeCommentId ?? '',
      beforeFollowingCommentId: beforeFollowingCommentId ?? '',
    };
    const url = address(
      '/api/items/all/comments/paginated/:category/:thirdPartyId',
      { category, thirdPartyId },
      cursors,
    );
    const store = ({ comments }: Reply<TipsPage>) => threads.upsert(comments);
    request.get(
      url,
      storedReply<TipsPage>(store, (_, reply) => done?.(reply!)),
    );
  },

  /** Ratings by `ratingObjectKey`. */
  getItemRatings(thirdPartyId: Id, category: string, done?: Done<Record<string, OutsideRating>>) {
    const url = route('itemRatingsPath', { category, thirdPartyId });
    request.get<{ thirdPartyRatings: Record<string, OutsideRating> }>(url, ({ error, thirdPartyRatings }) =>
      done?.(error, thirdPartyRatings),
    );
  },

  getItemNetworkRatings(thirdPartyId: Id, category: string, done?: Done<{ featuredRatings: object[] }>) {
    const url = route('getItemNetworkRatingsPath', { category, thirdPartyId });
    request.get<{ result: { featuredRatings: object[] } }>(url, ({ error, result }) => done?.(error, result));
  },

  getVipSightingsForItem(category: string, thirdPartyId: Id, done: Done<User[]>) {
    const url = route('getVipSightingsForItemPath', { category, thirdPartyId });
    request.get<{ users: User[] }>(url, ({ error, users }) => done(error, users));
  },

  vipMatch(category?: string, thirdPartyIds?: Id[], done?: Done<User[]>) {
    if (!category || !thirdPartyIds) return done?.(new Error('category and thirdPartyIds are required'));
    request.post<{ vips: User[] }>(route('vipMatchPath'), { category, thirdPartyIds }, ({ error, vips }) =>
      done?.(error, vips),
    );
  },

  getVipFavs(category?: string, limit = 5, done?: Done<Item[]>) {
    getFavourites('vipFavsPath', category, limit, done);
  },

  getFaves(category?: string, done?: Done<Item[]>) {
    getFavourites('favesPath', category, 10, done);
  },

  favesVote(category?: string, thirdPartyIds?: Id[], done?: Done<Item[]>) {
    if (!category || !thirdPartyIds) return done?.(new Error('category and thirdPartyIds are required'));
    const url = `${route('favesVotePath')}/${session.userId}`;
    request.post<{ items: Item[] }>(url, { category, thirdPartyIds }, ({ error, items }) => done?.(error, items));
  },

  getLatestItemCommentByUser(category: string, thirdPartyId: Id, done: Done<{ id: string }>) {
    const url = route('getLatestCommentByUser', { category, thirdPartyId });
    request.get<{ result: { id: string } }>(url, ({ error, result }) => done(error, result));
  },

  /** The next page of users who liked an item. */
  getItemLikes(category: string, thirdPartyId: Id, lastSeenUserId: string | null | undefined, done: Done<User[]>) {
    const url = route('getItemLikesPath', { category: lower(category), thirdPartyId, lastSeenUserId });
    request.get<{ users: User[] }>(url, ({ error, users }) => done(error, users));
  },

  getInternalSimilarItems(category: string, thirdPartyId: Id, done: Done<Item[]>) {
    const url = route('internalSimilarItemsPath', { category: lower(category), thirdPartyId });
    request.get<{ results: Item[] }>(url, ({ error, results }) => done(error, results));
  },

  getInternalSimilarItemsWithPromise(category: string | undefined, thirdPartyId: Id): Promise<Item[]> {
    if (!category) return Promise.resolve([]);
    return listOrEmpty((done) => itemCommunity.getInternalSimilarItems(category, thirdPartyId, done));
  },

  /** Creates a key that opens these items for others. */
  async createShareKeyForItems(items: Item[], title: string): Promise<string | undefined> {
    const bundled = items.map(({ thirdPartyId, categories }) => ({ thirdPartyId, category: categories?.[0] }));
    if (bundled.some(({ category }) => !category)) throw new Error('An item without a category cannot be shared.');
    const body = { title, items: bundled, owner: session.userId };
    return (
      await promised<{ shareKey: string }>((callback) => request.post(route('getBundleShareKey'), body, callback))
    ).shareKey;
  },

  async getBundleFromShareKey(shareKey: string): Promise<{ title: string; items: Item[] } | undefined> {
    const url = route('getSharedBundle', { shareKey });
    return (await promised<{ list: { title: string; items: Item[] } }>((callback) => request.get(url, callback))).list;
  },

  /** Generates the images for sharing an item. */
  generateShareImage(
    category: string,
    thirdPartyId: Id,
    commentId: string | null | undefined,
    horizontal: string,
    recreate: boolean,
    done: ReplyCallback<{ richShare: RichShare }>,
  ) {
    const query = { userId: session.userId, commentId: commentId || undefined, recreate: recreate ? 1 : 0 };
    request.post(route('generateItemShareImage', { category, thirdPartyId }, query), { horizontal }, done);
  },
};
