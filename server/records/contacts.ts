import type { User } from '@/core/types';
import type { UserRecord } from '../data/types';
import type { World } from '../data/World';
import { list, record, text, texts } from '../http/read';
import { card } from './users';
import { isBlocked, type VisibleWorld } from './visible';

const MAX_CONTACTS = 20_000;
const digits = (phone: unknown) => text(phone).replace(/\D/g, '');
const isSameEmail = (one: string, other: string) => one.trim().toLowerCase() === other.trim().toLowerCase();
/** Number of digits of a phone number without its country code. */
const NATIONAL_DIGITS = 10;

function samePhone(one: string, other: string) {
  const ends = [one, other].map((number) => number.slice(-NATIONAL_DIGITS));
  return one === other || (ends[0] === ends[1] && ends[0]!.length === NATIONAL_DIGITS);
}

const others = (world: VisibleWorld, user: UserRecord) =>
  world.users.where((one) => one !== user && !one.hidden && !isBlocked(one, user));

export const findByEmail = (world: VisibleWorld, user: UserRecord, email = '') =>
  others(world, user)
    .filter((one) => one.email && isSameEmail(one.email, email))
    .map(({ _id }) => card(world, _id));

export function findByPhone(world: VisibleWorld, user: UserRecord, phone = '') {
  const wanted = digits(phone);
  return others(world, user)
    .filter((one) => wanted && samePhone(digits(one.phoneNumber), wanted))
    .map(({ _id }) => card(world, _id));
}

export function findByPhones(world: VisibleWorld, user: UserRecord, phones: string[]) {
  const nationalNumber = (phone: unknown) => digits(phone).slice(-NATIONAL_DIGITS);
  const wanted = new Set(phones.map(nationalNumber).filter((number) => number.length === NATIONAL_DIGITS));
  return others(world, user).flatMap(({ _id, phoneNumber }) => (wanted.has(nationalNumber(phoneNumber)) ? _id : []));
}

function addressesIn(contacts: unknown) {
  const read = list(contacts, MAX_CONTACTS).map(record);
  return {
    emails: read.flatMap(({ emailAddresses }) => list(emailAddresses).map((one) => text(record(one).email))),
    phones: read.flatMap(({ phoneNumbers }) => list(phoneNumbers).map((one) => text(record(one).number))),
  };
}

export function hasInvited(world: World, inviter: UserRecord, { email, phoneNumber }: UserRecord) {
  const phone = digits(phoneNumber);
  return world.notes
    .where(({ kind, from }) => kind === 'invitation' && from === inviter._id)
    .some(({ content }) => {
      const { emails, inviteEmails, phoneNumbers, contacts } = record(content);
      const book = addressesIn(contacts);
      return (
        (!!email &&
          [...texts(emails), ...texts(inviteEmails), ...book.emails].some((one) => isSameEmail(one, email))) ||
        (!!phone && [...texts(phoneNumbers), ...book.phones].some((one) => samePhone(digits(one), phone)))
      );
    });
}

/** Finds users in an address book and stores their ids, but not the address book itself. */
export function matchContacts(world: VisibleWorld, user: UserRecord, contacts: unknown) {
  const book = addressesIn(contacts);
  const emails = new Set(book.emails.map((one) => one.toLowerCase()));
  const byEmail = others(world, user).filter((one) => one.email && emails.has(one.email.toLowerCase()));
  user.contactsByEmail = byEmail.map(({ _id }) => _id);
  user.contactsByPhone = findByPhones(world, user, book.phones);
  user.contacts = [...new Set([...user.contactsByEmail, ...user.contactsByPhone])];
}

/**
 * Call before a user's email address or phone number changes. Otherwise `contactsOf` would reveal the new one to people
 * who only have the old one.
 */
export function leaveAddressBooks(world: World, { _id }: UserRecord, field: 'contactsByEmail' | 'contactsByPhone') {
  for (const other of world.users.values())
    if (other[field]?.includes(_id)) other[field] = other[field].filter((id) => id !== _id);
}

/**
 * Returns the people from the user's address book who have an account. Their email address and phone number are included
 * only if the address book has them.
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
