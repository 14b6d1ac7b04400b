import { useWindowDimensions } from 'react-native';
import { Constants } from '@/core/Constants';

/** Average width of a letter, as a multiple of the font size. */
const LETTER_WIDTH = 0.6;
/** Minimum font size. Words that don't fit even at this size, such as URLs, break. */
const MIN_SIZE = 18;

interface Size {
  fontSize: number;
  lineHeight: number;
}

/** Returns the largest font size, up to the given one, at which no word of a title breaks. */
export function titleSizeFor(title: string, fontSize: number, width: number) {
  const fitting = title.split(/\s+/).map((word) => Math.floor(width / (word.length * LETTER_WIDTH)));
  return Math.min(fontSize, ...fitting.filter((size) => size >= MIN_SIZE));
}

/**
 * Reduces the size of a page's large title so that no word breaks: "recommendations" is too long for many phones.
 * `taken` is the width of any elements next to the title.
 */
export function useTitleSize(title: string, { fontSize, lineHeight }: Size, taken = 0): Size {
  const { width } = useWindowDimensions();
  const free = Math.min(width, Constants.READING_WIDTH) - 2 * Constants.PAGE_SIDE - taken;
  const size = titleSizeFor(title, fontSize, free);
  return { fontSize: size, lineHeight: lineHeight - fontSize + size };
}
