import type { Pictures, Pixel } from './pictures';
import { within } from './settle';

const SIDE = 24;

/** Loads an image. React Native's `Image.getSize` isn't used, because it never calls back for images without a size. */
function load(url: string, isRead: boolean): Promise<HTMLImageElement> {
  const picture = new Image();
  // Required to read the image's pixels. If its website doesn't allow that, loading fails.
  if (isRead) picture.crossOrigin = 'anonymous';
  picture.src = url;
  return within(
    new Promise((resolve, reject) => {
      picture.onload = () => resolve(picture);
      picture.onerror = () => reject(new Error('The picture can’t be read.'));
    }),
    5000,
  );
}

/** Decodes and scales down an image asynchronously, because decoding on the main thread would block scrolling. */
async function shrink(url: string) {
  const answer = await within(fetch(url), 5000);
  return createImageBitmap(await answer.blob(), { resizeWidth: SIDE, resizeHeight: SIDE });
}

export const pictures: Pictures = {
  async size(url, isCaptured = false) {
    const { naturalWidth: width, naturalHeight: height } = await load(url, isCaptured);
    if (!width || !height) throw new Error('The picture has no size.');
    return { width, height };
  },
  async pixels(url) {
    // `shrink` fails for SVG images, because `createImageBitmap` can't decode them.
    const picture = await shrink(url).catch(() => load(url, true));
    const canvas = Object.assign(document.createElement('canvas'), { width: SIDE, height: SIDE });
    const context = canvas.getContext('2d', { willReadFrequently: true })!;
    context.drawImage(picture, 0, 0, SIDE, SIDE);
    const { data } = context.getImageData(0, 0, SIDE, SIDE);
    const pixels: Pixel[] = [];
    for (let at = 0; at < data.length; at += 4) {
      if (data[at + 3]! > 127) pixels.push([data[at]!, data[at + 1]!, data[at + 2]!]);
    }
    return pixels;
  },
};
