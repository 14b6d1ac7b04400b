import { inSentence } from './personNames';

interface Named {
  title?: string | null;
  name?: string | null;
  firstName?: string | null;
  lastName?: string | null;
  handle?: string | null;
}

/**
 * Returns a record's name for use in a sentence, or `other` if it has none. Users may have only a last name or, if they
 * signed up with Apple, only a username.
 */
export const nameOf = (record?: Named | null, other = 'this title') =>
  inSentence(record?.title || record?.name || record?.firstName || record?.lastName || record?.handle || other);
