import type { Done, User } from '@/core/types';
import { deviceInfo } from '@/platform/deviceInfo';
import { field } from './callbacks';
import { request, type Reply, type ReplyCallback } from './CoreService';
import { route } from './route';

/** Signs in a TV by confirming its code on the phone. */
export const TVAuthService = {
  activateTV(code: string, callback: ReplyCallback<{ deviceName: string }>) {
    request.get(route('activateTvPath', { code }, { type: 'App' }), callback);
  },

  /** TV only: requests a code to display. */
  async generateAuthCode(done?: Done<string>) {
    const [deviceId, deviceName] = await Promise.all([deviceInfo.uniqueId(), deviceInfo.deviceName()]);
    const body = { deviceType: deviceInfo.deviceType(), deviceId, deviceName };
    request.post(route('tvAuthCodePath'), body, field('authCode', done));
  },

  /** TV only: checks whether the code has been confirmed. */
  async checkForAuth(
    authCode: string | undefined,
    callback: (reply: Reply<{ user: User; authToken: string }>) => void,
  ) {
    if (!authCode) return callback({ error: new Error('There is no code.') });
    request.post(route('tvAuthenticatePath'), { authCode, deviceId: await deviceInfo.uniqueId() }, callback);
  },
};
