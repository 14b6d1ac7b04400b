interface Named {
  firstName?: string | null;
  lastName?: string | null;
}

/** First and last name, as far as they are known. */
export const getFullName = ({ firstName, lastName }: Named) => `${firstName ?? ''} ${lastName ?? ''}`.trim();

const tidy = (typed: string) => typed.trim().replace(/\s+/g, ' ');
const firstWord = (name: string) => name.split(' ', 1)[0] || name;
const otherWords = (name: string) => name.split(' ').slice(1).join(' ');

/** A full name in its two parts, exactly as it is written. */
export const nameParts = { getFirstName: firstWord, getLastName: otherWords };

/** The first word of a name that somebody types, whatever blanks are round it. */
export const getFirstName = (typed: string) => firstWord(tidy(typed));

/** What follows the first word; empty when there is nothing more. */
export const getLastName = (typed: string) => otherWords(tidy(typed));

/** Returns the first letter of a name. Names may begin with an emoji, which is two UTF-16 units long. */
export const initialOf = (name?: string | null) => Array.from(name ?? '')[0] ?? '';

/** What somebody is called for short. People have any of their names, or none. */
export const getShortName = (
  { firstName, lastName, handle }: Named & { handle?: string | null },
  other = 'This person',
) => firstName || lastName || handle || other;
