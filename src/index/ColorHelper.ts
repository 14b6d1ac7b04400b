import { DARK_GREY, dominantColor } from '@/core/dominantColor';
import { http } from '@/platform/http';
import { type HeaderColors, headerColors } from '@/ui/theme/headerColors';

interface Rgb {
  r: number;
  g: number;
  b: number;
}

export const ColorHelper = {
  async testImageExists(url: string) {
    try {
      const { status } = await http.send(url, { method: 'HEAD' });
      return status >= 200 && status < 300;
    } catch {
      return false;
    }
  },

  /** Calls back with the image's main color, or with dark gray if there is no image. */
  async rnThiefCheckImage(url: string | null | undefined, callback: (color: Rgb) => void) {
    const exists = !!url && (await ColorHelper.testImageExists(url));
    const [r, g, b] = exists ? await dominantColor(url) : DARK_GREY;
    callback({ r, g, b });
  },

  /** Calls back with the background, overlay and text colors for a header that is displayed over an image. */
  async parseColorsFromImage(url: string | null | undefined, callback: (colors: HeaderColors) => void) {
    callback(await headerColors(url));
  },
};
