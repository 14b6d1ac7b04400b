import { useEffect } from 'react';
import { ItemService } from '@/api/ItemService';
import { identity } from '@/core/items/identity';
import type { Comment, Item } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { useStores } from '@/features/stores/StoreContext';
import { comments as commentRecords } from '@/records/tables';

/** Two lists are read side by side: the people whom the user follows, and everybody else. */
type Cursor = [following?: string | null, others?: string | null];

/** What people say about a title, wherever they wrote it. The user's own review comes first. */
export function useReviews(item: Item, wanted?: string) {
  const { commentStore, itemStore } = useStores();
  const feed = usePagedFeed<Comment, Cursor>(
    {
      keyOf: ({ _id }) => _id,
      load(cursor, done) {
        const [following, others] = cursor ?? [];
        const category = item.categories?.[0] ?? '';
        ItemService.getItemTipsPaginated(category, following, others, item.thirdPartyId ?? '', (reply) => {
          const { error, comments = [], beforeFollowingCommentId, beforeCommentId } = reply;
          if (error) return done(error);
          const next: Cursor = [beforeFollowingCommentId, beforeCommentId];
          done(null, { rows: comments, next: next.some(Boolean) ? next : null });
        });
      },
    },
    identity.getItemKey(item),
  );

  const own = itemStore.getItem(item) ?? item;
  const review = own.latestInsight?.archived ? null : own.latestInsight;
  const ownId = review?.commentId ?? review?._id;
  useEffect(() => {
    if (ownId) commentStore.updateAndSetComment(ownId);
  }, [ownId, commentStore]);
  const written = ownId ? commentRecords.get(ownId) : undefined;

  const others = feed.rows.filter(({ _id }) => _id !== ownId);
  const isWanted = ({ _id }: Comment) => _id === wanted;
  const rows = [...others.filter(isWanted), ...(written ? [written] : []), ...others.filter((row) => !isWanted(row))];
  /** The stars beside a review; the user's own are as fresh as their record. */
  const ratingOf = ({ _id, commentedOnObject: on }: Comment) =>
    _id === ownId ? own.rating : typeof on === 'object' ? on.rating : null;
  return { ...feed, rows: rows.filter((row) => !commentStore.getComment(row).archived), ratingOf, own, review };
}
