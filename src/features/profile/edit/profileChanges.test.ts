import type { User } from '@/core/types';
import { changesTo, problemWith, type ProfileForm } from './profileChanges';

const form: ProfileForm = { name: 'Lee', bio: '', birthYear: null, gender: null, phone: '', smsOptIn: true };

test.each<[string, User, Partial<ProfileForm>, boolean, object]>([
  ['nothing that was never there', { _id: 'u', lastName: 'Lee' }, {}, false, {}],
  [
    'a new name in its two parts',
    { _id: 'u' },
    { name: ' Ann  Maria Lee ' },
    true,
    { firstName: 'Ann', lastName: 'Maria Lee' },
  ],
  [
    'what is taken back',
    { _id: 'u', description: 'Old', birthYear: 1980, gender: 'female' },
    {},
    false,
    { description: '', birthYear: null, gender: null },
  ],
  [
    'a new number with its consent',
    { _id: 'u', phoneNumber: '+15550100199' },
    { phone: '555-010-0200', smsOptIn: false },
    false,
    { phoneNumber: '+15550100200', smsOptIn: false },
  ],
  ['no number that can’t be right', { _id: 'u', phoneNumber: '+15550100199' }, { phone: '555' }, false, {}],
])('sends %s', (_, user, typed, isRenamed, changes) =>
  expect(changesTo(user, { ...form, ...typed }, isRenamed)).toEqual(changes),
);

test.each([
  ['  ', '', 'Make sure to enter your name'],
  [' A ', '', 'Names must have at least 2 characters.'],
  ['The KorvantaFan', '', 'Name cannot contain the word Korvanta.'],
  ['Lee', 'x'.repeat(501), 'Bio must not exceed 500 characters.'],
  ['Lee', 'x'.repeat(500), null],
])('validates the name “%s” (%#)', (name, bio, fault) => {
  if (fault) expect(problemWith({ name, bio })).toContain(fault);
  else expect(problemWith({ name, bio })).toBeNull();
});
