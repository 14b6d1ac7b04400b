import { AppState } from 'react-native';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { http } from '@/platform/http';
import { push } from '@/platform/push';
import { phase } from '@/session/phase';

const INTERVAL_MS = 30_000;

/**
 * Clears the number on the app's icon. Otherwise, it would never return to 0, because it also counts tapped reminders,
 * which aren't in the inbox, and notifications that the user has read on another device.
 */
async function clearIcon() {
  if (await push.getBadge()) push.setBadge(0);
}

/**
 * Regularly refetches the number on the bell while the app is visible, because browsers receive no push notifications,
 * nor do phones whose user hasn't allowed them.
 */
export function followUnread() {
  EventEmitterManager.addListener(null, Constants.BADGE_CHANGE_EVENT, ([count]) => count || void clearIcon());
  setInterval(() => {
    if (phase.current === 'main' && AppState.currentState === 'active' && !http.isOffline())
      UserService.fetchUnreadCounts();
  }, INTERVAL_MS);
}
