import { event, members } from '../event';
import { itemPropsOnly, type TrackedItem } from '../groups/itemProps';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { user } from '../parts';

const report =
  (name: string) =>
  (origin: TrackingOrigin, item: TrackedItem, extra: object = {}) =>
    event(`Buy Books - ${name}`, user, itemPropsOnly(item), originProps(origin), extra)();

export const BuyBooksTracking = members({
  didShowBuyNow: report('Did Show Buy Now Button'),
  didTapBuyNow: report('Did Tap Buy Now Button'),
  didTapBuyNowLink: report('Did Tap Buy Now Link'),
  didShowBuyModal: report('Did Show Vendor List'),
  didDismissBuyModal: report('Did Dismiss Vendor List'),
  didShowToast: report('Did Show Toast'),
  trackBuyBooksEvent: (name: string, origin: TrackingOrigin, item: TrackedItem, extra?: object) =>
    event(name, user, itemPropsOnly(item), originProps(origin), { ...extra })(),
});
