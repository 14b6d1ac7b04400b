import { useEffect, useRef, useState } from 'react';
import { ItemService } from '@/api/ItemService';
import type { ItemTips } from '@/api/routes/items';
import type { ReviewSummary } from '@/api/routes/misc';
import { VeskService } from '@/api/VeskService';
import type { FeaturedRating } from '@/core/FullItem';
import { identity } from '@/core/items/identity';
import { recordOf } from '@/core/refs';
import type { Comment, Item } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { useStores } from '@/features/stores/StoreContext';
import { authorIdOf } from '@/records/knownPeople';
import { comments } from '@/records/tables';
import { UserManager } from '@/records/UserManager';
import { session } from '@/session/session';

/** What somebody wrote about a title, with the stars that they gave it; some give stars only. */
export type Tip = Comment & { rating?: number | null };

/** People whom the user follows stand before everybody else; among each, those with more followers come first. */
function scoreOf({ userId, followerCount = 0 }: ItemTips) {
  return UserManager.isFollowing(userId) ? 100_000 * Math.max(followerCount, 1) : followerCount;
}

/** What others say about a title, in the order in which the user may care for it; last, those who only gave stars. */
export function rankTips(people: ItemTips[], ratings: FeaturedRating[]): Tip[] {
  const others = people.filter(({ userId }) => userId !== session.userId);
  const ranked = others.sort((one, other) => scoreOf(other) - scoreOf(one));
  const ratingBy = new Map(ratings.map(({ sourceUser, rating }) => [sourceUser?._id, rating]));
  const written = ranked.flatMap((person) =>
    person.comments.map((comment) => {
      const on = comment.commentedOnObject;
      return { ...comment, rating: ratingBy.get(authorIdOf(comment)) ?? recordOf(on)?.rating };
    }),
  );
  const authors = new Set([session.userId, ...written.map(authorIdOf)]);
  const rated = ratings.flatMap(({ sourceUser, rating }) =>
    sourceUser && rating && !authors.has(sourceUser._id)
      ? [{ _id: sourceUser._id, commentType: 'item', commentSourceUser: sourceUser, rating }]
      : [],
  );
  return [...written, ...rated];
}

/** What the user themselves says about a title, as fresh as their record of it. */
function ownTip({ latestInsight: insight, rating }: Item): Tip | null {
  const id = insight?.commentId ?? insight?._id;
  const about = { commentType: 'item', commentSourceUser: session.user, rating };
  if (insight && id && !insight.archived && insight.comment) {
    return { ...about, ...comments.get(id), _id: id, isInsight: true, comment: insight.comment, rating };
  }
  return rating ? { ...about, _id: session.userId } : null;
}

interface Options {
  /** By people whom the user follows; asked for when the caller has none. */
  ratings?: FeaturedRating[] | null;
  /** What the opener shows already: nothing is loaded until the user asks for it. */
  known?: Tip[];
  /** A review to put first. */
  wanted?: string;
  /** Leaves out what the user themselves says. */
  networkOnly?: boolean;
}

/** What people say about a title, the user first. For an `observer`. */
export function useItemTipsAll(item: Item, { ratings, known, wanted, networkOnly }: Options = {}) {
  const { commentStore, itemStore } = useStores();
  const { thirdPartyId = '', categories } = item;
  const category = categories?.[0] ?? '';

  const askRatings = (done: (found: FeaturedRating[]) => void) => {
    if (ratings) return done(ratings);
    ItemService.getItemNetworkRatings(thirdPartyId, category, (_error, found) => done(found?.featuredRatings ?? []));
  };
  // What the user themselves says is put in anew below.
  const opening = useRef(known?.filter((tip) => authorIdOf(tip) !== session.userId));
  const feed = usePagedFeed<Tip>(
    {
      keyOf: ({ _id }) => _id,
      load(_cursor, done) {
        const rows = opening.current;
        opening.current = undefined;
        if (rows?.length) return done(null, { rows });
        ItemService.getAllItemTips(thirdPartyId, category, (error, people) => {
          if (error || !people) return done(error ?? 'No answer');
          askRatings((found) => done(null, { rows: rankTips(people, found) }));
        });
      },
    },
    identity.getItemKey(item),
  );

  const own = itemStore.getItem(item) ?? identity.newToUser(item);
  const mine = ownTip(own);
  const writtenId = mine?.isInsight ? mine._id : undefined;
  useEffect(() => {
    // Its likes and answers stand in its own record.
    if (writtenId) commentStore.updateAndSetComment(writtenId);
  }, [writtenId, commentStore]);

  const isWanted = ({ _id }: Comment) => _id === wanted;
  const isGone = (row: Tip) => commentStore.getComment(row).archived || UserManager.hasBlocked(authorIdOf(row) ?? '');
  const others = feed.rows.filter((row) => row._id !== mine?._id && !isGone(row));
  const rows = [
    ...others.filter(isWanted),
    ...(mine && !networkOnly ? [mine] : []),
    ...others.filter((row) => !isWanted(row)),
  ];
  return { ...feed, rows, own };
}

/** What reviews have in common, as the companion tells it. It is asked once, and again after it had nothing to say. */
export function useReviewSummary({ thirdPartyId }: Item, category: string) {
  const [state, setState] = useState<{ isAsked: boolean; summary?: ReviewSummary | null }>({ isAsked: false });
  const ask = async () => {
    if (state.isAsked || state.summary) return;
    setState({ isAsked: true });
    setState({ isAsked: false, summary: await VeskService.summarizeReveiws(thirdPartyId, category) });
  };
  return { ...state, ask };
}
