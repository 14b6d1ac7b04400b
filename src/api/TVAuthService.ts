import type { Done, User } from '@/core/types';
import { deviceInfo } from '@/platform/deviceInfo';
import { request, type Reply, type ReplyCallback } from './CoreService';
import { address } from './route';

interface Activation {
  /** The TV's name. */
  deviceName: string;
}

/** Signs in a TV by confirming its code on the phone. */
export const TVAuthService = {
  /** Confirms the code that the TV displays. */
  activateTV(code: string, callback: ReplyCallback<Activation>) {
    request.get(address('/api/tv/activate/:code', { code }, { type: 'App' }), callback);
  },

  /** TV only: requests a code to display. */
  async generateAuthCode(done?: Done<string>) {
    const [deviceId, deviceName] = await Promise.all([deviceInfo.uniqueId(), deviceInfo.deviceName()]);
    const body = { deviceType: deviceInfo.deviceType(), deviceId, deviceName };
    request.post<{ authCode: string }>(address('/api/tv/generate/authcode'), body, ({ error, authCode }) =>
      done?.(error, authCode),
    );
  },

  /** TV only: checks whether the code has been confirmed. */
  async checkForAuth(
    authCode: string | undefined,
    callback: (reply: Reply<{ user: User; authToken: string }>) => void,
  ) {
    if (!authCode) return callback({ error: new Error('There is no code.') });
    request.post(address('/api/tv/authenticate'), { authCode, deviceId: await deviceInfo.uniqueId() }, callback);
  },
};
