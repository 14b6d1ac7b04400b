import { useEffect, useRef, useState } from 'react';
import { ItemService } from '@/api/ItemService';
import type { ItemTips } from '@/api/routes/items';
import type { ReviewSummary } from '@/api/routes/misc';
import { VeskService } from '@/api/VeskService';
import type { FeaturedRating } from '@/core/FullItem';
import { identity } from '@/core/items/identity';
import { NO_REASON } from '@/core/messageOf';
import { recordOf } from '@/core/refs';
import type { Comment, Item } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { useStores } from '@/features/stores/StoreContext';
import { containsLinked } from '@/records/comments/threads';
import { itemRecords } from '@/records/items/records';
import { authorIdOf } from '@/records/knownPeople';
import { recent } from '@/records/recent';
import { comments } from '@/records/tables';
import { UserManager } from '@/records/UserManager';
import { session } from '@/session/session';

/** A review and its author's rating, or only the rating if its author didn't write anything. */
export type Tip = Comment & { rating?: number | null };

/**
 * Returns a score for sorting reviewers by number of followers. People whom the user follows come first, unless someone
 * else is far more popular.
 */
function scoreOf({ userId, followerCount = 0 }: ItemTips) {
  return UserManager.isFollowing(userId) ? 100_000 * Math.max(followerCount, 1) : followerCount;
}

/** Returns other people's reviews, most relevant first, followed by ratings without text. */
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

/** Returns the user's own review. If there is only a rating, returns a tip without text. */
function ownTip({ latestInsight: insight, rating }: Item): Tip | null {
  const id = insight?.commentId ?? insight?._id;
  const about = { commentType: 'item', commentSourceUser: session.user, rating };
  if (insight && id && !insight.archived && insight.comment) {
    return { ...about, ...comments.get(id), _id: id, isInsight: true, comment: insight.comment, rating };
  }
  return rating ? { ...about, _id: session.userId } : null;
}

interface Options {
  /** Ratings by people whom the user follows. Loaded if the caller passes none. */
  ratings?: FeaturedRating[] | null;
  /** Reviews that the caller already has. They are displayed without a request, until the list is refreshed. */
  known?: Tip[];
  /** Id of the review to display first, for example from a link. Can also be the id of a reply to that review. */
  wanted?: string;
  /** Leaves out the user's own review. */
  networkOnly?: boolean;
}

/**
 * Returns a feed of a title's reviews: the wanted one first, then the user's own, then all others. Call it in an
 * `observer`.
 */
export function useItemTipsAll(item: Item, { ratings, known, wanted, networkOnly }: Options = {}) {
  const { commentStore } = useStores();
  const { thirdPartyId = '', categories } = item;
  const category = categories?.[0] ?? '';

  const askRatings = (given: FeaturedRating[] | null | undefined, done: (found: FeaturedRating[]) => void) => {
    if (given) return done(given);
    ItemService.getItemNetworkRatings(thirdPartyId, category, (_error, found) =>
      done(found?.featuredRatings ?? ratings ?? []),
    );
  };
  // What the caller passed is only for the first load, because friends may have rated the title since. Leave out the
  // user's own review. It is added below, from the user's record of the item.
  const opening = useRef<Pick<Options, 'known' | 'ratings'>>({
    known: known?.filter((tip) => authorIdOf(tip) !== session.userId),
    ratings,
  });
  const feed = usePagedFeed<Tip>(
    {
      keyOf: ({ _id }) => _id,
      recent: recent.of(`reviews ${identity.getItemKey(item)}`),
      load(_cursor, done) {
        const { known: rows, ratings: given } = opening.current;
        opening.current = {};
        if (rows?.length) return done(null, { rows });
        ItemService.getAllItemTips(thirdPartyId, category, (error, people) => {
          if (error || !people) return done(error ?? NO_REASON);
          askRatings(given, (found) => done(null, { rows: rankTips(people, found) }));
        });
      },
    },
    identity.getItemKey(item),
  );

  const own = itemRecords.getItem(item) ?? identity.newToUser(item);
  const mine = ownTip(own);
  const writtenId = mine?.isInsight ? mine._id : undefined;
  useEffect(() => {
    // Load the comment's own record, which contains its likes and replies.
    if (writtenId) commentStore.updateAndSetComment(writtenId);
  }, [writtenId, commentStore]);

  const isWanted = (row: Tip) => containsLinked(row, wanted);
  const isGone = (row: Tip) => commentStore.getComment(row).archived || UserManager.hasBlocked(authorIdOf(row) ?? '');
  const others = feed.rows.filter((row) => row._id !== mine?._id && !isGone(row));
  const rows = [
    ...others.filter(isWanted),
    ...(mine && !networkOnly ? [mine] : []),
    ...others.filter((row) => !isWanted(row)),
  ];
  return { ...feed, rows, own };
}

/** Returns a summary of the item's reviews. Call `ask` to request it, and again to retry after an empty response. */
export function useReviewSummary({ thirdPartyId }: Item, category: string) {
  const [state, setState] = useState<{ isAsked: boolean; summary?: ReviewSummary | null }>({ isAsked: false });
  const ask = async () => {
    if (state.isAsked || state.summary) return;
    setState({ isAsked: true });
    setState({ isAsked: false, summary: await VeskService.summarizeReveiws(thirdPartyId, category) });
  };
  return { ...state, ask };
}
