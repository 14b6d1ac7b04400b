import { darken, isLight, rgb, rgba, type Colour } from '@/core/colours';
import { DARK_GREY, dominantColour } from '@/core/dominantColour';
import { http } from '@/platform/http';
import { pictureColours } from '@/platform/pictureColours';
import { Colors, DefaultColors } from '@/ui/theme/palettes';

interface Rgb {
  r: number;
  g: number;
  b: number;
}

interface HeaderColours {
  dominantColor: string;
  overlayColor: string;
  tintColor: string;
}

const headerColours = (main: Colour): HeaderColours => {
  const overlay = darken(main, 60);
  return {
    dominantColor: rgb(darken(main, 30)),
    overlayColor: rgba(overlay, 0.5),
    tintColor: isLight(overlay) ? DefaultColors.BLACK : DefaultColors.WHITE,
  };
};

const darkHeader = (): HeaderColours => ({
  dominantColor: DefaultColors.EXTRA_DARK_GREY,
  overlayColor: DefaultColors.EXTRA_DARK_GREY,
  tintColor: Colors.WHITE,
});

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
    const [main] = url ? await pictureColours(url).catch(() => []) : [];
    callback(main ? headerColours(main) : darkHeader());
  },
};
