import { lists } from '@/analytics/tracking/lists';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { NotificationEvent } from '@/core/models/NotificationEvent';
import type { List } from '@/core/types';
import type { SheetRequest } from './sheetRequest';

const banner = (title: string, description: string) =>
  EventEmitterManager.emit(null, Constants.NOTIFICATION_EVENT, new NotificationEvent({ level: 0, title, description }));

const report = ({ item = {}, origin, addTipContext }: SheetRequest, list: List) => ({
  item,
  list,
  origin,
  addTipContext,
});

/** Tell the user what has become of an item, once the server has taken it. */
export const listNotices = {
  added(request: SheetRequest, list: List) {
    lists.addedToList(report(request, list));
    banner('Added to your list', `Added ${request.item?.title} to ${list.title}`);
  },
  removed(request: SheetRequest, list: List) {
    lists.removedFromList(report(request, list));
    banner('Removed from your list', `Removed ${request.item?.title} from ${list.title}`);
  },
};
