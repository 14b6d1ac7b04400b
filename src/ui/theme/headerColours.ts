import { useEffect, useState } from 'react';
import { darken, isLight, rgb, rgba, type Colour } from '@/core/colours';
import { COLORS_TIMEOUT_MS, pictureColours } from '@/platform/pictureColours';
import { DefaultColors } from './palettes';

/** Colors of a header or a card with a picture as its background. */
export interface HeaderColours {
  dominantColor: string;
  /** Overlay for the picture. */
  overlayColor: string;
  /** Color of the text on it. */
  tintColor: string;
}

const from = (main: Colour): HeaderColours => {
  const overlay = darken(main, 60);
  return {
    dominantColor: rgb(darken(main, 30)),
    overlayColor: rgba(overlay, 0.5),
    tintColor: isLight(overlay) ? DefaultColors.BLACK : DefaultColors.WHITE,
  };
};

const DARK: HeaderColours = {
  dominantColor: DefaultColors.EXTRA_DARK_GREY,
  overlayColor: DefaultColors.EXTRA_DARK_GREY,
  tintColor: DefaultColors.WHITE,
};

/** Dark gray, which also hides the picture, if there is none or it can't be analyzed. */
export async function headerColours(url?: string | null, isPatient = false): Promise<HeaderColours> {
  const [main] = url ? await pictureColours(url, { isPatient }).catch(() => []) : [];
  return main ? from(main) : DARK;
}

/**
 * The same as a hook. Returns nothing until the colors are known, and dark gray while that takes long. Because the gray
 * hides the picture, the colors of a late one still replace it.
 */
export function useHeaderColours(url?: string | null) {
  const [known, setKnown] = useState<{ of: typeof url; colours: HeaderColours }>();
  useEffect(() => {
    let isOpen = true;
    const show = (colours: HeaderColours) => isOpen && setKnown({ of: url, colours });
    const timer = setTimeout(() => show(DARK), COLORS_TIMEOUT_MS);
    void headerColours(url, true).then((colours) => {
      clearTimeout(timer);
      show(colours);
    });
    return () => {
      isOpen = false;
      clearTimeout(timer);
    };
  }, [url]);
  if (!url) return DARK;
  return known?.of === url ? known.colours : undefined;
}
