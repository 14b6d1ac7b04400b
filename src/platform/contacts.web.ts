import type { Contact, Contacts } from './contacts';
import { probe } from './probe';

/** Browsers have no address book, so `permissions` returns "unavailable". */
export const contacts: Contacts = {
  all: async () => (probe.answers.contacts as Contact[] | undefined) ?? [],
};
