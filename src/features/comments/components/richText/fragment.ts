import { KINDS } from '@/core/constants/kinds';

const { HASHTAGS, MENTIONS } = KINDS.TEXT_RESULT_TYPES;
export type ResultType = typeof HASHTAGS | typeof MENTIONS;

const TYPES = new Map<string, ResultType>([
  ['#', HASHTAGS],
  ['@', MENTIONS],
]);

/** The hashtag or mention being typed, without "#" or "@", and its position. */
export interface Fragment {
  type: ResultType;
  value: string;
  start: number;
  end: number;
}

/** Punctuation that ends a mention. Periods aren't included, because they may belong to the handle. */
const AFTER_MENTION = /[,;:!?()"'’]/;

/** Finds the hashtag or mention at the caret. It starts at the last "#" or "@" and ends at whitespace. */
export function fragmentAt(text: string, caret: number, skipped: readonly ResultType[] = []): Fragment | null {
  for (let at = caret - 1; at >= 0 && !/\s/.test(text[at]!); at--) {
    const type = TYPES.get(text[at]!);
    if (!type || skipped.includes(type)) continue;
    const value = text.slice(at + 1, caret);
    if (type === MENTIONS && AFTER_MENTION.test(value)) return null;
    return { type, value, start: at + 1, end: caret };
  }
  return null;
}

/** Replaces the typed part with the full name. Keeps the text after it. */
export const replaceFragment = (text: string, { start, end }: Pick<Fragment, 'start' | 'end'>, name: string) => ({
  text: text.slice(0, start) + name + text.slice(end),
  caret: start + name.length,
});
