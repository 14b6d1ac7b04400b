import { Image as ExpoImage } from 'expo-image';
import { Image } from 'react-native';
import { blurhashPixels } from './blurhash';
import { within } from './settle';

/** Red, green and blue, from 0 to 255. */
export type Pixel = [number, number, number];

/** Reads images from the web. Both functions reject on failure or after a timeout. */
export interface Pictures {
  /**
   * With `isCaptured`, also rejects if the image can't be part of a captured card: browsers display images from any
   * website, but only let the app copy an image if its website allows that.
   */
  size(url: string, isCaptured?: boolean): Promise<{ width: number; height: number }>;
  /** Returns a sample of pixels from the whole image. */
  pixels(url: string): Promise<Pixel[]>;
}

/** Phones need seconds to calculate the blurhash of a full-size picture. */
const SMALL = { maxWidth: 32, maxHeight: 32 };

/** Loads the picture into the cache of the views, which would otherwise download it again to display it. */
async function loadSize(url: string) {
  const picture = await ExpoImage.loadAsync(url);
  const { width, height } = picture;
  picture.release();
  return { width, height };
}

export const pictures: Pictures = {
  size(url) {
    const measure = () => Image.getSize(url);
    return within(url.startsWith('http') ? loadSize(url).catch(measure) : measure(), 5000);
  },
  async pixels(url) {
    const small = await within(ExpoImage.loadAsync(url, SMALL), 5000);
    const hash = await within(ExpoImage.generateBlurhashAsync(small, [6, 6]), 5000);
    if (!hash) throw new Error('The picture can’t be read.');
    return blurhashPixels(hash);
  },
};
