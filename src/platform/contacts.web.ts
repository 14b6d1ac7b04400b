import type { Contact, Contacts } from './contacts';
import { probe } from './probe';

/** Browsers show an app no address book; `permissions` says "unavailable". */
export const contacts: Contacts = {
  all: async () => (probe.answers.contacts as Contact[] | undefined) ?? [],
};
