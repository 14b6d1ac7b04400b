import type { Part, Size } from '@/platform/pictureEditor';

/** Returns the square to crop to: where the face usually is in a portrait photo, otherwise the center. */
export function squareOf({ width, height }: Size): Part {
  const upright = width < height;
  const side = upright ? Math.floor((350 * width) / 364) : height;
  const x = Math.floor(upright ? (13 * width) / 364 : (width - height) / 2);
  const y = upright ? Math.floor((150 * height) / 640) : 0;
  return { x: x + side > width ? 0 : x, y: y + side > height ? 0 : y, width: side, height: side };
}
