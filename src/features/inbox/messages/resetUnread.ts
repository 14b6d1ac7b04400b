import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { push } from '@/platform/push';
import { processState } from '@/session/processState';

/**
 * Marks the notifications as read and clears the badge on the app icon. The inbox badge still counts direct messages.
 */
export function resetUnread() {
  processState.inboxReads += 1;
  processState.notificationCounter = 0;
  processState.badgeNumber = Number(processState.messageCounter);
  processState.iconBadgeNumber = 0;
  push.setBadge(-1);
  UserService.clearNotifications();
  EventEmitterManager.emit(null, Constants.BADGE_CHANGE_EVENT, processState.badgeNumber);
}
