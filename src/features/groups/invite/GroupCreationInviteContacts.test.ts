import { getFullName } from '@/core/personNames';
import { invitable } from './GroupCreationInviteContacts';

const contact = (id: string, firstName: string, lastName: string, ...phones: string[]) => ({
  id,
  firstName,
  lastName,
  phones,
  emails: [],
});

test('lists each name with a phone number once, and contacts without a name by number', () => {
  const people = invitable([
    contact('1', 'adam', 'Low', '1'),
    contact('2', 'Zoe', 'Hart'),
    contact('3', 'Zoe', 'Hart', '3', '30'),
    contact('4', 'Zoe', 'Hart', '4'),
    contact('5', '', '', '555 0100'),
    contact('6', '', '', '555 0200'),
  ]);
  expect(people.map((person) => [getFullName(person), ...person.phones])).toEqual([
    ['555 0100', '555 0100'],
    ['555 0200', '555 0200'],
    ['Zoe Hart', '3', '30'],
    ['adam Low', '1'],
  ]);
});
