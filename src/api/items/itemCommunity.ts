import type { FeaturedRating } from '@/core/FullItem';
import type { Done, Item, List, User } from '@/core/types';
import { threads } from '@/records/comments/threads';
import { session } from '@/session/session';
import { field, listOrEmpty, storedField, storedReply } from '../callbacks';
import { request, type ReplyCallback, type Reply } from '../CoreService';
import { promised } from '../promised';
import { appendTo, route } from '../route';
import type { RichShare } from '../routes/elf';
import type { ItemTips, OutsideRating, TipsPage } from '../routes/items';

type Id = string | number;

const lower = (category?: string) => category?.toLowerCase();

function getFavorites(key: 'vipFavsPath' | 'favesPath', category?: string, limit?: number, done?: Done<Item[]>) {
  if (!category) return done?.(new Error('category is required'), []);
  const url = route(key, { category: lower(category) }, { limit });
  request.get(url, field('items', done));
}

export const itemCommunity = {
  getFeaturedListsForItem(category: string, thirdPartyId: Id, done: Done<List[]>) {
    request.get(route('getFeaturedListsForItemPath', { category, thirdPartyId }), field('lists', done));
  },

  getAllItemTips(thirdPartyId: Id, category: string, done?: Done<ItemTips[]>) {
    const url = route('allTipsPath', { category, thirdPartyId });
    const [upsert, keep] = [threads.deferUpsert(), threads.deferKeep()];
    const store = (people: ItemTips[]) => {
      const reviews = people.flatMap(({ comments }) => comments);
      upsert(reviews);
      // Keep only those with replies, because popular titles have hundreds of reviews.
      keep(reviews.filter(({ replies }) => replies?.length));
    };
    request.get(url, storedField('network', store, done));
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
    const url = route('tipsPagePath', { category, thirdPartyId }, cursors);
    const upsert = threads.deferUpsert();
    const store = ({ comments }: Reply<TipsPage>) => upsert(comments);
    request.get(
      url,
      storedReply<TipsPage>(store, (_, reply) => done?.(reply!)),
    );
  },

  getItemRatings(thirdPartyId: Id, category: string, done?: Done<Record<string, OutsideRating>>) {
    const url = route('itemRatingsPath', { category, thirdPartyId });
    request.get(url, field('thirdPartyRatings', done));
  },

  getItemNetworkRatings(thirdPartyId: Id, category: string, done?: Done<{ featuredRatings: FeaturedRating[] }>) {
    const url = route('getItemNetworkRatingsPath', { category, thirdPartyId });
    request.get(url, field('result', done));
  },

  getVipSightingsForItem(category: string, thirdPartyId: Id, done: Done<User[]>) {
    const url = route('getVipSightingsForItemPath', { category, thirdPartyId });
    request.get(url, field('users', done));
  },

  vipMatch(category?: string, thirdPartyIds?: Id[], done?: Done<User[]>) {
    if (!category || !thirdPartyIds) return done?.(new Error('category and thirdPartyIds are required'));
    request.post(route('vipMatchPath'), { category, thirdPartyIds }, field('vips', done));
  },

  getVipFavs(category?: string, limit = 5, done?: Done<Item[]>) {
    getFavorites('vipFavsPath', category, limit, done);
  },

  getFaves(category?: string, done?: Done<Item[]>) {
    getFavorites('favesPath', category, 10, done);
  },

  favesVote(category?: string, thirdPartyIds?: Id[], done?: Done<Item[]>) {
    if (!category || !thirdPartyIds) return done?.(new Error('category and thirdPartyIds are required'));
    const url = appendTo(route('favesVotePath'), `/${session.userId}`);
    request.post(url, { category, thirdPartyIds }, field('items', done));
  },

  getLatestItemCommentByUser(category: string, thirdPartyId: Id, done: Done<{ id: string }>) {
    const url = route('getLatestCommentByUser', { category, thirdPartyId });
    request.get(url, field('result', done));
  },

  getItemLikes(category: string, thirdPartyId: Id, lastSeenUserId: string | null | undefined, done: Done<User[]>) {
    const url = route('getItemLikesPath', { category: lower(category), thirdPartyId, lastSeenUserId });
    request.get(url, field('users', done));
  },

  getInternalSimilarItems(category: string, thirdPartyId: Id, done: Done<Item[]>) {
    const url = route('internalSimilarItemsPath', { category: lower(category), thirdPartyId });
    request.get(url, field('results', done));
  },

  getInternalSimilarItemsWithPromise(category: string | undefined, thirdPartyId: Id): Promise<Item[]> {
    if (!category) return Promise.resolve([]);
    return listOrEmpty((done) => itemCommunity.getInternalSimilarItems(category, thirdPartyId, done));
  },

  async createShareKeyForItems(items: Item[], title: string): Promise<string | undefined> {
    const bundled = items.map(({ thirdPartyId, categories }) => ({ thirdPartyId, category: categories?.[0] }));
    if (bundled.some(({ category }) => !category)) throw new Error('An item without a category cannot be shared.');
    const body = { title, items: bundled, owner: session.userId };
    return (await promised.post(route('getBundleShareKey'), body)).shareKey;
  },

  async getBundleFromShareKey(shareKey: string): Promise<{ title: string; items: Item[]; owner: User } | undefined> {
    return (await promised.get(route('getSharedBundle', { shareKey }))).list;
  },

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
