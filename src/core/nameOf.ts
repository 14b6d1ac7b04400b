interface Named {
  title?: string | null;
  name?: string | null;
  firstName?: string | null;
}

/** What something is called within a sentence, also when its record brings no name. */
export const nameOf = (record?: Named | null, other = 'this title') =>
  record?.title || record?.name || record?.firstName || other;
