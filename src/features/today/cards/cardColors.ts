import { darken, isLight, rgba, type Color } from '@/core/colors';

/**
 * Derives a card's colors from the main color of its picture: a background on which white text is readable, and
 * gradients for its edges.
 */
export function cardColors(main: Color) {
  const base = isLight(main) ? darken(main, 50) : main;
  const deep = darken(base, 5);
  const shades = [rgba(deep), rgba(base), rgba(base, 0.1), 'transparent'] as const;
  return { ground: rgba(base), top: shades, bottom: [...shades].reverse() };
}
