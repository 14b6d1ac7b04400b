import { setPeopleProperties, track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { toInternational } from '@/core/phoneNumber';
import { marketing } from '@/platform/analytics';
import { checks } from '@/session/checks';
import { session } from '@/session/session';

const FIRST_YEAR = 1900;

/** Returns the options for the year of birth, latest first. */
export function birthYears() {
  const now = new Date().getFullYear();
  return Array.from({ length: now - FIRST_YEAR + 1 }, (_, ago) => ({ value: now - ago, label: String(now - ago) }));
}

export const GENDERS: readonly { value: string; label: string }[] = Constants.GENDER_DATA;

/** Returns the age that a person born in the given year reaches by the end of this year. */
export const ageOf = (birthYear: number) => new Date().getFullYear() - birthYear;
export const isTooYoung = (birthYear: number) => ageOf(birthYear) < Constants.MIN_AGE_FOR_KORVANTA;

/**
 * Returns a number in international format. If it has no country code, assumes the country of the user's own number.
 */
export const withCountry = (text: string) => toInternational(text, session.user.phoneNumber);

/** Accepts any grouping, because phones autofill numbers such as "(503) 555-0142" and "+33 6 12 34 56 78". */
export const isPhoneNumber = (text: string) => !/[a-z]/i.test(text) && checks.isValidPhoneNumber(withCountry(text));

/** Returns a hint if the number can't be used without its country code, otherwise null. */
export const countryHint = (text: string) =>
  withCountry(text).startsWith('+0') ? 'Start with the country code, such as +44 instead of 0.' : null;

/** Returns the fields to store in the user's record. Empty if the number is invalid. */
export const phoneFields = (text: string, smsOptIn: boolean) =>
  isPhoneNumber(text) ? { phoneNumber: withCountry(text), smsOptIn } : {};

/** Reports the phone number to analytics if it is valid, and the user's consent to text messages if they gave it. */
export function reportPhoneNumber(text: string, smsOptIn: boolean, location: string) {
  const { phoneNumber } = phoneFields(text, smsOptIn);
  setPeopleProperties({
    'Optional Cell Phone Variant': 'Optional With Demographics',
    ...(phoneNumber && { $phone: phoneNumber }),
  });
  if (phoneNumber && smsOptIn) track('SMS opt-in', { Location: location, phoneNumber: text, userId: session.userId });
}

/** Removes the phone number from the services that could send advertising to it. */
export function forgetPhoneNumber() {
  setPeopleProperties({ $phone: null });
  marketing.setProfile('phoneNumber', null);
}
