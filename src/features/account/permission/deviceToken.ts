import { telemetry } from '@/analytics/telemetry';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { codeOf } from '@/core/messageOf';
import { deviceInfo } from '@/platform/deviceInfo';
import { push } from '@/platform/push';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';

/** iOS reports this error on simulators without push notifications. */
const NO_TOKENS_HERE = 3010;

const platform = () => (deviceInfo.os === 'android' ? 'android' : 'ios');

export const deviceToken = {
  async onRegister({ token }: { token?: string }) {
    if (!token || !session.signedIn) return;
    CacheManager.setItem(session.userId, token);
    telemetry.registerUninstallTokenWithAppsFlyer(token);
    telemetry.registerDeviceWithMixpanel(platform(), token);
    await deviceToken.updateUserWithToken(token);
  },

  onRegistrationError(error: unknown) {
    if (codeOf(error) === NO_TOKENS_HERE) return;
    const told = error instanceof Error ? { name: error.name, message: error.message } : error;
    track('Push Notification Error', { Error: JSON.stringify(told) });
  },

  getSavedToken: (callback: (token: string | null) => void) => CacheManager.getItem<string>(session.userId, callback),

  /** Calls back even if the request fails, but not if there is no token. */
  async updateUserWithToken(token?: string | null, signedOut = false, callback?: () => void) {
    if (!token) return;
    const isSameSession = session.createCheck();
    const deviceId = await deviceInfo.uniqueId();
    if (!isSameSession()) return callback?.();
    const notificationTokens = [{ deviceId, deviceToken: token, platform: platform(), signedOut }];
    session.setUser({ ...session.user, notificationTokens });
    UserService.updateUser({ notificationTokens }, () => callback?.());
  },

  /** Call before signing out. Marks the device as signed out, so that it receives no more notifications. */
  signout(callback: () => void) {
    track('Notification Permission - Signout', { location: 'Profile' });
    push.cancel();
    deviceToken.getSavedToken((token) => {
      if (token) void deviceToken.updateUserWithToken(token, true, callback);
      else callback();
    });
  },
};
