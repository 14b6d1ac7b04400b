/** A text edit: replaces the characters from `start` to `end` with `text`. */
export interface TextEdit {
  text: string;
  range: { start: number; end: number };
  previousText: string;
}

/**
 * Determines what was typed, deleted or pasted. If several positions are possible ("aa" typed into "aaa"), the new
 * caret position decides.
 */
export function editBetween(previousText: string, next: string, caret = next.length): TextEdit {
  const shorter = Math.min(previousText.length, next.length);
  const behind = next.length - caret;
  let end = 0;
  while (end < Math.min(behind, shorter) && previousText.at(-1 - end) === next.at(-1 - end)) end++;
  let start = 0;
  while (start < shorter - end && previousText[start] === next[start]) start++;
  while (end < shorter - start && previousText.at(-1 - end) === next.at(-1 - end)) end++;
  return {
    text: next.slice(start, next.length - end),
    range: { start, end: previousText.length - end },
    previousText,
  };
}
