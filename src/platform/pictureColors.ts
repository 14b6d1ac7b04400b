import { pictures, type Pixel } from './pictures';
import { within } from './settle';

interface Options {
  count?: number;
  /** Excludes white and nearly white pixels, the background of many covers. */
  noWhite?: boolean;
  /** Waits longer than `COLORS_TIMEOUT_MS`, for slow connections. */
  isPatient?: boolean;
}

/** Maximum wait for an image's colors. After that, the app uses default colors. */
export const COLORS_TIMEOUT_MS = 2000;
const known = new Map<string, Promise<Pixel[]>>();

const groupOf = (pixel: Pixel) => pixel.map((value) => value >> 5).join();
const average = (pixels: Pixel[]) =>
  [0, 1, 2].map((channel) =>
    Math.round(pixels.reduce((sum, pixel) => sum + pixel[channel]!, 0) / pixels.length),
  ) as Pixel;

export function mainColors(pixels: Pixel[], { count = 1, noWhite = false }: Options = {}): Pixel[] {
  const groups = new Map<string, Pixel[]>();
  for (const pixel of pixels) {
    if (noWhite && Math.min(...pixel) > 240) continue;
    const key = groupOf(pixel);
    groups.set(key, [...(groups.get(key) ?? []), pixel]);
  }
  return Array.from(groups.values())
    .sort((one, other) => other.length - one.length)
    .slice(0, count)
    .map(average);
}

/** Returns the main colors of an image. Rejects if it can't be read in time. Results are cached. */
export async function pictureColors(url: string, options?: Options) {
  const reading = known.get(url) ?? pictures.pixels(url);
  known.set(url, reading);
  reading.catch(() => known.delete(url));
  return mainColors(await (options?.isPatient ? reading : within(reading, COLORS_TIMEOUT_MS)), options);
}
