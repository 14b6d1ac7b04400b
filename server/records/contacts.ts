import type { UserRecord } from '../data/types';
import { list, record, text } from '../http/read';
import { card } from './users';
import { isBlocked, type VisibleWorld } from './visible';

const MAX_CONTACTS = 20_000;
const digits = (phone: unknown) => text(phone).replace(/\D/g, '');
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
    .filter((one) => one.email && one.email.toLowerCase() === email.trim().toLowerCase())
    .map(({ _id }) => card(world, _id));

/** People by their telephone number, in whatever form it is written. */
export function findByPhone(world: VisibleWorld, user: UserRecord, phone = '') {
  const wanted = digits(phone);
  return others(world, user)
    .filter((one) => wanted && samePhone(digits(one.phoneNumber), wanted))
    .map(({ _id }) => card(world, _id));
}

/** Remembers whom an address book names, never the address book itself. */
export function matchContacts(world: VisibleWorld, user: UserRecord, contacts: unknown) {
  const read = list(contacts, MAX_CONTACTS).map(record);
  const emails = new Set(
    read.flatMap(({ emailAddresses }) => list(emailAddresses).map((one) => text(record(one).email).toLowerCase())),
  );
  const numbers = read.flatMap(({ phoneNumbers }) => list(phoneNumbers).map((one) => digits(record(one).number)));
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
  (user.contacts ?? []).flatMap((id) => {
    const one = world.users.get(id);
    if (!one || isBlocked(one, user)) return [];
    return { ...card(world, id), ...(user.contactsByEmail?.includes(id) && { email: one.email }) };
  });
