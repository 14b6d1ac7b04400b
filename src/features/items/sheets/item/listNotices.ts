import { listEvents } from '@/analytics/events/lists';
import { nameOf } from '@/core/nameOf';
import type { List } from '@/core/types';
import { overlays } from '@/nav/overlays';
import type { SheetRequest } from './sheetRequest';

const report = ({ item = {}, origin, addTipContext }: SheetRequest, list: List) => ({
  item,
  list,
  origin,
  addTipContext,
});

/** Confirms and tracks changes that the server has accepted. */
export const listNotices = {
  added(request: SheetRequest, list: List) {
    listEvents.addedToList(report(request, list));
    overlays.showBanner({
      title: 'Added to your list',
      description: `Added ${nameOf(request.item)} to ${nameOf(list, 'your list')}`,
    });
  },
  removed(request: SheetRequest, list: List) {
    listEvents.removedFromList(report(request, list));
    overlays.showBanner({
      title: 'Removed from your list',
      description: `Removed ${nameOf(request.item)} from ${nameOf(list, 'your list')}`,
    });
  },
};
