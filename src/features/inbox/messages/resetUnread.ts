import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { push } from '@/platform/push';
import { running } from '@/session/process';

/** Everything has been seen: the counts on the bell and on the app's icon go. Direct messages keep theirs. */
export function resetUnread() {
  running.notificationCounter = 0;
  running.badgeNumber = Number(running.messageCounter);
  running.iconBadgeNumber = 0;
  push.setBadge(-1);
  UserService.clearNotifications();
  EventEmitterManager.emit(null, Constants.BADGE_CHANGE_EVENT, running.badgeNumber);
}
