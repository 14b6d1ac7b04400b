import type { Pixel } from './pictures';

const DIGITS = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz#$%*+,-.:;=?@[]^_{|}~';
const SIDE = 12;

const number = (text: string) => Array.from(text).reduce((sum, digit) => sum * 83 + DIGITS.indexOf(digit), 0);
const toLinear = (value: number) => (value <= 10 ? value / 3294.6 : ((value / 255 + 0.055) / 1.055) ** 2.4);
const toByte = (value: number) => {
  const safe = Math.max(0, Math.min(1, value));
  return Math.round(255 * (safe <= 0.0031308 ? safe * 12.92 : 1.055 * safe ** (1 / 2.4) - 0.055));
};
const signedSquare = (value: number) => Math.sign(value) * value * value;

/** Decodes the color components of a blurhash. The first one is the average. */
function wavesOf(hash: string, count: number): number[][] {
  const average = number(hash.slice(2, 6));
  const strongest = (number(hash[1]!) + 1) / 166;
  const waves = [[average >> 16, (average >> 8) & 255, average & 255].map(toLinear)];
  for (let n = 1; n < count; n++) {
    const value = number(hash.slice(4 + n * 2, 6 + n * 2));
    const parts = [Math.floor(value / 361), Math.floor(value / 19) % 19, value % 19];
    waves.push(parts.map((part) => signedSquare((part - 9) / 9) * strongest));
  }
  return waves;
}

/** Returns the weight of each color component at each position along a side of the image. */
const shares = (waves: number) =>
  Array.from({ length: SIDE }, (_, at) =>
    Array.from({ length: waves }, (_wave, n) => Math.cos((Math.PI * at * n) / SIDE)),
  );

/** Decodes a blurhash into a tiny image. On phones, the colors of an image are only available as a blurhash. */
export function blurhashPixels(hash: string): Pixel[] {
  const size = number(hash[0] ?? '0');
  const columns = (size % 9) + 1;
  const rows = Math.floor(size / 9) + 1;
  const waves = wavesOf(hash, columns * rows);
  const [across, down] = [shares(columns), shares(rows)];
  const pixelAt = (x: number, y: number) => {
    const sum: Pixel = [0, 0, 0];
    waves.forEach(([red = 0, green = 0, blue = 0], n) => {
      const share = across[x]![n % columns]! * down[y]![Math.floor(n / columns)]!;
      sum[0] += red * share;
      sum[1] += green * share;
      sum[2] += blue * share;
    });
    return sum.map(toByte) as Pixel;
  };
  return Array.from({ length: SIDE * SIDE }, (_, n) => pixelAt(n % SIDE, Math.floor(n / SIDE)));
}
