import { toInternational } from '@/core/phoneNumber';
import type { User } from '@/core/types';
import type { UserRecord } from '../data/types';
import type { World } from '../data/World';
import { list, record, text, texts } from '../http/read';
import { card } from './users';
import { isBlocked, type VisibleWorld } from './visible';

const MAX_CONTACTS = 20_000;
const isSameEmail = (one: string, other: string) => one.trim().toLowerCase() === other.trim().toLowerCase();

const others = (world: VisibleWorld, user: UserRecord) =>
  world.users.where((one) => one !== user && !one.hidden && !isBlocked(one, user));

export const findByEmail = (world: VisibleWorld, user: UserRecord, email = '') =>
  findByEmails(world, user, [email]).map((id) => card(world, id));

export const findByPhone = (world: VisibleWorld, user: UserRecord, phone = '') =>
  findByPhones(world, user, [phone]).map((id) => card(world, id));

export function findByEmails(world: VisibleWorld, user: UserRecord, emails: string[]) {
  const wanted = new Set(emails.map((email) => email.trim().toLowerCase()));
  return others(world, user).flatMap(({ _id, email }) => (email && wanted.has(email.trim().toLowerCase()) ? _id : []));
}

export function findByPhones(world: VisibleWorld, user: UserRecord, phones: string[]) {
  const wanted = new Set(phones.map((phone) => toInternational(phone, user.phoneNumber)));
  return others(world, user).flatMap(({ _id, phoneNumber }) =>
    phoneNumber && wanted.has(toInternational(phoneNumber)) ? _id : [],
  );
}

/** Returns the contacts that belong to none of these users. */
export function notAmong<Contact extends { phones: string[]; emails: string[] }>(
  world: VisibleWorld,
  user: UserRecord,
  userIds: string[],
  contacts: Contact[],
) {
  const known = new Set<string | undefined>();
  for (const id of userIds) {
    const { email, phoneNumber } = world.users.get(id) ?? {};
    known.add(email?.trim().toLowerCase()).add(phoneNumber && toInternational(phoneNumber));
  }
  return contacts.filter(
    ({ phones, emails }) =>
      !phones.some((phone) => known.has(toInternational(phone, user.phoneNumber))) &&
      !emails.some((email) => known.has(email.trim().toLowerCase())),
  );
}

function addressesIn(contacts: unknown) {
  const read = list(contacts, MAX_CONTACTS).map(record);
  return {
    emails: read.flatMap(({ emailAddresses }) => list(emailAddresses).map((one) => text(record(one).email))),
    phones: read.flatMap(({ phoneNumbers }) => list(phoneNumbers).map((one) => text(record(one).number))),
  };
}

export function hasInvited(world: World, inviter: UserRecord, { email, phoneNumber }: UserRecord) {
  const isOwnPhone = (phone: string) =>
    !!phoneNumber && toInternational(phone, inviter.phoneNumber) === toInternational(phoneNumber);
  return world.notes
    .where(({ kind, from }) => kind === 'invitation' && from === inviter._id)
    .some(({ content }) => {
      const { emails, inviteEmails, phoneNumbers, contacts } = record(content);
      const book = addressesIn(contacts);
      return (
        (!!email &&
          [...texts(emails), ...texts(inviteEmails), ...book.emails].some((one) => isSameEmail(one, email))) ||
        [...texts(phoneNumbers), ...book.phones].some(isOwnPhone)
      );
    });
}

/** Finds users in an address book and stores their ids, but not the address book itself. */
export function matchContacts(world: VisibleWorld, user: UserRecord, contacts: unknown) {
  const book = addressesIn(contacts);
  user.contactsByEmail = findByEmails(world, user, book.emails);
  user.contactsByPhone = findByPhones(world, user, book.phones);
  user.contacts = [...new Set([...user.contactsByEmail, ...user.contactsByPhone])];
}

/**
 * Call before a user's email address or phone number changes. Forgets who has the old one in their address book.
 * Otherwise, `contactsOf` would show these people the new one.
 */
export function leaveAddressBooks(world: World, { _id }: UserRecord, field: 'contactsByEmail' | 'contactsByPhone') {
  for (const other of world.users.values())
    if (other[field]?.includes(_id)) other[field] = other[field].filter((id) => id !== _id);
}

/**
 * Returns the people from the user's address book who have an account. Their email address and phone number are
 * included only if the address book has them.
 */
export const contactsOf = (world: VisibleWorld, user: UserRecord) =>
  (user.contacts ?? []).flatMap((id): User | [] => {
    const one = world.users.get(id);
    if (!one || isBlocked(one, user)) return [];
    return {
      ...card(world, id),
      email: user.contactsByEmail?.includes(id) ? one.email : undefined,
      phoneNumber: user.contactsByPhone?.includes(id) ? one.phoneNumber : undefined,
    };
  });
