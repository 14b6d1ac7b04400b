import { track } from '@/core/analytics';
import type { User } from '@/core/types';
import { marketing, product, screens } from '@/platform/analytics';
import { neverThrowing } from '../neverThrowing';

interface Entry {
  user: User;
  /** How the user came in: one of `Constants.REGISTRATION_MECHANISM`. */
  mechanism: string;
}

/** The marketing service wants to hear of a new user when it knows them. */
const KNOWN_MS = 5000;

function identify({ _id, email }: User) {
  product.identify(_id);
  marketing.setUser(_id);
  if (email) marketing.setEmail(email);
}

/** Reports new accounts and log-ins. */
export const accounts = neverThrowing({
  registered({ user, mechanism }: Entry) {
    screens.event('sign_up', { mechanism });
    product.alias(user._id);
    identify(user);
    track('Registered', { Mechanism: mechanism, Interface: 'app' });
    setTimeout(() => marketing.event('Registered', { Mechanism: mechanism }), KNOWN_MS);
  },

  loggedIn({ user, mechanism }: Entry) {
    identify(user);
    track('Logged In', { Mechanism: mechanism, Interface: 'app' });
  },
});
