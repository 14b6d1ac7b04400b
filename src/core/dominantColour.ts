import { pictureColours } from '@/platform/pictureColours';
import type { Colour } from './colours';

/** The palette's extra dark grey, for pictures that are missing or can't be read. */
export const DARK_GREY: Colour = [61, 61, 62];

/** The colour that a picture has most of. */
export async function dominantColour(picture?: string | null): Promise<Colour> {
  const [colour] = picture ? await pictureColours(picture).catch(() => []) : [];
  return colour ?? DARK_GREY;
}
