import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { session } from '@/core/session';
import { deviceInfo } from '@/platform/deviceInfo';
import { permissions } from '@/platform/permissions';
import { push } from '@/platform/push';
import { settings } from '@/platform/settings';
import type { PushNote } from '@/platform/pushNote';
import { CacheManager } from '../cache/CacheManager';
import { DeeplinkManager } from '../links/DeeplinkManager';
import { URLHelper } from '../links/URLHelper';
import { STORAGE_KEYS } from '@/core/constants/storageKeys';

const linkOf = ({ app_link, userInfo, data }: PushNote) => {
  const link = data?.app_link || app_link || userInfo?.app_link;
  return typeof link === 'string' ? link : null;
};

let asking = false;

/** Push notifications: opening what a tapped one leads to, the permission, and the device's token. */
export const NotificationManager = {
  /** The user came in through a notification. */
  openedFromNotification: false,

  initialize() {
    push.configure({ senderId: settings.PUSH_SENDER_ID, onNotification: NotificationManager.onNotification });
  },

  /** Reads the notification that started the app, if one did. */
  async setup(done: () => void) {
    const note = await push.getLaunchNotification().catch(() => null);
    if (note?.userInteraction && !note.contentAvailable) {
      NotificationManager.openedFromNotification = true;
      DeeplinkManager.setInitialDeeplink(linkOf(note));
    }
    done();
  },

  onNotification(note: PushNote) {
    const link = linkOf(note);
    if (note.userInteraction && session.signedIn) {
      NotificationManager.openedFromNotification = true;
      if (link) URLHelper.openURL(link);
    }
    note.finish?.();
  },

  async isAuthorized(callback: (granted: boolean) => void) {
    callback((await permissions.check('notifications')) === 'granted');
  },

  /** Asks the system for the permission, once at a time. */
  async requestPermissions() {
    if (asking) return;
    asking = true;
    CacheManager.removeItem(STORAGE_KEYS.NOTIFICATION_PERMISSION_DISMISSED);
    await push.requestPermissions().finally(() => (asking = false));
  },

  /** Keeps the device's token, and tells the server where to reach the user. */
  async onRegister({ token }: { token: string }) {
    if (!token || !session.signedIn) return;
    CacheManager.setItem(session.userId, token);
    await NotificationManager.updateUserWithToken(token);
  },

  onRegistrationError(error: unknown) {
    if ((error as { code?: number } | null)?.code !== 3010) {
      track('Push Notification Error', { Error: String((error as Error | null)?.message ?? error) });
    }
  },

  getSavedToken: (callback: (token: string | null) => void) => CacheManager.getItem<string>(session.userId, callback),

  async updateUserWithToken(deviceToken: string, signedOut = false, callback?: () => void) {
    const deviceId = await deviceInfo.uniqueId();
    const platform = deviceInfo.os === 'android' ? 'android' : 'ios';
    UserService.updateUser({ notificationTokens: [{ deviceId, deviceToken, platform, signedOut }] }, () =>
      callback?.(),
    );
  },

  /** Takes the device off the user's list before a logout. */
  signout(callback: () => void) {
    track('Notification Permission - Signout', { location: 'Profile' });
    push.cancel();
    NotificationManager.getSavedToken((token) => {
      if (token) void NotificationManager.updateUserWithToken(token, true, callback);
      else callback();
    });
  },
};
