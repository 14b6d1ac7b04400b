interface Named {
  firstName?: string | null;
  lastName?: string | null;
  handle?: string | null;
}

/** Returns the full name, or the username of people without a name, such as those who signed up with Apple. */
export const getFullName = ({ firstName, lastName, handle }: Named) =>
  `${firstName ?? ''} ${lastName ?? ''}`.trim() || handle || '';

const tidy = (typed: string) => typed.trim().replace(/\s+/g, ' ');
const firstWord = (name: string) => name.split(' ', 1)[0] || name;
const otherWords = (name: string) => name.split(' ').slice(1).join(' ');

/** Splits a full name at its first space, without trimming. */
export const nameParts = { getFirstName: firstWord, getLastName: otherWords };

export const getFirstName = (typed: string) => firstWord(tidy(typed));

export const getLastName = (typed: string) => otherWords(tidy(typed));

/** Returns the first character of a name. `charAt` would return half of an emoji. */
export const initialOf = (name?: string | null) => Array.from(name ?? '')[0] ?? '';

/** Returns a short name to address or mention a person. Any of the names may be missing. */
export const getShortName = ({ firstName, lastName, handle }: Named, other = 'This person') =>
  firstName || lastName || handle || other;
