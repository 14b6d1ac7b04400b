import { KINDS } from '@/core/constants/kinds';

const { HASHTAGS, MENTIONS } = KINDS.TEXT_RESULT_TYPES;
export type ResultType = typeof HASHTAGS | typeof MENTIONS;

/** A tag or a name that is being typed, without its "#" or "@", and where it stands. */
export interface Fragment {
  type: ResultType;
  value: string;
  start: number;
  end: number;
}

/** What is being typed at the caret: the last "#" or "@" before it begins it, a blank ends it. */
export function fragmentAt(text: string, caret: number): Fragment | null {
  const [word] = /[#@][^\s#@]*$/.exec(text.slice(0, caret)) ?? [];
  if (!word) return null;
  return {
    type: word.startsWith('#') ? HASHTAGS : MENTIONS,
    value: word.slice(1),
    start: caret - word.length + 1,
    end: caret,
  };
}

/** Puts a tag or a handle in place of what was typed of it. What follows stays. */
export const fillIn = (text: string, { start, end }: Fragment, name: string) => ({
  text: text.slice(0, start) + name + text.slice(end),
  caret: start + name.length,
});
