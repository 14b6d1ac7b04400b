import { request, type Answer } from './CoreService';
import { address } from './route';

/** Signs televisions in with the phone. */
export const TVAuthService = {
  /** Lets the television that shows this code into the user's account. */
  activateTV(code: string, answer: Answer) {
    request.get(address('/api/tv/activate/:code', { code }, { type: 'App' }), answer);
  },
};
