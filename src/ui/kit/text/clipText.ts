import { splitText } from './splitText';

/** Returns whether a word contains a link, hashtag or mention, which would open something else if it were truncated. */
const isLinked = (word: string) => splitText(word).some(({ kind }) => kind !== 'plain' && kind !== 'bold');

/** Truncates text to `length` UTF-16 code units, without splitting a surrogate pair. */
export const wholeCharacters = (text: string, length: number) => text.slice(0, length).replace(/[\uD800-\uDBFF]$/, '');

/** Truncates text to a number of characters and lines, after a whole word if possible, and adds "…". */
export function clipText(text: string, maxLength: number, maxLines: number) {
  const lines = text.split('\n').slice(0, maxLines).join('\n');
  if (lines.length <= maxLength) return lines === text ? text : `${lines.trimEnd()}…`;
  const wordStart = lines.slice(0, maxLength).search(/\S*$/);
  const word = /^\S*/.exec(lines.slice(wordStart))![0];
  if (wordStart + word.length > maxLength && isLinked(word)) {
    const end = wordStart || word.length;
    return end === text.length ? text : `${lines.slice(0, end).trimEnd()}…`;
  }
  const start = wholeCharacters(lines, maxLength);
  const lastBlank = start.search(/\s\S*$/);
  // Truncate within a word if it is long or the language has no spaces.
  return `${(lastBlank > maxLength / 2 ? start.slice(0, lastBlank) : start).trimEnd()}…`;
}
