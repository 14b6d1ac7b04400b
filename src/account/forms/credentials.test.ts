import { getFirstName, getLastName } from '@/core/personNames';
import { isValidEmail, isValidName, isValidPassword } from './credentials';

test.each([
  ['Mo', true],
  [' M ', false],
  ['', false],
  ['Korvanta Fan', false],
  ['xKORVANTAx', false],
  ['Kor Vanta', true],
])('the name %p: %p', (name, valid) => expect(isValidName(name)).toBe(valid));

test.each([
  ['mary.lee@example.com', true],
  ['mary@example.com ', false],
  ['mary lee@example.com', false],
  ['mary@example.c', false],
  ['mary@[192.168.0.1]', true],
  ['', false],
])('the address %p: %p', (email, valid) => expect(isValidEmail(email)).toBe(valid));

test.each([
  ['12345678', true],
  [' 1234567', false],
  ['1234567 ', false],
  [' 12345678', true],
])('the password %p: %p', (password, valid) => expect(isValidPassword(password)).toBe(valid));

test.each([
  ['Mary Ann Lee', 'Mary', 'Ann Lee'],
  [' Ann  Lee ', 'Ann', 'Lee'],
  ['Cher', 'Cher', ''],
])('%p is %p, %p', (name, first, last) => expect([getFirstName(name), getLastName(name)]).toEqual([first, last]));
