import { Config } from '@/api/Config';
import { NATIVE_UNITS, PIXEL_UNITS } from '@/core/constants/adUnits';
import { Device } from '@/core/Device';

const PIXEL_ACCOUNT = '/4170';
const NATIVE_ACCOUNT = 'korvanta';

/** Index of a category's unit in the rows of `PIXEL_UNITS`. All other categories use index 0. */
const COLUMNS: Record<string, number> = { Books: 1, Podcasts: 2 };

export const AdvertisementManager = {
  /** Returns the ad unit for a `PixelAdView`: a test unit unless this is a production build. */
  getPixelAdIdFor(placement: keyof typeof PIXEL_UNITS, category = 'Screenplay') {
    const units: readonly string[] = PIXEL_UNITS[placement];
    const unit = units[COLUMNS[category] ?? 0] ?? units[0]!;
    return `${PIXEL_ACCOUNT}/${Config.environment === 'prod' ? '' : 'vorlin_'}${unit}`;
  },

  /** Returns the ad unit for a `SimpleAdView`. */
  getAdIdFor(placement: keyof typeof NATIVE_UNITS) {
    const [ios, android] = NATIVE_UNITS[placement];
    return `${NATIVE_ACCOUNT}/${Device.isAndroid() ? android : ios}`;
  },
};
