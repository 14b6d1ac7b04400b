import { Config } from '@/api/Config';
import { NATIVE_UNITS, PIXEL_UNITS } from '@/core/constants/adUnits';
import { Device } from '@/core/Device';

/** The app's accounts, under which advertisers book its places. */
const PIXEL_ACCOUNT = '/4170';
const NATIVE_ACCOUNT = 'korvanta';

/** Where in a place's row a category's unit stands; everything else sees what film and show people see. */
const COLUMNS: Record<string, number> = { Books: 1, Podcasts: 2 };

/** Names the advertising units of the app's places. */
export const AdvertisementManager = {
  /** The unit of a picture, for `PixelAdView`. Builds for tests have units of their own, which cost nobody anything. */
  getPixelAdIdFor(placement: keyof typeof PIXEL_UNITS, category = 'Screenplay') {
    const units: readonly string[] = PIXEL_UNITS[placement];
    const unit = units[COLUMNS[category] ?? 0] ?? units[0]!;
    return `${PIXEL_ACCOUNT}/${Config.environment === 'prod' ? '' : 'vorlin_'}${unit}`;
  },

  /** The unit of a card, for `SimpleAdView`. */
  getAdIdFor(placement: keyof typeof NATIVE_UNITS) {
    const [ios, android] = NATIVE_UNITS[placement];
    return `${NATIVE_ACCOUNT}/${Device.isAndroid() ? android : ios}`;
  },
};
