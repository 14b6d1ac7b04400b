import type { Contact } from '@/platform/contacts';
import { contactSections, findPeople, reachOf, sectionLayout } from './contactSections';

const contact = (firstName: string, lastName = '', reach: Partial<Contact> = {}): Contact => ({
  id: `${firstName} ${lastName}`,
  firstName,
  lastName,
  phones: [],
  emails: [],
  ...reach,
});
const all = [
  contact('ben', 'Hart'),
  contact('Émile'),
  contact('Anna', 'Benson'),
  contact('', 'Nobody'),
  contact('7up'),
];

test('groups people by the first letter of their name and computes the offset of each line', () => {
  const sections = contactSections(all);
  const filled = sections.filter(({ data }) => data.length);
  expect(
    filled.map(({ title, data }) => [title, ...data.map(({ firstName, lastName }) => firstName || lastName)]),
  ).toEqual([
    ['A', 'Anna'],
    ['B', 'ben'],
    ['N', 'Nobody'],
    ['#', 'Émile', '7up'],
  ]);
  const layout = sectionLayout(sections, { top: 100, heading: 10, row: 50 });
  // The heading, row and footer of A, then the heading and row of B.
  expect([0, 1, 2, 3, 4].map((index) => layout(null, index).offset)).toEqual([100, 110, 160, 160, 170]);
});

test.each([
  ['BEN', ['ben', 'Anna']],
  ['Ben Hart ', ['ben']],
  ['emile', ['Émile']],
  ['hart b', []],
])('lists the right people when the user searches for “%s”: %j', (text, names) => {
  expect(findPeople(all, text).map(({ firstName }) => firstName)).toEqual(names);
});

test.each([
  ['ışıl', 'Işıl'],
  ['IŞIL', 'Işıl'],
  ['isil', 'Işıl'],
  ['احمد', 'أحمد'],
  ['mary smith', 'Mary Ann Smith'],
])('ignores case, diacritics and middle names when searching: “%s” finds %s', (text, name) =>
  expect(findPeople([contact(name)], text)).toHaveLength(1),
);

test.each(['+1 555 010 0002', '010-0002', '٠١٠٠٠٠٢', 'zoe@home'])('finds a contact by “%s”', (text) => {
  const zoe = contact('Zoe', '', { phones: ['+1 (555) 010-0002'], emails: ['zoe@home.example'] });
  expect(findPeople([...all, zoe], text)).toEqual([zoe]);
});

test('also finds people by username, even if they have no name', () => {
  const people = [{ firstName: 'Hugo', handle: 'night_reader' }, { handle: 'hugs' }];
  const found = (text: string) => findPeople(people, text).map(({ handle }) => handle);
  expect([found('@Night_Read'), found('hug'), found('reader hugo')]).toEqual([
    ['night_reader'],
    ['night_reader', 'hugs'],
    [],
  ]);
});

test('prefers a phone number to an email address', () => {
  const emails = ['a@example.com'];
  expect([{ phones: ['1'], emails }, { emails }, {}].map((reach) => reachOf(contact('A', '', reach)))).toEqual([
    { contactInfo: '1', mechanism: 'phone' },
    { contactInfo: 'a@example.com', mechanism: 'email' },
    null,
  ]);
});
