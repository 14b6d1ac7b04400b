import { AppState } from 'react-native';
import { notificationEvents } from '@/analytics/events/notifications';
import { FeedService } from '@/api/FeedService';
import { TodayCategoryTabsConfig } from '@/features/today/TodayCategoryTabsConfig';
import { overlays } from '@/nav/overlays';
import type { PushNote } from '@/platform/pushNote';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import type { SilentPayload } from './silentPayload';

/** Reports to analytics that a third-party push service has displayed a notification. */
function logPush({ userInfo, type }: SilentPayload) {
  const link = userInfo?.uri ?? userInfo?._lpx?.URL;
  const extraProps = {
    Source: type || false,
    ...(link && { 'App Link': String(link).replaceAll('\\/', '/') }),
    'App State': AppState.currentState,
  };
  notificationEvents.receivedPushNotification({ notification: userInfo ?? {}, extraProps });
}

const reloadToday = () =>
  Promise.all(
    TodayCategoryTabsConfig.map(
      ({ apiCategory }, index) =>
        new Promise<void>((done) => FeedService.getTodayFeedForCategory(apiCategory, index === 0, () => done())),
    ),
  );

/**
 * Actions that a silent push can trigger, by name. If the app is in the background, the system may suspend it as soon
 * as the action's promise resolves.
 */
const actions: Record<string, (payload: SilentPayload) => unknown> = {
  logPush,
  updateBadge: () => overlays.handleNotificationBadging(),
  reloadToday,
};

/** Runs the action of a silent push, unless the user is signed out. */
export async function runSilentAction(notification: PushNote, payload: SilentPayload) {
  if (!session.signedIn) return;
  const action = typeof payload.action === 'string' ? payload.action : false;
  if (action !== 'logPush') {
    notificationEvents.receivedPushNotification({ notification, extraProps: { Action: action, Silent: true } });
  }
  CacheManager.setItem('Last Action', action);
  if (action && Object.hasOwn(actions, action)) await actions[action]!(payload);
}
