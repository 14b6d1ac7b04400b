import { DefaultColors } from './palettes';

export const interests = (): Readonly<Record<string, string>> => ({
  'TV & Movies': DefaultColors.PERSIMMON,
  Books: '#FF4BB7',
  Podcasts: '#0090AE',
});
