import type { User } from '@/core/types';
import { changesTo, problemWith, type ProfileForm } from './profileChanges';

const form: ProfileForm = { name: 'Lee', bio: '', birthYear: null, gender: null, phone: '', smsOptIn: true };

test.each<[string, User, Partial<ProfileForm>, boolean, object]>([
  ['nothing for fields that were already empty', { _id: 'u', lastName: 'Lee' }, {}, false, {}],
  [
    'a new name as first and last name',
    { _id: 'u' },
    { name: ' Ann  Maria Lee ' },
    true,
    { firstName: 'Ann', lastName: 'Maria Lee' },
  ],
  [
    'fields that the user has cleared',
    { _id: 'u', description: 'Old', birthYear: 1980, gender: 'female', phoneNumber: '+15550100199' },
    {},
    false,
    { description: '', birthYear: null, gender: null, phoneNumber: null },
  ],
  [
    'a new phone number with the consent to text messages',
    { _id: 'u', phoneNumber: '+15550100199' },
    { phone: '555-010-0200', smsOptIn: false },
    false,
    { phoneNumber: '+15550100200', smsOptIn: false },
  ],
  ['no invalid phone number', { _id: 'u', phoneNumber: '+15550100199' }, { phone: '555' }, false, {}],
])('sends %s', (_, user, typed, isRenamed, changes) =>
  expect(changesTo(user, { ...form, ...typed }, isRenamed)).toEqual(changes),
);

test.each([
  ['  ', '', 'Make sure to enter your name'],
  [' A ', '', 'Names must have at least 2 characters.'],
  ['The KorvantaFan', '', 'Name cannot contain the word Korvanta.'],
  ['Lee', 'x'.repeat(501), 'Bio must not exceed 500 characters.'],
  ['Lee', 'x'.repeat(500), null],
])('validates the name “%s” and the bio (%#)', (name, bio, fault) => {
  if (fault) expect(problemWith({ name, bio }, true)).toContain(fault);
  else expect(problemWith({ name, bio }, true)).toBeNull();
});

test('accepts a short name that the user has not edited', () => {
  expect(problemWith({ name: 'O', bio: 'New' }, false)).toBeNull();
  expect(problemWith({ name: 'O', bio: 'x'.repeat(501) }, false)).toContain('500 characters');
});
