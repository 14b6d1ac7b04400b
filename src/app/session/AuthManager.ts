import { session } from '@/core/session';
import { ending } from './ending';
import { ownership } from './ownership';
import { sessionState } from './sessionState';
import { signingIn } from './signingIn';
import { storedSession } from './storedSession';

// The getters stand in the record that the others are added to: a spread would read them once and keep the values.
const fields = {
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
  ...ending,
});

// Requests that are made before the stored user is back already carry the token.
void storedSession.read();
