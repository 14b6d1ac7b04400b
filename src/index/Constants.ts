import { Constants as tables } from '@/core/Constants';
import * as pictures from './pictures';

/** Images and colors are resolved when they are first read. */
const lazy = {
  LIST_IMAGE: (category?: string, size?: number) => pictures.LIST_IMAGE(category, size),
  get DEFAULT_PROFILE_COVER_IMAGES() {
    return pictures.coverImages();
  },
  get CLUB_BAND_LOGOS() {
    return pictures.streamingLogos();
  },
  get INTERESTS() {
    return pictures.interests();
  },
};

/** All constants from `core/`, plus those that contain images. */
export const Constants = Object.defineProperties(
  { ...tables },
  Object.getOwnPropertyDescriptors(lazy),
) as typeof tables & Readonly<typeof lazy>;
