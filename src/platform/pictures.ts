import { Image as ExpoImage } from 'expo-image';
import { Image } from 'react-native';
import { blurhashPixels } from './blurhash';
import { within } from './settle';

/** Red, green and blue, from 0 to 255. */
export type Pixel = [number, number, number];

/** What can be known of a picture on the web. Both reject when it can't be read, or not in time. */
export interface Pictures {
  size(url: string): Promise<{ width: number; height: number }>;
  /** Some pixels from all over the picture. */
  pixels(url: string): Promise<Pixel[]>;
}

export const pictures: Pictures = {
  size: (url) => within(Image.getSize(url), 5000),
  async pixels(url) {
    const hash = await within(ExpoImage.generateBlurhashAsync(url, [6, 6]), 5000);
    if (!hash) throw new Error('The picture can’t be read.');
    return blurhashPixels(hash);
  },
};
