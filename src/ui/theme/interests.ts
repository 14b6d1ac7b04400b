import { DefaultColors } from './palettes';

/** Color of each category, where a single item represents it. */
export const interests = (): Readonly<Record<string, string>> => ({
  'TV & Movies': DefaultColors.PERSIMMON,
  Books: '#FF4BB7',
  Podcasts: '#0090AE',
});
