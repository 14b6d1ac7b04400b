import { track } from '@/core/analytics';
import { itemProps, type TrackedItem } from '../groups/itemProps';
import type { TrackingOrigin } from '../groups/originProps';
import { ownProps } from '../groups/userProps';
import { neverThrowing } from '../neverThrowing';

interface Change {
  item: TrackedItem;
  origin?: TrackingOrigin;
  extraProps?: object;
}

/** What the user does with an item's state. */
export const ratings = neverThrowing({
  /** `listName` is what the new state is called, such as "Want to Read". */
  itemAddToList: ({ item, listName, origin, extraProps }: Change & { listName: string }) =>
    track(`Item Added to ${listName}`, { ...itemProps(item, origin), ...ownProps(), ...extraProps }),
});
