import { darken, isLight, rgba, type Colour } from '@/core/colours';

/** What a card takes from the main colour of its picture: a ground for white text, and shades to lay over its edges. */
export function cardColours(main: Colour) {
  const base = isLight(main) ? darken(main, 50) : main;
  const deep = darken(base, 5);
  const shades = [rgba(deep), rgba(base), rgba(base, 0.1), 'transparent'] as const;
  return { ground: rgba(base), top: shades, bottom: [...shades].reverse() };
}
