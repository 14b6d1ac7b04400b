import { getFullName } from '@/core/personNames';
import { searchable } from '@/core/text/matchText';
import type { User } from '@/core/types';
import type { Contact } from '@/platform/contacts';

interface ContactSection {
  title: string;
  data: Contact[];
}

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ#'.split('');

/** Returns the contact's first phone number, or else the first email address. */
export function reachOf({ phones, emails }: Contact) {
  const [contactInfo = emails[0]] = phones;
  return contactInfo ? { contactInfo, mechanism: phones.length ? ('phone' as const) : ('email' as const) } : null;
}

/** Groups contacts by the first letter of their name. Everything but A to Z is under "#". */
export function contactSections(contacts: Contact[]): ContactSection[] {
  const sections = new Map(LETTERS.map((title) => [title, [] as Contact[]]));
  for (const contact of contacts) {
    const letter = getFullName(contact).charAt(0).toUpperCase();
    if (letter) (sections.get(letter) ?? sections.get('#'))!.push(contact);
  }
  return Array.from(sections, ([title, data]) => ({ title, data }));
}

/** Finds people by part of their name or username. Ignores case and accents. */
export function findPeople<Person extends Pick<User, 'firstName' | 'lastName' | 'handle'>>(
  people: readonly Person[],
  text: string,
) {
  const query = searchable(text);
  return people.filter((person) =>
    [getFullName(person), person.handle ?? ''].some((name) => searchable(name).includes(query)),
  );
}

interface Heights {
  /** Height of the content above the first section. */
  top: number;
  heading: number;
  row: number;
}

/**
 * Returns a `getItemLayout` for a sectioned list, so that it can jump far down without rendering the rows in between.
 * Each section has a line for its heading, one per row and one for its footer.
 */
export function sectionLayout(sections: ContactSection[], { top, heading, row }: Heights) {
  const starts: number[] = [];
  const lengths: number[] = [];
  let offset = top;
  const add = (length: number) => {
    starts.push(offset);
    lengths.push(length);
    offset += length;
  };
  for (const { data } of sections) {
    add(data.length ? heading : 0);
    data.forEach(() => add(row));
    add(0);
  }
  return (_data: unknown, index: number) => ({ index, offset: starts[index] ?? offset, length: lengths[index] ?? 0 });
}
