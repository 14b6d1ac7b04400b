import { track } from '@/core/analytics';
import { HashtagHelper } from '@/core/HashtagHelper';
import type { Comment } from '@/core/types';
import { appEvents } from '@/platform/analytics';
import { itemProps, type TrackedItem } from '../groups/itemProps';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { ownProps } from '../groups/userProps';
import { neverThrowing } from '../neverThrowing';

interface OfItem {
  item: TrackedItem;
  origin?: TrackingOrigin;
}

const has = (list?: unknown[]) => list && list.length > 0;

/** What the user writes about an item. */
export const comments = neverThrowing({
  commentTracker({
    item,
    origin,
    comment,
    type,
    isReply = false,
  }: OfItem & { comment: Comment; type: string; isReply?: boolean }) {
    track('Commented', {
      ...originProps(origin),
      ...ownProps(),
      ...itemProps(item, origin, true),
      Type: type,
      'New Comment': true,
      'Hashtag Included': comment.comment && has(HashtagHelper.parseTextForTagTracking(comment.comment)),
      'Mention Included': has(comment.mentions),
      'Photo Included': has(comment.imageURLs),
      'Is Reply': isReply,
    });
    appEvents.event('fb_mobile_purchase', { Location: origin, fb_content_type: 'Comment' });
  },

  tippedOnItem({ item, origin }: OfItem) {
    track('Added a Comment To Item', { ...itemProps(item, origin), ...ownProps() });
    appEvents.event('fb_mobile_purchase', { fb_content_type: 'Item Tip' });
  },

  /** One event for each "#" word. */
  parseTextAndTrackTagCreation(text: string, origin: TrackingOrigin) {
    for (const name of HashtagHelper.parseTextForTagTracking(text))
      track('Hashtag created', { ...originProps(origin), Query: name });
  },
});
