import { getFullName } from '@/core/personNames';
import { searchable } from '@/core/text/matchText';
import type { User } from '@/core/types';
import type { Contact } from '@/platform/contacts';

interface ContactSection {
  title: string;
  data: Contact[];
}

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ#'.split('');

/** How somebody can be reached: by their first number, else by their first e-mail address. */
export function reachOf({ phones, emails }: Contact) {
  const [contactInfo = emails[0]] = phones;
  return contactInfo ? { contactInfo, mechanism: phones.length ? ('phone' as const) : ('email' as const) } : null;
}

/** People by the first letter of their name; all that is no letter from A to Z stands under "#". */
export function contactSections(contacts: Contact[]): ContactSection[] {
  const sections = new Map(LETTERS.map((title) => [title, [] as Contact[]]));
  for (const contact of contacts) {
    const letter = getFullName(contact).charAt(0).toUpperCase();
    if (letter) (sections.get(letter) ?? sections.get('#'))!.push(contact);
  }
  return Array.from(sections, ([title, data]) => ({ title, data }));
}

/** Those whose name holds a text, also without its accents. */
export function findPeople<Person extends Pick<User, 'firstName' | 'lastName'>>(
  people: readonly Person[],
  text: string,
) {
  const wanted = searchable(text);
  return people.filter((person) => searchable(getFullName(person)).includes(wanted));
}

interface Heights {
  /** What stands above the first section. */
  top: number;
  heading: number;
  row: number;
}

/**
 * Tells a list in sections where each of its lines lies, so that it can jump far down without drawing what is between.
 * A section counts a line for its heading, one for each row and one for its foot.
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
