import { useEffect, useRef, useState } from 'react';
import { UserService } from '@/api/UserService';
import { toInternational } from '@/core/phoneNumber';
import type { User } from '@/core/types';
import { contacts, type Contact } from '@/platform/contacts';
import { session } from '@/session/session';
import { withCountry } from './components/personFacts';

export interface AddressBook {
  contactsOnKorvanta: User[];
  /** Contacts without an account. */
  contacts: Contact[];
}

/** Returns the fields that the server needs to find users. Nothing else is uploaded. */
const uploadedFields = ({ firstName, lastName, phones, emails }: Contact) => ({
  givenName: firstName,
  familyName: lastName,
  phoneNumbers: phones.map((number) => ({ number })),
  emailAddresses: emails.map((email) => ({ email })),
});

/** Returns whether a contact is the user. Most phones store a contact for their owner. */
export function isOwnCard({ emails, phones }: Pick<Contact, 'emails' | 'phones'>) {
  const { email, phoneNumber } = session.user;
  return (
    emails.some((one) => one.toLowerCase() === email?.toLowerCase()) ||
    (!!phoneNumber && phones.some((one) => withCountry(one) === toInternational(phoneNumber)))
  );
}

/**
 * Uploads the contacts and returns those with an account. Returns an empty array on failure, so that all contacts can
 * still be invited.
 */
export const findUsers = (all: Contact[]) =>
  new Promise<User[]>((resolve) =>
    UserService.uploadContacts(all.map(uploadedFields), (success) => {
      if (!success) return resolve([]);
      UserService.getFriendsFromContacts((_error, users) => resolve(users ?? []));
    }),
  );

/** Returns the contacts that aren't among these users. Pass users from `findUsers`. */
export function withoutUsers(all: Contact[], users: User[]) {
  const emails = new Set(users.flatMap(({ email }) => email?.toLowerCase() ?? []));
  const phones = new Set(users.flatMap(({ phoneNumber }) => (phoneNumber ? toInternational(phoneNumber) : [])));
  const isUser = (contact: Contact) =>
    contact.emails.some((one) => emails.has(one.toLowerCase())) ||
    contact.phones.some((one) => phones.has(withCountry(one)));
  return all.filter((contact) => !isUser(contact));
}

/** Reads the address book and looks up who has an account. Rejects if the address book can't be read. */
async function readAddressBook(): Promise<AddressBook> {
  const all = (await contacts.all()).filter((contact) => !isOwnCard(contact));
  const users = all.length ? await findUsers(all) : [];
  return {
    contactsOnKorvanta: users.filter(({ _id }) => _id !== session.userId),
    contacts: withoutUsers(all, users),
  };
}

const EMPTY: AddressBook = { contactsOnKorvanta: [], contacts: [] };

/** Provides the address book to a screen. Call `read` once the user has granted access, and again to retry. */
export function useAddressBook(onFailure?: () => void) {
  const [{ book, ...state }, setState] = useState({ book: EMPTY, contactsLoaded: false, isUnreadable: false });
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);

  const read = async () => {
    const isSameSession = session.createCheck();
    const found = await readAddressBook().catch(() => null);
    if (!isOpen.current || !isSameSession()) return;
    setState({ book: found ?? EMPTY, contactsLoaded: true, isUnreadable: !found });
    if (!found) onFailure?.();
  };
  return { ...book, ...state, read };
}
