import { AddressHelper } from '@/index/AddressHelper';
import { DateHelper } from './DateHelper';
import { nameOf } from './nameOf';
import { NumberHelper } from './NumberHelper';
import { getShortName, initialOf } from './personNames';
import { relativeTimeOf } from './relativeTime';
import { plainText } from './text/plainText';
import { sentence } from './text/sentence';
import { unescapeHtml } from './text/unescapeHtml';
import { TextHelper } from './TextHelper';

test.each([
  ['korvanta.example/path?q=1', true],
  ['https://korvanta.example:8080/', true],
  ['://korvanta.example', true],
  ['http://ann:secret@korvanta.example/a/b%20c?x=/y#top', true],
  ['bücher.example', true],
  ['192.168.0.1', true],
  ['localhost:3000', true],
  ['korvanta.example?q=1', false],
  ['HTTPS://korvanta.example', false],
  ['256.1.1.1', false],
  ['see korvanta.example', false],
  ['korvanta.example\n', false],
  [`${'a.'.repeat(50_000)}!`, false], // must not hang
])('tells whether a string is a URL: %s', (text, isAddress) => expect(TextHelper.isURL(text)).toBe(isAddress));

test('unescapes HTML entities once', () => {
  expect(unescapeHtml('Tom &amp; &quot;Jerry&#39;s&quot; &amp;lt;b&gt; &copy;')).toBe(`Tom & "Jerry's" &lt;b> &copy;`);
});

test.each([
  ['<p class="x"><b>NEW</b></p>\n<p>Tom &amp; Zo&euml;&#8217;s<br/>caf&eacute;</p>', 'NEW\n\nTom & Zoë’s\ncafé'],
  [
    '1 < 2, a <3 and &lt;b&gt;, &amp;lt; &unknown; &#x1F40B; &#99999999;',
    '1 < 2, a <3 and <b>, &lt; &unknown; 🐋 &#99999999;',
  ],
])('converts the HTML of a description to text: %s', (html, text) => expect(plainText(html)).toBe(text));

test.each(['saving Heat.', 'saving Monsters, Inc.', 'You liked **Mamma Mia!**'])(
  'ends a sentence with one period: %s',
  (expected) => {
    expect(sentence(expected.replace('Heat.', 'Heat'))).toBe(expected);
  },
);

test('recognizes URLs of video sites', () => {
  expect(TextHelper.isVideoURL('https://www.vimeo.com/1')).toBe(true);
  expect(TextHelper.isVideoURL('see vimeo.com')).toBe(false);
});

test.each<[keyof typeof TextHelper, string, string]>([
  ['escapeHtml', `<a href="x">Tom & 'Jerry'</a>`, '&lt;a href=&quot;x&quot;&gt;Tom &amp; &#039;Jerry&#039;&lt;/a&gt;'],
  ['splitTextIntoParagraphs', 'A. B. C. D.\nE. F. G.', 'A. B. C.\n\n D.\nE. F. G.\n\n'],
  ['splitTextIntoParagraphs', 'J.R.R. has 3.5. Mr. B. "C." D.', 'J.R.R. has 3.5. Mr. B. "C."\n\n D.'],
  [
    'splitTextIntoParagraphs',
    'By J. K. Rowling. No. 1 in the U.S. and here... twice. By J.R.R. Tolkien. New.',
    'By J. K. Rowling. No. 1 in the U.S. and here... twice. By J.R.R. Tolkien.\n\n New.',
  ],
  ['replaceMultipleWhitespaceWithLinebreaks', 'a  b   c', 'a  b\n\nc'],
  ['splitCapitalizedText', 'BIOGRAPHY The life', 'BIOGRAPHY\n\n The life'],
  ['splitCapitalizedText', 'AB, cd', 'AB\n\n, cd'],
  ['splitCapitalizedText', 'ABCdef', 'ABCdef'],
  ['splitCapitalizedText', 'NASA sends', 'NASA sends'],
  ['splitCapitalizedText', 'NEW YORK TIMES', 'NEW YORK TIMES'],
  ['splitCapitalizedText', 'FBI Agent Jane', 'FBI Agent Jane'],
  ['splitCapitalizedText', 'JFK’s last day', 'JFK’s last day'],
  ['splitCapitalizedText', '1942. The war', '1942. The war'],
  ['splitCapitalizedText', '20,000 Leagues', '20,000 Leagues'],
  ['splitCapitalizedText', 'INSTANT #1 BESTSELLER', 'INSTANT #1 BESTSELLER'],
  ['splitCapitalizedText', 'BEING A WOMAN', 'BEING A WOMAN'],
  ['autoCapitalize', 'tv & mcDonald', 'Tv & McDonald'],
  ['convertToProperCase', 'hELLO  wORLD', 'Hello  World'],
  ['getFirstName', 'Mary Ann Smith', 'Mary'],
  ['getFirstName', ' Mary', ' Mary'],
  ['getLastName', 'Mary Ann Smith', 'Ann Smith'],
  ['getLastName', 'Mary', ''],
])('returns the right text from %s for %j', (name, text, result) => {
  expect((TextHelper[name] as (text: string) => unknown)(text)).toBe(result);
});

