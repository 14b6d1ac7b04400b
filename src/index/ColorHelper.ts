import { DARK_GREY, dominantColour } from '@/core/dominantColour';
import { http } from '@/platform/http';
import { type HeaderColours, headerColours } from '@/ui/theme/headerColours';

interface Rgb {
  r: number;
  g: number;
  b: number;
}

/** Colours that are taken from pictures. Every callback runs once, with a dark grey when there is nothing to take. */
export const ColorHelper = {
  async testImageExists(url: string) {
    try {
      const { status } = await http.send(url, { method: 'HEAD' });
      return status >= 200 && status < 300;
    } catch {
      return false;
    }
  },

  /** The colour that a picture has most of. */
  async rnThiefCheckImage(url: string | null | undefined, callback: (colour: Rgb) => void) {
    const exists = !!url && (await ColorHelper.testImageExists(url));
    const [r, g, b] = exists ? await dominantColour(url) : DARK_GREY;
    callback({ r, g, b });
  },

  /** For a header over the picture: a ground, a shade to lay over the picture, and a colour for what stands on it. */
  async parseColorsFromImage(url: string | null | undefined, callback: (colours: HeaderColours) => void) {
    callback(await headerColours(url));
  },
};
