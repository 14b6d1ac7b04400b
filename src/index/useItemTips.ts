import { useState } from 'react';
import { ItemService } from '@/api/ItemService';
import { identity } from '@/core/items/identity';
import type { Comment, Item } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { useStores } from '@/features/stores/StoreContext';

/** Cursors for the next page: one for reviews by followed users, one for all reviews. */
interface Cursors {
  following: string | null;
  all: string | null;
}

const keyOf = ({ _id }: Comment) => _id;

/** Loads an item's reviews, one page at a time. The user's own reviews come first. */
export function useItemTips(item: Item, category = item.categories?.[0] ?? '') {
  const { itemStore } = useStores();
  const [total, setTotal] = useState(0);
  const feed = usePagedFeed<Comment, Cursors>(
    {
      keyOf,
      load(from, done) {
        const load = (own: Comment[] = []) =>
          ItemService.getItemTipsPaginated(category, from?.following, from?.all, item.thirdPartyId ?? '', (reply) => {
            if (reply.error) return done(reply.error);
            const { comments, metadata, beforeFollowingCommentId: following, beforeCommentId: all } = reply;
            setTotal(metadata.total);
            done(null, { rows: [...own, ...comments], next: comments.length ? { following, all } : null });
          });
        const own = itemStore.getItem(item);
        if (from || !own) return load();
        ItemService.getItemById(own._id, 'comments', null, (_error, found) =>
          load(found?.comments?.filter((comment) => typeof comment === 'object')),
        );
      },
    },
    identity.getItemKey(item),
  );
  return {
    ...feed,
    total,
    onDelete(commentId: string) {
      if (!feed.rows.some(({ _id }) => _id === commentId)) return;
      feed.change((rows) => rows.filter(({ _id }) => _id !== commentId));
      setTotal((before) => before - 1);
    },
  };
}
