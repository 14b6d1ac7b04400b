import { AppState } from 'react-native';
import { notifications } from '@/analytics/tracking/notifications';
import { FeedService } from '@/api/FeedService';
import type { PushNote } from '@/platform/pushNote';
import { TodayCategoryTabsConfig } from '@/today/TodayCategoryTabsConfig';
import { CacheManager } from '../cache/CacheManager';
import { overlays } from '../global/shortcuts/overlays';
import { AuthManager } from '../session/AuthManager';
import type { SilentPayload } from './silentPayload';

/** Reports a push of another service, which showed it without the app's help. */
function logPush({ userInfo, type }: SilentPayload) {
  const link = userInfo?.uri ?? userInfo?._lpx?.URL;
  const extraProps = {
    Source: type ?? false,
    ...(link && { 'App Link': link.replaceAll('\\/', '/') }),
    'App State': AppState.currentState,
  };
  notifications.receivedPushNotification({ notification: userInfo ?? {}, extraProps });
}

const actions: Record<string, (payload: SilentPayload) => void> = {
  logPush,
  updateBadge: () => void overlays.handleNotificationBadging(),
  /** Today's cards are there when the user comes. */
  reloadToday: () =>
    TodayCategoryTabsConfig.forEach(({ apiCategory }, index) =>
      FeedService.getTodayFeedForCategory(apiCategory, index === 0, () => {}),
    ),
};

/** Does what a silent push asks for. */
export async function runSilentAction(notification: PushNote, payload: SilentPayload) {
  await AuthManager.getCurrentUser();
  const action = typeof payload.action === 'string' ? payload.action : false;
  if (action !== 'logPush') {
    notifications.receivedPushNotification({ notification, extraProps: { Action: action, Silent: true } });
  }
  CacheManager.setItem('Last Action', action);
  if (action && Object.hasOwn(actions, action)) actions[action]!(payload);
}
