import { useEffect, useRef, useState } from 'react';
import { UserService } from '@/api/UserService';
import type { User } from '@/core/types';
import { contacts, type Contact } from '@/platform/contacts';
import { session } from '@/session/session';

/** The device's address book, with those of its people who are here already. */
export interface AddressBook {
  contactsOnKorvanta: User[];
  /** The others. */
  contacts: Contact[];
}

/** What the service needs to find people. Nothing else leaves the device. */
const uploaded = ({ firstName, lastName, phones, emails }: Contact) => ({
  givenName: firstName,
  familyName: lastName,
  phoneNumbers: phones.map((number) => ({ number })),
  emailAddresses: emails.map((email) => ({ email })),
});

const digitsOf = (number = '') => number.replace(/\D/g, '').slice(-10);

/** Whether it is the user's own card, which most phones hold. */
export function isOwnCard({ emails, phones }: Contact) {
  const { email, phoneNumber } = session.user;
  const own = digitsOf(phoneNumber);
  return (
    emails.some((one) => one.toLowerCase() === email?.toLowerCase()) ||
    (!!own && phones.some((one) => digitsOf(one) === own))
  );
}

/** Whom the service knows of these people. Nobody when it can't be asked: they can all be invited still. */
const findUsers = (all: Contact[]) =>
  new Promise<User[]>((resolve) =>
    UserService.uploadContacts(all.map(uploaded), (success) => {
      if (!success) return resolve([]);
      UserService.getFriendsFromContacts((_error, users) => resolve(users ?? []));
    }),
  );

/** Reads the address book and finds out who of it is here. Fails when it can't be read. */
async function readAddressBook(): Promise<AddressBook> {
  const all = (await contacts.all()).filter((contact) => !isOwnCard(contact));
  const users = all.length ? await findUsers(all) : [];
  const known = new Set(users.flatMap(({ email }) => email?.toLowerCase() ?? []));
  return {
    contactsOnKorvanta: users.filter(({ _id }) => _id !== session.userId),
    contacts: all.filter(({ emails }) => !emails.some((email) => known.has(email.toLowerCase()))),
  };
}

const EMPTY: AddressBook = { contactsOnKorvanta: [], contacts: [] };

/** The address book for a page. `read` once the user has allowed it. */
export function useAddressBook(onFailure: () => void) {
  const [{ book, contactsLoaded }, setState] = useState({ book: EMPTY, contactsLoaded: false });
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);

  const read = async () => {
    const isSameSession = session.createCheck();
    const found = await readAddressBook().catch(() => null);
    if (!isOpen.current || !isSameSession()) return;
    setState({ book: found ?? EMPTY, contactsLoaded: true });
    if (!found) onFailure();
  };
  return { ...book, contactsLoaded, read };
}
