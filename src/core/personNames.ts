interface Named {
  firstName?: string | null;
  lastName?: string | null;
  handle?: string | null;
}

/** Returns the full name, or the username if the person has no name. */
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

const RIGHT_TO_LEFT = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefc]/;

/**
 * Wraps an Arabic or Hebrew name or title in invisible characters. Without them, a sentence that begins with it would
 * be displayed from right to left, with the name at the end.
 */
export const inSentence = (name: string) => (RIGHT_TO_LEFT.test(name) ? `\u200e\u2068${name}\u2069` : name);

/** Returns a short name to address or mention a person in a sentence. Any of the names may be missing. */
export const getShortName = ({ firstName, lastName, handle }: Named, other = 'This person') =>
  inSentence(firstName || lastName || handle || other);
