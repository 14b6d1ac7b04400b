import { pictureColors } from '@/platform/pictureColors';
import type { Color } from './colors';

/** `EXTRA_DARK_GREY` of the palette, for missing or unreadable pictures. */
export const DARK_GREY: Color = [61, 61, 62];

export async function dominantColor(picture?: string | null): Promise<Color> {
  const [color] = picture ? await pictureColors(picture).catch(() => []) : [];
  return color ?? DARK_GREY;
}
