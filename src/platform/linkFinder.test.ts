import { linkFinder } from './linkFinder';

test('finds URLs, phone numbers and given phrases in the order of the text', () => {
  const text = 'Write to vesk@korvanta.example,\nor Text Vesk at (202) 555-0143, or chat at\n www.korvanta.example';
  const found = linkFinder.findAll(text, ['Text Vesk', '']);
  expect(found.map((part) => [part.type, part.text, 'url' in part && part.url])).toEqual([
    ['email', 'vesk@korvanta.example', 'mailto:vesk@korvanta.example'],
    ['phrase', 'Text Vesk', false],
    ['phone', '(202) 555-0143', 'tel:2025550143'],
    ['url', 'www.korvanta.example', 'http://www.korvanta.example'],
  ]);
  for (const { start, end, text: words } of found) expect(text.slice(start, end)).toBe(words);
});

test.each([
  ['See “https://a.example/b”, or www.b.example…', ['https://a.example/b', 'www.b.example']],
  ['https://ann:secret@a.example/b', ['https://ann:secret@a.example/b']],
  ['I loved it.So did Ben. Netflix.com has it.', ['Netflix.com']],
  ['I saw season 2.It was GREAT.IT IS on at 9.am', []],
  ['omg.im crying, what an ending.an absolute gem', []],
  ['loved it.so good, see www.nrk.no, nrk.no/film or mail ann@nrk.no', ['www.nrk.no', 'nrk.no/film', 'ann@nrk.no']],
  ['Go to //a.example or ftp://b.example, see Node.js 1.2.3.4', []],
])('distinguishes web and email addresses from other text: “%s”', (text, addresses) => {
  expect(linkFinder.find(text).map((part) => part.text)).toEqual(addresses);
});

test.each([
  ['Call +1 202 555 0143.', ['+1 202 555 0143']],
  ['+12025550143, 202.555.0143 or 1-202-555-0143', ['+12025550143', '202.555.0143', '1-202-555-0143']],
  ['In Berlin: +49 (30) 901820', ['+49 (30) 901820']],
  ['ISBN 978-0-306-40615-7 or 9780306406157', []],
  ['From 2024-01-31 to 2025-12-24, 1999 2001 2010', []],
  ['Card 4012 8888 8888 1881, order 202-555-0143-7', []],
  ['It made 2,025,550,143 dollars', []],
])('distinguishes phone numbers from other numbers: “%s”', (text, numbers) => {
  expect(linkFinder.findAll(text).map((part) => part.text)).toEqual(numbers);
});

test('ignores digits in a URL, and prefers a phrase to the URL in it', () => {
  const found = linkFinder.findAll('https://a.example/?id=2025550143 See b.example now', ['See b.example']);
  expect(found.map(({ type, text }) => [type, text])).toEqual([
    ['url', 'https://a.example/?id=2025550143'],
    ['phrase', 'See b.example'],
  ]);
});
