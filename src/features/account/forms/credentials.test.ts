import { getFirstName, getLastName } from '@/core/personNames';
import { faultIn, isValidEmail, isValidName, isValidPassword } from './credentials';

test.each([
  ['Mo', true],
  [' M ', false],
  ['', false],
  ['Korvanta Fan', false],
  ['xKORVANTAx', false],
  ['Kor Vanta', true],
])('validates the name %p: %p', (name, valid) => expect(isValidName(name)).toBe(valid));

test.each([
  ['mary.lee@example.com', true],
  ['mary@example.com ', false],
  ['mary lee@example.com', false],
  ['mary@example.c', false],
  ['mary@[192.168.0.1]', true],
  ['', false],
])('validates the email address %p: %p', (email, valid) => expect(isValidEmail(email)).toBe(valid));

test.each([
  ['12345678', true],
  [' 1234567', false],
  ['1234567 ', false],
  [' 12345678', true],
])('validates the password %p: %p', (password, valid) => expect(isValidPassword(password)).toBe(valid));

test.each([
  ['Mary Ann Lee', 'Mary', 'Ann Lee'],
  [' Ann  Lee ', 'Ann', 'Lee'],
  ['Cher', 'Cher', ''],
])('splits %p into %p and %p', (name, first, last) =>
  expect([getFirstName(name), getLastName(name)]).toEqual([first, last]),
);

const good = { name: 'Mary', email: 'mary@example.com', password: 'long enough' };

test.each([
  [{ name: '', email: '' }, 'Make sure to enter your name'],
  [{ name: 'M ' }, 'Name entered does not meet the requirements. Names must have at least 2 characters.'],
  [{ name: 'Korvanta Fan' }, 'Name cannot contain the word Korvanta.'],
  [{ name: '  ' }, 'Make sure to enter your name'],
  [{ email: '', password: '' }, 'No email entered'],
  [{ email: 'mary' }, 'Email entered is not a valid email'],
  [{ password: '' }, 'No password entered'],
  [{ password: 'short' }, 'Password must be at least 8 characters long.'],
  [{}, null],
])('returns the first problem with %j: %p', (change, words) => expect(faultIn({ ...good, ...change })).toBe(words));
