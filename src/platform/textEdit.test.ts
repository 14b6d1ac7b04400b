import { editBetween } from './textEdit';

test.each([
  ['typed at the end', 'hi ', 'hi #', 4, '#', 3, 3],
  ['typed between equal letters', 'aaa', 'aaaa', 2, 'a', 1, 1],
  ['deleted', 'hello', 'helo', 3, '', 3, 4],
  ['pasted over a selection', 'one two three', 'one 2 three', 5, '2', 4, 7],
  ['everything replaced', 'abc', 'xyz', 3, 'xyz', 0, 3],
  ['nothing', 'abc', 'abc', 3, '', 3, 3],
])('finds the edit: %s', (_name, before, after, caret, text, start, end) => {
  const edit = editBetween(before, after, caret);
  expect(edit).toEqual({ text, range: { start, end }, previousText: before });
  expect(before.slice(0, start) + text + before.slice(end)).toBe(after);
});
