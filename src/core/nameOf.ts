interface Named {
  title?: string | null;
  name?: string | null;
  firstName?: string | null;
  lastName?: string | null;
}

/** Returns a record's name for use in a sentence, or `other`. Some users only have a last name. */
export const nameOf = (record?: Named | null, other = 'this title') =>
  record?.title || record?.name || record?.firstName || record?.lastName || other;
