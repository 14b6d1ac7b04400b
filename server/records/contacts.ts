import type { User } from '@/core/types';
import type { UserRecord } from '../data/types';
import type { World } from '../data/World';
import { list, record, text, texts } from '../http/read';
import { card } from './users';
import { isBlocked, type VisibleWorld } from './visible';

const MAX_CONTACTS = 20_000;
const digits = (phone: unknown) => text(phone).replace(/\D/g, '');
const isSameEmail = (one: string, other: string) => one.trim().toLowerCase() === other.trim().toLowerCase();
/** So many digits name a telephone within its country. */
const NATIONAL = 10;

/** Whether two numbers are one: people leave their country's digits out. */
function samePhone(one: string, other: string) {
  const ends = [one, other].map((number) => number.slice(-NATIONAL));
  return one === other || (ends[0] === ends[1] && ends[0]!.length === NATIONAL);
}

const others = (world: VisibleWorld, user: UserRecord) =>
  world.users.where((one) => one !== user && !one.hidden && !isBlocked(one, user));

/** People by their e-mail address, in whatever letters it is typed. */
export const findByEmail = (world: VisibleWorld, user: UserRecord, email = '') =>
  others(world, user)
    .filter((one) => one.email && isSameEmail(one.email, email))
    .map(({ _id }) => card(world, _id));

/** People by their telephone number, in whatever form it is written. */
export function findByPhone(world: VisibleWorld, user: UserRecord, phone = '') {
  const wanted = digits(phone);
  return others(world, user)
    .filter((one) => wanted && samePhone(digits(one.phoneNumber), wanted))
    .map(({ _id }) => card(world, _id));
}

/** The addresses and numbers of an address book's people. */
function addressesIn(contacts: unknown) {
  const read = list(contacts, MAX_CONTACTS).map(record);
  return {
    emails: read.flatMap(({ emailAddresses }) => list(emailAddresses).map((one) => text(record(one).email))),
    phones: read.flatMap(({ phoneNumbers }) => list(phoneNumbers).map((one) => text(record(one).number))),
  };
}

/** Whether somebody has sent an invitation to the user's email address or telephone number. */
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

/** Remembers whom an address book names, never the address book itself. */
export function matchContacts(world: VisibleWorld, user: UserRecord, contacts: unknown) {
  const book = addressesIn(contacts);
  const emails = new Set(book.emails.map((one) => one.toLowerCase()));
  const numbers = book.phones.map(digits);
  const phones = new Set(
    numbers.filter((number) => number.length >= NATIONAL).map((number) => number.slice(-NATIONAL)),
  );
  const here = others(world, user);
  user.contactsByEmail = here.filter((one) => one.email && emails.has(one.email.toLowerCase())).map(({ _id }) => _id);
  const called = here.filter((one) => phones.has(digits(one.phoneNumber).slice(-NATIONAL))).map(({ _id }) => _id);
  user.contacts = [...new Set([...user.contactsByEmail, ...called])];
}

/** Who of the user's address book is here. Only whoever had somebody's e-mail address is told it again. */
export const contactsOf = (world: VisibleWorld, user: UserRecord) =>
  (user.contacts ?? []).flatMap((id): User | [] => {
    const one = world.users.get(id);
    if (!one || isBlocked(one, user)) return [];
    return { ...card(world, id), email: user.contactsByEmail?.includes(id) ? one.email : undefined };
  });
