import { session } from '@/session/session';
import { countryHint, isTooYoung, phoneFields } from './personFacts';

test.each([
  ['555-010-0199', '+15550100199'],
  ['+49 30 1234 5678', '+493012345678'],
  ['+555 010 0199', '+5550100199'],
  ['1 555 010 0199', '+15550100199'],
  ['(503) 555-0142 ', '+15035550142'],
  ['+33 6 12 34 56 78', '+33612345678'],
  ['555 0100', undefined],
  ['+٢٠ ١٠٠ ١٢٣ ٤٥٦٧', '+201001234567'],
  ['۰۰۹۸ ۹۱۲ ۳۴۵ ۶۷۸۹', '+989123456789'],
  ['', undefined],
])('stores the phone number “%s” as %s', (typed, kept) => {
  expect(phoneFields(typed, false)).toEqual(kept ? { phoneNumber: kept, smsOptIn: false } : {});
});

test.each([
  ['06 12 34 56 78', undefined, true],
  ['06 12 34 56 78', '+33698765432', false],
  ['503 555', undefined, false],
])('tells whether to ask for the country code of %s if the user’s number is %s: %s', (typed, phoneNumber, isAsked) => {
  session.setUser({ _id: 'ann', phoneNumber });
  expect(!!countryHint(typed)).toBe(isAsked);
});

test('assumes that a number without a country code is from the same country as the stored number', () => {
  session.setUser({ _id: 'ann', phoneNumber: '+33612345678' });
  expect(['06 98 76 54 32', '06 98'].map((typed) => phoneFields(typed, true).phoneNumber)).toEqual([
    '+33698765432',
    undefined,
  ]);
});

test('accepts users who turn thirteen this year, whatever the month', () => {
  const now = new Date().getFullYear();
  expect([now - 13, now - 12].map(isTooYoung)).toEqual([false, true]);
});
