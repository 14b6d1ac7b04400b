import type { Done, User } from '@/core/types';
import { deviceInfo } from '@/platform/deviceInfo';
import { request, type Answer } from './CoreService';
import { address } from './route';

interface Activation {
  /** What the television is called. */
  deviceName: string;
}

/** Signs televisions in with the phone. */
export const TVAuthService = {
  /** Lets the television that shows this code into the user's account. */
  activateTV(code: string, answer: Answer<Activation>) {
    request.get(address('/api/tv/activate/:code', { code }, { type: 'App' }), answer);
  },

  /** On a television: asks for a code to show. */
  async generateAuthCode(done?: Done<string>) {
    const [deviceId, deviceName] = await Promise.all([deviceInfo.uniqueId(), deviceInfo.deviceName()]);
    const body = { deviceType: deviceInfo.deviceType(), deviceId, deviceName };
    request.post<{ authCode: string }>(address('/api/tv/generate/authcode'), body, ({ error, authCode }) =>
      done?.(error, authCode),
    );
  },

  /** On a television: looks whether somebody has let it in. */
  async checkForAuth(authCode: string | undefined, answer: Answer<{ user: User; authToken: string }>) {
    if (!authCode) return answer({ error: new Error('There is no code.') });
    request.post(address('/api/tv/authenticate'), { authCode, deviceId: await deviceInfo.uniqueId() }, answer);
  },
};
