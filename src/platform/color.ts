import { processColor } from 'react-native';

const create = (rgb: string, opacity: number) => ({
  /** Returns the opacity, or a copy of the color with the given opacity. */
  alpha: (other?: number) => (other === undefined ? opacity : create(rgb, other)),
  toString: () => `rgba(${rgb}, ${opacity})`,
});

/**
 * Replaces the package `color` (see `metro.config.js`), of which this app's navigators use only `alpha` and `toString`.
 * With its dependencies, the package would make up 2% of the first script and add 2 ms to each start on phones.
 */
export default function Color(value: string) {
  const argb = Number(processColor(value) ?? 0xff000000);
  const [opacity = 0, ...rgb] = [24, 16, 8, 0].map((shift) => (argb >>> shift) & 0xff);
  return create(rgb.join(', '), opacity / 0xff);
}
