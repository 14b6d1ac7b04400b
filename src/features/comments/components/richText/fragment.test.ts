import { completeFragment, fragmentAt, insertSign } from './fragment';

/** "|" marks the caret. */
test.each([
  ['Hi #|', 'movies', 'Hi #movies|'],
  ['Hi #mov| there', 'movies', 'Hi #movies| there'],
  ['Hi #mov|!', 'movies', 'Hi #movies|!'],
  ['#a@an|', 'ann', '#a @ann|'],
  ['@|Hello', 'ann', '@ann| Hello'],
  ['word#ta|', 'tag', 'word#tag|'],
  ['#mov |', 'movies', null],
  ['Hi @ann.|', 'ann.lee', 'Hi @ann.lee|'],
  ['Hi @ann!|', 'anna', null],
  ['@ann’s|', 'anna', null],
  ['#mov there|', 'movies', null],
  ['Hi |', 'movies', null],
])('completes "%s" with "%s": %s', (typed, picked, expected) => {
  const caret = typed.indexOf('|');
  const text = typed.replace('|', '');
  const fragment = fragmentAt(text, caret);
  const filled = fragment && completeFragment(text, fragment, picked);
  expect(filled && `${filled.text.slice(0, filled.caret)}|${filled.text.slice(filled.caret)}`).toBe(expected);
});

test('separates a mention from the word before it, because together they would look like an email address', () => {
  expect(insertSign('Great pick', 10, '@')).toEqual({ text: 'Great pick @', caret: 12 });
  expect(insertSign('Great ', 6, '@').text).toBe('Great @');
  expect(insertSign('Hello', 5, '#').text).toBe('Hello#');
  expect(insertSign('Hi @', 4, '@').text).toBe('Hi @');
});
