import { KINDS } from '@/core/constants/kinds';

const { HASHTAGS, MENTIONS } = KINDS.TEXT_RESULT_TYPES;
export type ResultType = typeof HASHTAGS | typeof MENTIONS;

const TYPES = new Map<string, ResultType>([
  ['#', HASHTAGS],
  ['@', MENTIONS],
]);

/** A tag or a name that is being typed, without its "#" or "@", and where it stands. */
export interface Fragment {
  type: ResultType;
  value: string;
  start: number;
  end: number;
}

/** What is being typed at the caret: the last "#" or "@" before it begins it, a blank ends it. Some texts name no people. */
export function fragmentAt(text: string, caret: number, skipped: readonly ResultType[] = []): Fragment | null {
  for (let at = caret - 1; at >= 0 && !/\s/.test(text[at]!); at--) {
    const type = TYPES.get(text[at]!);
    if (type && !skipped.includes(type)) return { type, value: text.slice(at + 1, caret), start: at + 1, end: caret };
  }
  return null;
}

/** Puts a tag or a handle in place of what was typed of it. What follows stays. */
export const fillIn = (text: string, { start, end }: Pick<Fragment, 'start' | 'end'>, name: string) => ({
  text: text.slice(0, start) + name + text.slice(end),
  caret: start + name.length,
});
