import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { ReadMore } from '../ReadMore';
import { clipText } from './clipText';
import { splitText } from './splitText';

const value = { Theme: buildTheme('light') };
const within = (element: ReactElement) => <ThemeContext value={value}>{element}</ThemeContext>;

const marked = (text: string, club?: boolean) =>
  splitText(text, club)
    .map(({ kind, text: part }) => (kind === 'plain' ? part : `[${kind}:${part}]`))
    .join('');

test.each([
  ['see #café', 'see [tag:#caf]é'],
  ['Thanks @ann.', 'Thanks [mention:@ann.]'],
  ['**a** and **b**\n**c**', '[bold:**a** and **b**]\n[bold:**c**]'],
  ['at https://a.com/x#top now', 'at [address:https://a.com/x][tag:#top] now'],
  ['video.example/@ann/1 and https://a.com/@ben', '[address:video.example/@ann/1] and [address:https://a.com/@ben]'],
  ['ann@a.example or @ben', 'ann@a.example or [mention:@ben]'],
  ['@ann/@ben', '[mention:@ann]/[mention:@ben]'],
  ['in <club>', 'in <club>'],
])('recognizes links and bold text in %p: %p', (text, links) => {
  expect(marked(text)).toBe(links);
});

test('links a club if there is one', () => {
  expect(marked('in <club>!', true)).toBe('in [club:<club>]!');
});

test.each([
  ['one two three', 20, 3, 'one two three'],
  ['one two three', 10, 3, 'one two…'],
  ['a\nb\nc\nd', 20, 2, 'a\nb…'],
  ['Donaudampfschifffahrt', 5, 3, 'Donau…'],
  ['abcd😀', 5, 3, 'abcd…'],
  ['See it at https://a.com/long/way today', 20, 3, 'See it at…'],
  ['https://a.com/long/way today', 20, 3, 'https://a.com/long/way…'],
  ['https://a.com/long/way', 20, 3, 'https://a.com/long/way'],
])('truncates %p to %p characters and %p lines as %p', (text, length, lines, clipped) => {
  expect(clipText(text, length, lines)).toBe(clipped);
});

test('expands and collapses a long text, and collapses it again when it changes', () => {
  const told: string[] = [];
  const props = { onReadMore: () => told.push('more'), onReadLess: () => told.push('less') };
  const long = 'word '.repeat(40);
  const { rerender } = render(within(<ReadMore text={long} {...props} />));
  fireEvent.press(screen.getByRole('button', { name: 'more' }));
  expect(screen.getByText(new RegExp(long.trim()))).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'less' }));
  fireEvent.press(screen.getByRole('button', { name: 'more' }));
  rerender(within(<ReadMore text={`${long}!`} {...props} />));
  expect(screen.getByRole('button', { name: 'more' })).toBeTruthy();
  expect(told).toEqual(['more', 'less', 'more']);
});

test.each([
  ['a short text, however many lines it has', 'a\nb\nc\nd\ne'],
  ['a long link', `https://a.com/${'long/'.repeat(20)}`],
])('displays the whole text without "more": %s', (_kind, text) => {
  render(within(<ReadMore text={text} />));
  expect(screen.getByText(text)).toBeTruthy();
  expect(screen.queryByRole('button')).toBeNull();
});
