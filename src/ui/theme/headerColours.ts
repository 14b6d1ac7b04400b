import { useEffect, useState } from 'react';
import { darken, isLight, rgb, rgba, type Colour } from '@/core/colours';
import { LONGEST_MS, pictureColours } from '@/platform/pictureColours';
import { DefaultColors } from './palettes';

/** The colours of a header, or a card, that stands on a picture. */
export interface HeaderColours {
  dominantColor: string;
  /** A shade to lay over the picture. */
  overlayColor: string;
  /** What stands on it. */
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

/** Dark grey, over the picture too, when there is none or it can't be read. */
export async function headerColours(url?: string | null, isPatient = false): Promise<HeaderColours> {
  const [main] = url ? await pictureColours(url, { isPatient }).catch(() => []) : [];
  return main ? from(main) : DARK;
}

/**
 * The same for a component. Nothing until they are known, and dark grey meanwhile when they take long: it hides the
 * picture, so it can't be the last word on one that comes over a slow line.
 */
export function useHeaderColours(url?: string | null) {
  const [known, setKnown] = useState<{ of: typeof url; colours: HeaderColours }>();
  useEffect(() => {
    let isOpen = true;
    const show = (colours: HeaderColours) => isOpen && setKnown({ of: url, colours });
    const timer = setTimeout(() => show(DARK), LONGEST_MS);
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
