import { track } from '@/core/analytics';
import type { User } from '@/core/types';
import { marketing, screens } from '@/platform/analytics';
import { event, members } from '../event';
import { marketingProfile } from '../marketingProfile';
import { telemetry } from '../telemetry';
import { userIdentity } from '../userIdentity';

interface Entry {
  user: User;
  /** How the user came in: one of `Constants.REGISTRATION_MECHANISM`. */
  mechanism: string;
}

/** The marketing service wants to hear of a new user when it knows them. */
const KNOWN_MS = 5000;

function identify(user: User) {
  userIdentity.setMixpanelUserIdentity(user);
  marketingProfile.setBrazeUser(user);
}

/** New accounts, log-ins and the end of an account. */
export const accountEvents = members({
  registered({ user, mechanism }: Entry) {
    screens.event('sign_up', { mechanism });
    telemetry.setMixpanelAlias(user);
    identify(user);
    track('Registered', { Mechanism: mechanism, Interface: 'app' });
    setTimeout(() => marketing.event('Registered', { Mechanism: mechanism }), KNOWN_MS);
  },
  loggedIn({ user, mechanism }: Entry) {
    identify(user);
    track('Logged In', { Mechanism: mechanism, Interface: 'app' });
  },
  /** A TV was connected right after the account was made. */
  onboardedFromTV: event('Onboarded Through TV'),
  accountDeleted: event('Account Deleted'),
});
