/** Red, green and blue, from 0 to 255. */
export type Color = readonly [red: number, green: number, blue: number];

export const rgb = ([red, green, blue]: Color) => `rgb(${red}, ${green}, ${blue})`;
export const rgba = ([red, green, blue]: Color, alpha = 1) => `rgba(${red}, ${green}, ${blue}, ${alpha})`;

/** Whether black text is easier to read on the color than white text. */
export const isLight = ([red, green, blue]: Color) => (299 * red + 587 * green + 114 * blue) / 1000 >= 128;

/** Reduces the lightness by a number of percentage points. Keeps hue and saturation. */
export function darken(color: Color, points: number): Color {
  const [low, high] = [Math.min(...color) / 255, Math.max(...color) / 255];
  const before = (low + high) / 2;
  const after = Math.max(0, before - points / 100);
  const room = (lightness: number) => 1 - Math.abs(2 * lightness - 1);
  const spread = room(before) ? ((high - low) / room(before)) * room(after) : 0;
  return color.map((value) => {
    const share = high > low ? (value / 255 - low) / (high - low) : 0;
    return Math.round((after - spread / 2 + share * spread) * 255);
  }) as unknown as Color;
}
