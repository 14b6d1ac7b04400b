import { useWindowDimensions } from 'react-native';
import { Constants } from '@/core/Constants';

/** Average width of a letter, as a multiple of the font size. */
const LETTER_WIDTH = 0.6;
/** Words that don't fit at this size, such as URLs, break anyway. */
const MIN_SIZE = 18;

interface Size {
  fontSize: number;
  lineHeight: number;
}

/**
 * Reduces the size of a page's large title so that no word breaks: "recommendations" is too long for many phones. Pass
 * the width of what is next to the title as `taken`.
 */
export function useTitleSize(title: string, { fontSize, lineHeight }: Size, taken = 0): Size {
  const { width } = useWindowDimensions();
  const free = Math.min(width, Constants.READING_WIDTH) - 2 * Constants.PAGE_SIDE - taken;
  const fitting = title.split(/\s+/).map((word) => Math.floor(free / (word.length * LETTER_WIDTH)));
  const size = Math.min(fontSize, ...fitting.filter((one) => one >= MIN_SIZE));
  return { fontSize: size, lineHeight: lineHeight - fontSize + size };
}
