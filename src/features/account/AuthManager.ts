import { friends } from '@/session/friends';
import { ownership } from '@/session/ownership';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { storedSession } from '@/session/storedSession';
import { createUser } from './session/createUser';
import { ending } from './session/ending';
import { linking } from './session/linking';
import { signingIn } from './session/signingIn';
import { sessionState } from './sessionState';

// Don't spread `fields` into the object below, because that would replace the getters with their current values.
const fields = {
  get pixelAdsOn() {
    return processState.pixelAdsOn;
  },
  get currentUser() {
    return session.user;
  },
  get authToken() {
    return session.token;
  },
  get currentAppConfig() {
    return session.appConfig;
  },
};

/** Starts and ends sessions, and gives access to the signed-in user. Lower layers import `session` instead. */
export const AuthManager = Object.assign(fields, {
  ...sessionState,
  ...ownership,
  ...signingIn,
  createUser,
  ...linking,
  ...friends,
  ...ending,
});

// Load the token now, because some requests are sent before the stored user is restored.
void storedSession.read();
