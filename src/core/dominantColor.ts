import { pictureColors } from '@/platform/pictureColors';
import type { Color } from './colors';

/** Same as the palette's `EXTRA_DARK_GREY`. Used for missing or unreadable pictures. */
export const DARK_GREY: Color = [61, 61, 62];

export async function dominantColor(picture?: string | null): Promise<Color> {
  const [color] = picture ? await pictureColors(picture).catch(() => []) : [];
  return color ?? DARK_GREY;
}
