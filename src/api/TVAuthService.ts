import { CoreService, type Answer } from './CoreService';
import { address } from './route';

/** Signs televisions in with the phone. */
class TVAuth extends CoreService {
  /** Lets the television that shows this code into the user's account. */
  activateTV(code: string, answer: Answer) {
    this.get(address('/api/tv/activate/:code', { code }, { type: 'App' }), answer);
  }
}

export const TVAuthService = new TVAuth();
