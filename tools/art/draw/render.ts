import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';
import { fontFiles } from './font';
import { page } from './svg';
import type { Drawing } from './svg';

const font = { fontFiles, loadSystemFonts: false, defaultFontFamily: 'Inter' };

/** Returns the pixels of a drawing. `density` is the number of pixels per point. */
export function raster(drawing: Drawing, density = drawing.density ?? 3) {
  const image = new Resvg(page(drawing), { font, fitTo: { mode: 'zoom', value: density } }).render();
  return sharp(image.pixels, { raw: { width: image.width, height: image.height, channels: 4, premultiplied: true } });
}

/** Encodes a drawing in the image format that matches the file's extension. */
export async function encode(drawing: Drawing, file: string) {
  const image = raster(drawing);
  if (file.endsWith('.jpg'))
    return image.flatten({ background: '#fff' }).jpeg({ quality: 90, mozjpeg: true }).toBuffer();
  // Flat pictures need only a small palette, which halves their file size. Drawings with their own `density` are
  // backgrounds with soft gradients, in which a palette would cause visible bands.
  const soft = drawing.density !== undefined;
  return image.png(soft ? { compressionLevel: 9, effort: 10 } : { palette: true, quality: 95, effort: 8 }).toBuffer();
}

/** Returns the bounding box of text at font size 100. */
export function textBox(text: string, style: string) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="4000" height="400"><text x="200" y="200" font-size="100" ${style}>${text}</text></svg>`;
  const box = new Resvg(svg, { font }).getBBox();
  if (!box) throw new Error(`No glyphs for "${text}"`);
  return { x: box.x - 200, y: box.y - 200, width: box.width, height: box.height };
}
