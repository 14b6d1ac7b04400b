import { setPeopleProperties, track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { checks } from '@/session/checks';
import { session } from '@/session/session';

const FIRST_YEAR = 1900;

/** Every year in which a user can be born, the latest first. */
export function birthYears() {
  const now = new Date().getFullYear();
  return Array.from({ length: now - FIRST_YEAR + 1 }, (_, ago) => ({ value: now - ago, label: String(now - ago) }));
}

export const GENDERS: readonly { value: string; label: string }[] = Constants.GENDER_DATA;

/** The age that somebody born in this year reaches by its end. */
export const ageOf = (birthYear: number) => new Date().getFullYear() - birthYear;
export const isTooYoung = (birthYear: number) => ageOf(birthYear) < Constants.MIN_AGE_FOR_KORVANTA;

/** With its country code: ten digits alone are a number of North America. */
function normalisePhoneNumber(text: string) {
  const digits = text.replace(/\D/g, '');
  return !text.trim().startsWith('+') && digits.length === 10 ? `+1${digits}` : `+${digits}`;
}

/** What goes into the user's record: nothing, unless the number can be right. */
export const phoneFields = (text: string, smsOptIn: boolean) =>
  checks.isValidPhoneNumber(text) ? { phoneNumber: normalisePhoneNumber(text), smsOptIn } : {};

/** Tells of a phone number that is about to be saved, or of a field that was left without one. */
export function reportPhoneNumber(text: string, smsOptIn: boolean, location: string) {
  const { phoneNumber } = phoneFields(text, smsOptIn);
  setPeopleProperties({
    'Optional Cell Phone Variant': 'Optional With Demographics',
    ...(phoneNumber && { $phone: phoneNumber }),
  });
  if (phoneNumber && smsOptIn) track('SMS opt-in', { Location: location, phoneNumber: text, userId: session.userId });
}
