import type { Contact, Contacts } from './contacts';
import { probe } from './probe';

/** Browsers have no address book. Only tests provide contacts. */
export const contacts: Contacts = {
  all: async () => (probe.answers.contacts as Contact[] | undefined) ?? [],
  isPartial: async () => false,
  chooseMore: async () => {},
};
