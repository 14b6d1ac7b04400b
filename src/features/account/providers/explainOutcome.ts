import { Constants } from '@/core/Constants';
import { codeOf, messageOf } from '@/core/messageOf';
import { dialogs } from '@/platform/dialogs';
import { BlockedWindowError, type Provider } from '@/platform/identity';
import type { Outcome } from './connectAccount';

const PROBLEM = 'Problem creating user. Try again later.';
const BLOCKED = 'Your browser has blocked the sign-in window. Please allow pop-ups for this page and try again.';
const DELETED = 1029;

/** Alert titles, by provider and server error code, for accounts that were created with another sign-in method. */
const REGISTERED: Record<Provider, Record<number, string>> = {
  facebook: {
    1011: "You've registered with email.",
    1032: "You've registered with Google",
    1033: "You've registered with Apple",
  },
  google: {
    1010: "You've registered with Facebook",
    1011: "You've registered with email.",
    1033: "You've registered with Apple",
  },
  apple: {
    1010: "You've already registered with Facebook",
    1011: "You've registered with email.",
    1032: "You've already registered with Google",
  },
};

const say = (title: string, message: string) => dialogs.alert(title, message, [{ text: 'OK' }], { cancelable: false });

export function explainOutcome(provider: Provider, outcome: Outcome) {
  if (outcome.end === 'nobody') {
    const details = provider === 'facebook' ? `: ${JSON.stringify({ message: outcome.error.message })}` : '.';
    return say('Error fetching data.', `Try again later or report issue${details}`);
  }
  if (outcome.end === 'failed') {
    if (outcome.error instanceof BlockedWindowError) return say('', BLOCKED);
    if (provider === 'apple') return;
    // Show only the provider's messages. The browser's own, such as "Failed to fetch", don't help users.
    const { name, message } = (outcome.error ?? {}) as Partial<Error>;
    const reason = (name === 'Error' && message) || 'The sign-in was interrupted.';
    return say('', `Login failed with error: ${reason}`);
  }
  if (outcome.end !== 'refused') return;
  const { error, linking } = outcome;
  const code = codeOf(error) ?? 0;
  if (linking) return say('', messageOf(error, 'Problem updating user. Try again later.'));
  if (code === DELETED) {
    return say('Your account has been deleted.', `Please contact ${Constants.SUPPORT_EMAIL} for further details.`);
  }
  const title = REGISTERED[provider][code];
  say(title ?? '', title ? messageOf(error, PROBLEM) : PROBLEM);
}
