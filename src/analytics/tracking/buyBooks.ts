import { track } from '@/core/analytics';
import { itemProps, type TrackedItem } from '../groups/itemProps';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { ownProps } from '../groups/userProps';
import { neverThrowing } from '../neverThrowing';

const report =
  (event: string) =>
  (origin: TrackingOrigin, item: TrackedItem, extra: object = {}) =>
    track(`Buy Books - ${event}`, { ...ownProps(), ...itemProps(item, null), ...originProps(origin), ...extra });

/** The way from a book to a shop. */
export const buyBooks = neverThrowing({
  didShowBuyNow: report('Did Show Buy Now Button'),
  didTapBuyNow: report('Did Tap Buy Now Button'),
  didShowToast: report('Did Show Toast'),
});
