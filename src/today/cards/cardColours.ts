import { pictureColours } from '@/platform/pictureColours';

export type Colour = readonly [red: number, green: number, blue: number];

/** For pictures that can't be read. */
const DARK_GREY: Colour = [61, 61, 62];

export const rgba = ([red, green, blue]: Colour, alpha = 1) => `rgba(${red},${green},${blue},${alpha})`;

/** The colour that a picture has most of. */
export async function dominantColour(picture?: string): Promise<Colour> {
  const [colour] = picture ? await pictureColours(picture).catch(() => []) : [];
  return colour ?? DARK_GREY;
}

const isLight = ([red, green, blue]: Colour) => (299 * red + 587 * green + 114 * blue) / 1000 >= 128;

/** The same hue and saturation with less lightness, in points of 100. */
export function darken(colour: Colour, points: number): Colour {
  const [low, high] = [Math.min(...colour) / 255, Math.max(...colour) / 255];
  const before = (low + high) / 2;
  const after = Math.max(0, before - points / 100);
  const room = (lightness: number) => 1 - Math.abs(2 * lightness - 1);
  const spread = room(before) ? ((high - low) / room(before)) * room(after) : 0;
  return colour.map((value) => {
    const share = high > low ? (value / 255 - low) / (high - low) : 0;
    return Math.round((after - spread / 2 + share * spread) * 255);
  }) as unknown as Colour;
}

/** What a card takes from the main colour of its picture: a ground for white text, and shades to lay over its edges. */
export function cardColours(main: Colour) {
  const base = isLight(main) ? darken(main, 50) : main;
  const deep = darken(base, 5);
  const shades = [rgba(deep), rgba(base), rgba(base, 0.1), 'transparent'] as const;
  return { ground: rgba(base), top: shades, bottom: shades.toReversed() };
}
