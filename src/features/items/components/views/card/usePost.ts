import { useEffect, useState } from 'react';
import { Constants } from '@/core/Constants';
import { Context } from '@/core/Context';
import type { ComposeEvent } from '@/core/events';
import type { ShownItem } from '@/core/ShownItem';
import type { User, Insight, Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import type { ObservableCommentSection } from '@/records/comments/ObservableCommentSection';
import { itemRecords } from '@/records/items/records';
import { personOf } from '@/records/knownPeople';
import { posts } from '@/records/tables';
import { ownership } from '@/session/ownership';
import { stageFlags } from '@/session/stages/stageFlags';
import { openItem } from '../openItem';

type Review = Pick<Insight, '_id' | 'commentId' | 'comment' | 'imageURLs'>;

const VERBS: Record<string, string> = { Books: 'read', Podcasts: 'listened to' };
const NOUNS: Record<string, string> = { Movies: 'movie', Shows: 'show', Products: 'product', 'Web Link': 'link' };

function displayCategory({ categories }: Item) {
  const first = (Array.isArray(categories) && categories[0]) || '';
  return ['Misc', 'Miscellaneous'].includes(first) ? Constants.DISPLAY_CATEGORY.MISC! : first;
}

/**
 * Returns the review in a post. The user's own review comes from their record of the item, where a deleted review is
 * marked as archived.
 */
function reviewOf(said: ObservableCommentSection, own?: Item | null): Review | undefined {
  const latest = own?.latestInsight;
  if (latest) return latest.archived ? undefined : latest;
  return said.review;
}

function postWords(item: ShownItem, isReviewed: boolean, own?: Item | null) {
  // If the user has removed their rating, `own.rating` is `null`. In that case, don't fall back to the older
  // `item.rating`.
  const rating = (own?.rating === undefined ? item.rating : own.rating) || undefined;
  if (isReviewed || rating) return { action: isReviewed ? 'reviewed' : 'rated', title: item.title, rating };

  const category = displayCategory(item);
  const noun = NOUNS[category] ?? Constants.SINGULAR_CATEGORY[category]?.toLowerCase();
  const { doneIt, recommended, disliked } = own ?? item;
  // If `doneIt` is false, the author has only saved the item or added it to a list.
  const verb = doneIt === false && !recommended && !disliked ? 'added' : (VERBS[category] ?? 'watched');
  return { action: noun ? `${verb} a ${noun}` : 'shared a title' };
}

export interface PostProps {
  item: ShownItem;
  origin?: string;
  /** The author, if the post doesn't name one. */
  postOwner?: User;
  /** Displays the card in a frame, for use below another header. */
  isEmbedded?: boolean;
  /** Displays the review above the item, as feeds do. */
  feedStyleCard?: boolean;
  fullInsight?: boolean;
  hideActionRow?: boolean;
  disableRecBy?: boolean;
  composeEventName?: ComposeEvent;
  showCommentId?: string;
}

/** Returns a post's content and actions. Call it in an `observer`. */
export function usePost({ item, postOwner, origin, showCommentId }: PostProps) {
  const { commentStore } = useStores();
  const post = posts.of(item);
  const [kind] = useState(() => (item.reason ? 'suggested' : item.curated && item.curator ? 'curated' : 'plain'));
  useEffect(() => {
    // Remember that the user has seen a post with a save button.
    if (!stageFlags.getRecommendSaveButtonStatus()) stageFlags.setRecommendSaveButtonStatusComplete();
  }, []);

  const isOwn = ownership.isItemOwner(item);
  const own = isOwn && itemRecords.hasItem(item) ? itemRecords.getItem(item) : null;
  const review = reviewOf(commentStore.getCommentSection(item), own);
  const { sourceUser } = item;
  const category = item.categories?.[0];
  const list = item.belongsToLists?.[0];

  return {
    post,
    kind,
    isOwn,
    isDeleted: !!own?._internalDeleted,
    author: personOf(sourceUser) ?? postOwner,
    category: displayCategory(post),
    words: postWords(item, !!review, own),
    review,
    reviewImage: review?.imageURLs?.[0],
    openReviews: () =>
      push('ItemComments', {
        item,
        list,
        thirdPartyId: item.thirdPartyId,
        context: Context.FEED,
        category,
        origin: 'Feed',
        fromCreate: false,
        showCommentId: review?.commentId ?? review?._id,
      }),
    openComments: () => push('Comments', { item: post, origin, showCommentId }),
    openItem: () => openItem(item, { origin: 'Feed', list: list ? { _id: list } : undefined }),
  };
}

export type Post = ReturnType<typeof usePost>;
