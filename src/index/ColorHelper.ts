import { DARK_GREY, dominantColour } from '@/core/dominantColour';
import { http } from '@/platform/http';
import { type HeaderColours, headerColours } from '@/ui/theme/headerColours';

interface Rgb {
  r: number;
  g: number;
  b: number;
}

/** Extracts colors from images. Each callback runs once, with dark gray if there is no color. */
export const ColorHelper = {
  async testImageExists(url: string) {
    try {
      const { status } = await http.send(url, { method: 'HEAD' });
      return status >= 200 && status < 300;
    } catch {
      return false;
    }
  },

  /** Returns the dominant color of an image. */
  async rnThiefCheckImage(url: string | null | undefined, callback: (colour: Rgb) => void) {
    const exists = !!url && (await ColorHelper.testImageExists(url));
    const [r, g, b] = exists ? await dominantColour(url) : DARK_GREY;
    callback({ r, g, b });
  },

  /** Returns the background, overlay and text colors for a header above an image. */
  async parseColorsFromImage(url: string | null | undefined, callback: (colours: HeaderColours) => void) {
    callback(await headerColours(url));
  },
};
