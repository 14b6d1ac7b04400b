import { track } from '@/core/analytics';
import type { Suggestion } from '@/core/types';
import { itemProps, type TrackedItem } from '../groups/itemProps';
import type { TrackingOrigin } from '../groups/originProps';
import { suggestionProps } from '../groups/suggestionProps';
import { userPropsWithPrefix } from '../groups/userProps';
import { neverThrowing } from '../neverThrowing';

interface Post {
  item: TrackedItem;
  origin?: TrackingOrigin;
  addTipContext?: boolean;
}

/** What is done with somebody's post of an item, and with items as answers to an ask. */
export const items = neverThrowing({
  likedItem: ({ item, origin, addTipContext }: Post) =>
    track('Liked An Item', {
      ...itemProps(item, origin, addTipContext),
      ...userPropsWithPrefix(item.sourceUser, 'Author'),
    }),

  /** Backing somebody else's suggestion also counts as a recommendation. */
  suggestedItem(about: { suggestion: Suggestion; origin?: TrackingOrigin; isUpvote?: boolean }) {
    const { suggestion, origin, isUpvote = false } = about;
    const { itemInfo, suggestedBy } = suggestion;
    const props = {
      ...itemProps(itemInfo && { ...itemInfo, sourceUser: suggestedBy }, origin),
      ...suggestionProps(suggestion),
      'Is Upvote': isUpvote,
    };
    if (isUpvote) track('Recommended An Experience', props);
    track('Suggested An Experience', props);
  },
});
