import { replaceFragment, fragmentAt } from './fragment';

/** "|" marks the caret. */
test.each([
  ['Hi #|', 'movies', 'Hi #movies|'],
  ['Hi #mov| there', 'movies', 'Hi #movies| there'],
  ['Hi #mov|!', 'movies', 'Hi #movies|!'],
  ['#a@an|', 'ann', '#a@ann|'],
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
  const filled = fragment && replaceFragment(text, fragment, picked);
  expect(filled && `${filled.text.slice(0, filled.caret)}|${filled.text.slice(filled.caret)}`).toBe(expected);
});
