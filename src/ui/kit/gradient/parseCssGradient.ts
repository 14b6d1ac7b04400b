export interface GradientLayer {
  /** In degrees as in CSS: 0 points up, 90 to the right. */
  angle: number;
  colors: string[];
  locations: number[];
}

const clamp = (value: number) => Math.min(Math.max(value, 0), 1);

/** Splits a color stop such as "rgba(235,102,93,1) 3.29" or "#ff0000 0" into its color and position. */
function readStop(stop: string, index: number, count: number) {
  const text = stop.trim();
  const end = text.includes('#') ? text.indexOf(' ') : text.indexOf(') ') + 1;
  const color = (end > 0 ? text.slice(0, end) : text).replace(/,$/, '');
  const percent = end > 0 ? parseFloat(text.slice(end)) : NaN;
  return {
    color: color.startsWith('#') || color.endsWith(')') ? color : `${color})`,
    location: clamp(Number.isNaN(percent) ? index / Math.max(count - 1, 1) : percent / 100),
  };
}

function readLayer(piece: string): GradientLayer {
  const [angle, rest] = piece.split(/deg,(.*)/s);
  if (rest === undefined) throw new Error(`No angle in "${piece}"`);
  const list = rest.trim().replace(/\),?$/, '');
  const stops = list.split(list.includes('%') ? '%, ' : '), ');
  const read = stops.map((stop, index) => readStop(stop, index, stops.length));
  return {
    angle: parseInt(angle!, 10),
    colors: read.map(({ color }) => color),
    locations: read.map(({ location }) => location),
  };
}

/**
 * Returns the layers of a CSS gradient from bottom to top, or null if it is invalid. Supports angles in degrees
 * ("168.95deg") and colors as rgba, rgb or hex.
 */
export function parseCssGradient(text?: string | null): GradientLayer[] | null {
  try {
    const pieces = text!.split('linear-gradient(').filter(Boolean);
    return pieces.map(readLayer).reverse();
  } catch {
    return null;
  }
}
