import { PixelAdView } from './PixelAdView';
import { SimpleAdView } from './SimpleAdView';

/** The ads that a feed or page can contain. */
export const AdViews = { SimpleAdView, PixelAdView } as const;