test.each([
  [['Shows', 'Books'], true, false],
  ['TV & Movies', true, false],
  ['BOOKS', false, true],
  [[], false, false],
  [null, false, false],
])('tells whether the category %j is movies or shows (%s), or books (%s)', (category, films, books) => {
  expect([TextHelper.isScreenplayCategory(category), TextHelper.isBooksCategory(category)]).toEqual([films, books]);
});

test('uses an emoji at the start of a name as its initial', () => {
  expect(['🦊 Fox', 'Öz', '', null].map(initialOf)).toEqual(['🦊', 'Ö', '', '']);
});

test('isolates only right-to-left names, so that they do not reverse the sentence around them', () => {
  const names = ['Zoë', 'محمد', 'נועה'].map((firstName) => `${getShortName({ firstName })}'s Likes`);
  expect(names).toEqual(["Zoë's Likes", "\u200e\u2068محمد\u2069's Likes", "\u200e\u2068נועה\u2069's Likes"]);
});

test('displays a sentence from left to right if it begins with an Arabic title', () => {
  expect(`${nameOf({ title: 'ألف ليلة' })} posted successfully.`).toBe(
    '\u200e\u2068ألف ليلة\u2069 posted successfully.',
  );
});

test('passes an abbreviated number and its suffix to the callback', () => {
  const parts: unknown[] = [];
  const take = (...part: unknown[]) => parts.push(part);
  expect([1500, 0, -2000].map((count) => NumberHelper.abbreviateNumber(count, take))).toEqual(['1.5K', '0', '-2.0K']);
  expect(parts).toEqual([[1.5, 'K'], ['-2.0', 'K']]); // prettier-ignore
});

test('never rounds to 0% or 100%', () => {
  const fractions = [0, 0.002, 0.125, 0.998, 1, 1.5];
  expect(fractions.map((fraction) => NumberHelper.toPercent(fraction))).toEqual([0, 1, 13, 99, 100, 100]);
});

test.each([
  [36, 2],
  [-36, -1],
  [11, 0],
  [-11, 0],
])('counts %d hours as %d days', (hours, days) => {
  expect(DateHelper.daysBetween(0, hours * 3_600_000)).toBe(days);
  expect(DateHelper.minutesBetween(0, hours * 60_000)).toBe(hours);
});

test.each([
  [-10, 'a few seconds ago', '10s'],
  [-65, 'a minute ago', '1m'],
  [-300, '5 minutes ago', '5m'],
  [-3600, 'an hour ago', '1h'],
  [2 * 86_400, 'in 2 days', '2d'],
  [-40 * 86_400, 'a month ago', '1M'],
  [-365 * 86_400, 'a year ago', '1Y'],
  [-800 * 86_400, '2 years ago', '2Y'],
])('describes %d s from now as "%s", or "%s" for short', (seconds, long, short) => {
  jest.useFakeTimers({ now: Date.UTC(2026, 5, 15) });
  const time = new Date(Date.now() + seconds * 1000);
  expect([relativeTimeOf(time), relativeTimeOf(time, { simplified: true })]).toEqual([long, short]);
  expect(relativeTimeOf(time.toISOString(), { hideAgo: true })).toBe(long.replace(/^in | ago$/g, ''));
  jest.useRealTimers();
});

test('returns no text for an invalid date', () => expect([undefined, null, 'soon'].map((time) => relativeTimeOf(time))).toEqual(['', '', ''])); // prettier-ignore

test.each([
  ['Toronto,Ontario', 'Toronto, ON'],
  ['Texas', 'TX'],
  ['texas', 'texas'],
  ['', ''],
])('abbreviates the region in an address: %j becomes %j', (text, short) =>
  expect(AddressHelper.abbvRegion(text)).toBe(short),
);

test('abbreviates a street if a city follows it, and drops the rest of the address', () => {
  expect(AddressHelper.abbvStreet('12 Northeast Street, Springfield, IL')).toBe('12 NE ST,  Springfield');
  expect(AddressHelper.abbvStreet('12 Northeast Street')).toBe('12 Northeast Street');
});
