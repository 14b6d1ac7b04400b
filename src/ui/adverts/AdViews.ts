import { PixelAdView } from './PixelAdView';
import { SimpleAdView } from './SimpleAdView';

export const AdViews = { SimpleAdView, PixelAdView } as const;
