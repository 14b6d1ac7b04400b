import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { push } from '@/platform/push';
import { processState } from '@/session/processState';

/** Everything has been seen: the counts on the bell and on the app's icon go. Direct messages keep theirs. */
export function resetUnread() {
  processState.notificationCounter = 0;
  processState.badgeNumber = Number(processState.messageCounter);
  processState.iconBadgeNumber = 0;
  push.setBadge(-1);
  UserService.clearNotifications();
  EventEmitterManager.emit(null, Constants.BADGE_CHANGE_EVENT, processState.badgeNumber);
}
