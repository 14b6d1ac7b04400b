import { Constants } from '@/core/Constants';
import { getFirstName, getLastName } from '@/core/personNames';
import type { User } from '@/core/types';
import { phoneFields } from '@/features/people/components/personFacts';
import type { ProfileText } from '@/records/ownSettings';

export interface ProfileForm {
  /** The full name, as typed. */
  name: string;
  bio: string;
  birthYear: number | null;
  gender: string | null;
  phone: string;
  smsOptIn: boolean;
}

const PROFILE_TEXT_FIELDS: string[] = ['firstName', 'lastName', 'description'] satisfies (keyof ProfileText)[];
const { BIO_MAX } = Constants.STRING_LENGTHS;

/**
 * Returns an error message if the name or bio is invalid, otherwise null. Most rules for names apply only if the user
 * has edited the name, because names from Google or Apple may break them.
 */
export function problemWith({ name, bio }: Pick<ProfileForm, 'name' | 'bio'>, isRenamed: boolean) {
  const { length } = name.trim();
  if (bio.length > BIO_MAX) {
    return `Bio entered does not meet the requirements. Bio must not exceed ${BIO_MAX} characters.`;
  }
  if (!length) return 'Make sure to enter your name';
  if (!isRenamed) return null;
  if (length < 2) return 'Name entered does not meet the requirements. Names must have at least 2 characters.';
  return /korvanta/i.test(name) ? 'Name cannot contain the word Korvanta.' : null;
}

export const profileTextIn = (fields: object) =>
  Object.fromEntries(
    Object.entries(fields).filter(([name]) => PROFILE_TEXT_FIELDS.includes(name)),
  ) as Partial<ProfileText>;

/**
 * Returns the fields in which the form differs from the user's record. Missing and empty fields count as equal. The
 * name is included only if the user has edited it.
 */
export function changesTo(user: User, form: ProfileForm, isRenamed: boolean) {
  const wanted = {
    description: form.bio,
    ...(isRenamed && { firstName: getFirstName(form.name), lastName: getLastName(form.name) }),
    birthYear: form.birthYear,
    gender: form.gender,
    ...(form.phone !== (user.phoneNumber ?? '') &&
      (form.phone.trim() ? phoneFields(form.phone, form.smsOptIn) : { phoneNumber: null })),
  };
  const isChange = ([name, value]: [string, unknown]) => (user[name as keyof User] ?? '') !== (value ?? '');
  return Object.fromEntries(Object.entries(wanted).filter(isChange)) as Partial<typeof wanted>;
}
