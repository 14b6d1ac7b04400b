import { CommentHelper } from '@/index/CommentHelper';
import { HashtagHelper } from './HashtagHelper';
import { MentionHelper } from './MentionHelper';

test.each([
  ['movie_night', true],
  ['#movies', false],
  ['', false],
  ['a'.repeat(25), true],
  ['a'.repeat(26), false],
  ['sci-fi', false],
  ['drama\n', false],
  [2024, false],
])('tells whether %j is a hashtag: %s', (value, valid) => expect(HashtagHelper.isValidHashtag(value)).toBe(valid));

test('looks for mentioned users among the picked users first, then among recent suggestions', () => {
  jest.useFakeTimers();
  const [bob, amy, other] = [
    { _id: '1', handle: 'bob' },
    { _id: '2', handle: 'amy' },
    { _id: '3', handle: 'bob' },
  ];
  const carl = { _id: '4', handle: 'carl' };
  MentionHelper.addResults({ results: [carl] });
  jest.advanceTimersByTime(1500);
  MentionHelper.addResults({ results: [amy, other] });
  jest.advanceTimersByTime(2000);
  const text = 'hi @bob and @amy @bob, not @carl';
  expect(MentionHelper.getMentions({ mentions: [bob], text })).toEqual(['1', '2']);
  jest.useRealTimers();
});

test.each(['Thanks, @amy.', '@amy, look', '(with @Amy)', '@amy!'])('finds Amy in "%s"', (text) => {
  expect(MentionHelper.getMentions({ mentions: [{ _id: '2', handle: 'amy' }], text })).toEqual(['2']);
});

test("keeps mentions that can't be looked up when the user edits the text", () => {
  const ben = { _id: '5', handle: 'ben' };
  const edited = (text: string) => MentionHelper.getMentions({ mentions: [ben], text, before: ['5', '6'] });
  expect(edited('with @ben and @dora')).toEqual(['5', '6']);
  expect(edited('with @dora')).toEqual(['6']);
  expect(edited('with @ben')).toEqual(['5']);
  expect(edited('alone')).toEqual([]);
});

test('counts comments and replies, except archived ones', () => {
  const comments = [{ archived: true, replies: [1, 2, 3, 4] }, { numOfReplies: 2, replies: [1, 2, 3, 4, 5] }, {}];
  expect(CommentHelper.countCommentsAndReplies(comments)).toBe(4);
  expect(CommentHelper.countCommentsAndReplies(null)).toBe(0);
});
