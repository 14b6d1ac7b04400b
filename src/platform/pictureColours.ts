import { pictures, type Pixel } from './pictures';
import { within } from './settle';

interface Options {
  count?: number;
  /** Leaves out white and what is nearly white: the ground of many covers. */
  noWhite?: boolean;
  /** Waits as long as the reading takes: on a slow line a picture comes late. */
  isPatient?: boolean;
}

/** So long people wait for colours; then others will do. */
export const LONGEST_MS = 2000;
const known = new Map<string, Promise<Pixel[]>>();

/** Colours that look alike fall into one group. */
const groupOf = (pixel: Pixel) => pixel.map((value) => value >> 5).join();
const average = (pixels: Pixel[]) =>
  [0, 1, 2].map((channel) =>
    Math.round(pixels.reduce((sum, pixel) => sum + pixel[channel]!, 0) / pixels.length),
  ) as Pixel;

/** The main colours among pixels, the most frequent first. */
export function mainColours(pixels: Pixel[], { count = 1, noWhite = false }: Options = {}): Pixel[] {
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

/** The main colours of a picture. Rejects when it can't be read, or not within 2 s; each picture is read once. */
export async function pictureColours(url: string, options?: Options) {
  const reading = known.get(url) ?? pictures.pixels(url);
  known.set(url, reading);
  reading.catch(() => known.delete(url));
  return mainColours(await (options?.isPatient ? reading : within(reading, LONGEST_MS)), options);
}
