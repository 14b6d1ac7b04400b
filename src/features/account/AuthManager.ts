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

// The getters stand in the record that the others are added to: a spread would read them once and keep the values.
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

/** The session: who is signed in, how they come and go. Lower layers read `session` instead. */
export const AuthManager = Object.assign(fields, {
  ...sessionState,
  ...ownership,
  ...signingIn,
  createUser,
  ...linking,
  ...friends,
  ...ending,
});

// Requests that are made before the stored user is back already carry the token.
void storedSession.read();
