interface Named {
  title?: string | null;
  name?: string | null;
  firstName?: string | null;
  lastName?: string | null;
}

/** What something is called within a sentence, also when its record brings no name. People may have a last name only. */
export const nameOf = (record?: Named | null, other = 'this title') =>
  record?.title || record?.name || record?.firstName || record?.lastName || other;
