import { isNewAccount } from './leadOn';

const ago = (seconds: number) => new Date(Date.now() - seconds * 1000).toISOString();

test.each([
  ['made two minutes and 29 seconds ago', { createDate: ago(149) }, true],
  ['made two and a half minutes ago', { createDate: ago(151) }, false],
  ['from the future, by the clock of this device', { createDate: ago(-9999) }, true],
  ['without a date', {}, true],
  ['with interests, whatever the clock says', { createDate: ago(1), interestProfile: {} }, false],
])('tells whether an account %s is new', (_, account, isNew) => {
  expect(isNewAccount({ _id: 'ann', ...account })).toBe(isNew);
});
