import { DefaultColors } from './palettes';

/** Returns the color of each category. */
export const interests = (): Readonly<Record<string, string>> => ({
  'TV & Movies': DefaultColors.PERSIMMON,
  Books: '#FF4BB7',
  Podcasts: '#0090AE',
});
