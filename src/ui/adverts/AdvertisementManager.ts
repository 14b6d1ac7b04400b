import { Config } from '@/api/Config';
import { NATIVE_UNITS, PIXEL_UNITS } from '@/core/constants/adUnits';
import { Device } from '@/core/Device';

/** Ad network accounts of the app, under which the units below are registered. */
const PIXEL_ACCOUNT = '/4170';
const NATIVE_ACCOUNT = 'korvanta';

/**
 * Index of each category's unit in a row of `PIXEL_UNITS`. Other categories use the first one, for movies and shows.
 */
const COLUMNS: Record<string, number> = { Books: 1, Podcasts: 2 };

/** Returns the ad unit for each place in the app. */
export const AdvertisementManager = {
  /**
   * Returns the unit of a picture for `PixelAdView`. Test builds have their own units, which cost advertisers nothing.
   */
  getPixelAdIdFor(placement: keyof typeof PIXEL_UNITS, category = 'Screenplay') {
    const units: readonly string[] = PIXEL_UNITS[placement];
    const unit = units[COLUMNS[category] ?? 0] ?? units[0]!;
    return `${PIXEL_ACCOUNT}/${Config.environment === 'prod' ? '' : 'vorlin_'}${unit}`;
  },

  /** Returns the unit of a card for `SimpleAdView`. */
  getAdIdFor(placement: keyof typeof NATIVE_UNITS) {
    const [ios, android] = NATIVE_UNITS[placement];
    return `${NATIVE_ACCOUNT}/${Device.isAndroid() ? android : ios}`;
  },
};
