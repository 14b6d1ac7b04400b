import { useEffect, useState } from 'react';
import { darken, isLight, rgb, rgba, type Color } from '@/core/colors';
import { COLORS_TIMEOUT_MS, pictureColors } from '@/platform/pictureColors';
import { DefaultColors } from './palettes';

/** Colors of a header or a card with a picture as its background. */
export interface HeaderColors {
  dominantColor: string;
  overlayColor: string;
  /** Color of the text on the overlay. */
  tintColor: string;
}

const from = (main: Color): HeaderColors => {
  const overlay = darken(main, 60);
  return {
    dominantColor: rgb(darken(main, 30)),
    overlayColor: rgba(overlay, 0.5),
    tintColor: isLight(overlay) ? DefaultColors.BLACK : DefaultColors.WHITE,
  };
};

const DARK: HeaderColors = {
  dominantColor: DefaultColors.EXTRA_DARK_GREY,
  overlayColor: DefaultColors.EXTRA_DARK_GREY,
  tintColor: DefaultColors.WHITE,
};

/**
 * Returns colors that match a picture. If there is none or the analysis fails, returns opaque dark gray, which hides
 * the picture, so that the white text stays legible. `isPatient` allows the analysis more time, for slow connections.
 */
export async function headerColors(url?: string | null, isPatient = false): Promise<HeaderColors> {
  const [main] = url ? await pictureColors(url, { isPatient }).catch(() => []) : [];
  return main ? from(main) : DARK;
}

/**
 * Like `headerColors`, but returns undefined while the picture is analyzed. If that takes a while, returns dark gray,
 * which hides the picture, until the colors are known.
 */
export function useHeaderColors(url?: string | null) {
  const [known, setKnown] = useState<{ of: typeof url; colors: HeaderColors }>();
  useEffect(() => {
    let isOpen = true;
    const show = (colors: HeaderColors) => isOpen && setKnown({ of: url, colors });
    const timer = setTimeout(() => show(DARK), COLORS_TIMEOUT_MS);
    void headerColors(url, true).then((colors) => {
      clearTimeout(timer);
      show(colors);
    });
    return () => {
      isOpen = false;
      clearTimeout(timer);
    };
  }, [url]);
  if (!url) return DARK;
  return known?.of === url ? known.colors : undefined;
}
