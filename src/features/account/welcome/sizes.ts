import { windowEdges } from '@/platform/WindowEdges';

/** A wider window gets no larger buttons than a large phone has, and no larger words than there is room for. */
const WIDEST = 480;

/** The measures of the welcome screen in a window. */
export function sizesOf(width: number, height: number) {
  const compact = height < 750;
  const medium = height < 1000;
  const tight = height < 600;
  // An enlarged page of a browser: the ways in come first.
  const low = height < 480;
  const column = Math.min(width, WIDEST);
  const margin = compact ? 24 : 54;
  return {
    column,
    margin,
    top: low ? 8 : compact ? 52 : 86,
    hasMessage: !low,
    /** Of the sentence, which has five lines. */
    messageHeight: 5 * (compact ? 0.12 : 0.16) * (tight || width > WIDEST ? Math.min(column, height / 2.1) : width),
    messageTop: compact ? 16 : medium ? 32 : 48,
    /** How far the buttons stand above the middle of the room that is left for them. */
    raised: tight ? 0 : compact ? 24 : medium ? 12 : 0,
    bottom: Math.max(18, windowEdges.bottom),
  };
}
