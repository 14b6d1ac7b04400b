import { splitText } from './splitText';

/** Whether a word has a link, hashtag or mention, which would lead elsewhere if it were cut. */
const isLinked = (word: string) => splitText(word).some(({ kind }) => kind !== 'plain' && kind !== 'bold');

/** At most so many UTF-16 units from the start, without half an emoji at the end. */
export const wholeCharacters = (text: string, length: number) => text.slice(0, length).replace(/[\uD800-\uDBFF]$/, '');

/** The beginning of a text: at most so many characters and lines, without half a word, and marked where it was cut. */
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
  // A long word, or a language that writes without blanks, is cut where the place ends.
  return `${(lastBlank > maxLength / 2 ? start.slice(0, lastBlank) : start).trimEnd()}…`;
}
