import { pictureColours } from '@/platform/pictureColours';
import type { Colour } from './colours';

/** `EXTRA_DARK_GREY` of the palette, for missing or unreadable pictures. */
export const DARK_GREY: Colour = [61, 61, 62];

/** Returns the most frequent color of a picture. */
export async function dominantColour(picture?: string | null): Promise<Colour> {
  const [colour] = picture ? await pictureColours(picture).catch(() => []) : [];
  return colour ?? DARK_GREY;
}
