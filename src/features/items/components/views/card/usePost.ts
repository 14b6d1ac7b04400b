import { useEffect, useState } from 'react';
import { Constants } from '@/core/Constants';
import { Context } from '@/core/Context';
import type { ComposeEvent } from '@/core/events';
import { recordOf } from '@/core/refs';
import type { ShownItem } from '@/core/ShownItem';
import type { User, Insight, Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import type { ObservableCommentSection } from '@/records/comments/ObservableCommentSection';
import { posts } from '@/records/tables';
import { ownership } from '@/session/ownership';
import { stageFlags } from '@/session/stages/stageFlags';
import { openItem } from '../openItem';

/** What the author wrote about the item. */
type Review = Pick<Insight, '_id' | 'commentId' | 'comment' | 'imageURLs'>;

const VERBS: Record<string, string> = { Books: 'read', Podcasts: 'listened to' };
const NOUNS: Record<string, string> = { Movies: 'movie', Shows: 'show', Products: 'product', 'Web Link': 'link' };

/** What the card takes the item for. */
function displayCategory({ categories }: Item) {
  const first = (Array.isArray(categories) && categories[0]) || '';
  return ['Misc', 'Miscellaneous'].includes(first) ? Constants.DISPLAY_CATEGORY.MISC! : first;
}

/** The review of a post. The user's own is as fresh as their record of the item; a deleted one leaves an empty record. */
function reviewOf(said: ObservableCommentSection, own?: Item | null): Review | undefined {
  const latest = own?.latestInsight;
  if (latest) return latest.archived ? undefined : latest;
  return said.review;
}

/** What the author did with the item, and the stars that they gave it. */
function postWords(item: ShownItem, isReviewed: boolean, own?: Item | null) {
  // A rating that the user has taken back is `null` in their record.
  const rating = (own?.rating === undefined ? item.rating : own.rating) || undefined;
  if (isReviewed || rating) return { action: isReviewed ? 'reviewed' : 'rated', title: item.title, rating };

  const category = displayCategory(item);
  const noun = NOUNS[category] ?? Constants.SINGULAR_CATEGORY[category]?.toLowerCase();
  return { action: noun ? `${VERBS[category] ?? 'watched'} a ${noun}` : 'shared a title' };
}

/** What a feed says about the card that it shows. */
export interface PostProps {
  item: ShownItem;
  origin?: string;
  /** The author of a post that does not name one. */
  postOwner?: User;
  /** Shown inside a line of somebody's activity, in a frame. */
  isEmbedded?: boolean;
  /** The layout of the feeds: the review stands above the item. */
  feedStyleCard?: boolean;
  fullInsight?: boolean;
  hideActionRow?: boolean;
  disableRecBy?: boolean;
  /** The bus event that opens the page's field for comments. */
  composeEventName?: ComposeEvent;
  /** The comment to point out. */
  showCommentId?: string;
}

/** A post, and where its parts lead. Reads what the user does with the item, so its callers must observe. */
export function usePost({ item, postOwner, origin, showCommentId }: PostProps) {
  const { commentStore, itemStore } = useStores();
  const post = posts.of(item);
  const [kind] = useState(() => (item.reason ? 'suggested' : item.curated && item.curator ? 'curated' : 'plain'));
  useEffect(() => {
    // Whoever has seen a post needs no hint about saving.
    if (!stageFlags.getRecommendSaveButtonStatus()) stageFlags.setRecommendSaveButtonStatusComplete();
  }, []);

  const isOwn = ownership.isItemOwner(item);
  const own = isOwn && itemStore.hasItem(item) ? itemStore.getItem(item) : null;
  const review = reviewOf(commentStore.getCommentSection(item), own);
  const { sourceUser } = item;
  const category = item.categories?.[0];
  const list = item.belongsToLists?.[0];

  return {
    post,
    kind,
    isOwn,
    isDeleted: !!own?._internalDeleted,
    author: recordOf(sourceUser) ?? postOwner,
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
