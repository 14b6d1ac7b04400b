import { getFullName } from '@/core/personNames';
import { latinDigits } from '@/core/text/latinDigits';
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

/** Groups contacts by the first letter of their name. Names that don't start with A to Z are under "#". */
export function contactSections(contacts: Contact[]): ContactSection[] {
  const sections = new Map(LETTERS.map((title) => [title, [] as Contact[]]));
  for (const contact of contacts) {
    const letter = getFullName(contact).charAt(0).toUpperCase();
    if (letter) (sections.get(letter) ?? sections.get('#'))!.push(contact);
  }
  return Array.from(sections, ([title, data]) => ({ title, data }));
}

type Findable = Pick<User, 'firstName' | 'lastName' | 'handle'> & Partial<Pick<Contact, 'phones' | 'emails'>>;

const digitsOf = (text: string) => latinDigits(text).replace(/\D/g, '');
/** Shorter numbers aren't searched for, because too many phone numbers contain them. */
const MIN_DIGITS = 3;

/** Whether each typed word begins a word of the name, in the same order: "mary smith" matches "Mary Ann Smith". */
function hasWordsInOrder(name: string, query: string) {
  const words = name.split(' ');
  return query.split(' ').every((typed) => {
    const at = words.findIndex((word) => word.startsWith(typed));
    words.splice(0, at + 1);
    return at >= 0;
  });
}

/**
 * Finds people by part of their name, username, phone number or email address. Ignores case, accents and the formatting
 * of phone numbers.
 */
export function findPeople<Person extends Findable>(people: readonly Person[], text: string) {
  const query = searchable(text);
  const digits = /^[\d\s()+./-]+$/.test(latinDigits(text)) ? digitsOf(text) : '';
  return people.filter(
    (person) =>
      [getFullName(person), person.handle ?? '', ...(person.emails ?? [])]
        .map(searchable)
        .some((name) => name.includes(query) || hasWordsInOrder(name, query)) ||
      (digits.length >= MIN_DIGITS && person.phones?.some((phone) => digitsOf(phone).includes(digits))),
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
 * The list counts each section's heading, rows and footer as separate items.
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
