import { useEffect, useState } from 'react';
import { darken, isLight, rgb, rgba, type Colour } from '@/core/colours';
import { pictureColours } from '@/platform/pictureColours';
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
export async function headerColours(url?: string | null): Promise<HeaderColours> {
  const [main] = url ? await pictureColours(url).catch(() => []) : [];
  return main ? from(main) : DARK;
}

/** The same for a component. Nothing until they are known. */
export function useHeaderColours(url?: string | null) {
  const [known, setKnown] = useState<{ of: typeof url; colours: HeaderColours }>();
  useEffect(() => {
    let isOpen = true;
    void headerColours(url).then((colours) => isOpen && setKnown({ of: url, colours }));
    return () => void (isOpen = false);
  }, [url]);
  if (!url) return DARK;
  return known?.of === url ? known.colours : undefined;
}
