import { Constants as tables } from '@/core/Constants';
import * as pictures from './pictures';

/** Pictures and colours are resolved when they are asked for. */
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

/** The fixed names, limits and tables of `core/`, and the pictures that belong to them. */
export const Constants = Object.defineProperties(
  { ...tables },
  Object.getOwnPropertyDescriptors(lazy),
) as typeof tables & Readonly<typeof lazy>;
