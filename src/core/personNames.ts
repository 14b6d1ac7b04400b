/** The first word of a full name. */
export const getFirstName = (name: string) => name.trim().split(/\s/, 1)[0] ?? '';

/** What follows the first word; empty when there is nothing more. */
export const getLastName = (name: string) => name.trim().slice(getFirstName(name).length).trim();

/** First and last name, as far as they are known. */
export const getFullName = ({ firstName = '', lastName = '' }: { firstName?: string; lastName?: string }) =>
  `${firstName} ${lastName}`.trim();
