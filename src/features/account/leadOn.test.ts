import { isNewAccount } from './leadOn';

const ago = (seconds: number) => new Date(Date.now() - seconds * 1000).toISOString();

test.each([
  ['created two minutes and 29 seconds ago', { createDate: ago(149) }, true],
  ['created two and a half minutes ago', { createDate: ago(151) }, false],
  ['created in the future, according to the device’s clock', { createDate: ago(-9999) }, true],
  ['without a date', {}, true],
  ['with interests, no matter when it was created', { createDate: ago(1), interestProfile: {} }, false],
])('tells whether an account is new: one %s', (_, account, isNew) => {
  expect(isNewAccount({ _id: 'ann', ...account })).toBe(isNew);
});
