import { DefaultColors } from './palettes';

/** The colour of each category, where a single thing stands for it. */
export const interests = (): Readonly<Record<string, string>> => ({
  'TV & Movies': DefaultColors.PERSIMMON,
  Books: '#FF4BB7',
  Podcasts: '#0090AE',
});
