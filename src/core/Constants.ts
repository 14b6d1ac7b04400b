import * as appEvents from './constants/appEvents';
import * as bands from './constants/bands';
import { CATEGORIES } from './constants/categories';
import * as domainEvents from './constants/domainEvents';
import { SERVER_ERRORS } from './constants/errors';
import { FONTS } from './constants/fonts';
import { IDENTITIES } from './constants/identities';
import { KINDS } from './constants/kinds';
import * as labels from './constants/labels';
import { LAYOUT } from './constants/layout';
import { LIMITS } from './constants/limits';
import { LINKS } from './constants/links';
import * as pictures from '@/index/pictures';
import * as storage from './constants/storageKeys';
import { SUPPORTED_LAUNCH_PROVIDERS } from './constants/streaming';
import { TODAY } from './constants/today';
import * as tv from './constants/tv';

const { SINGLE_EVENTS, ...eventTables } = appEvents;
const { STORAGE_KEYS, ...storageTables } = storage;

const tables = {
  ...SINGLE_EVENTS,
  ...eventTables,
  ...domainEvents,
  ...bands,
  ...tv,
  ...STORAGE_KEYS,
  ...storageTables,
  ...CATEGORIES,
  ...IDENTITIES,
  ...KINDS,
  ...labels,
  ...LAYOUT,
  ...LIMITS,
  ...LINKS,
  ...TODAY,
  FONTS,
  SERVER_ERRORS,
  SUPPORTED_LAUNCH_PROVIDERS,
};

/** Pictures and colours are resolved when they are asked for: the registries need not be there at start. */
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

/**
 * Every fixed name, limit and table of the app. Nothing changes it.
 * (A literal with both spreads and getters is compiled to an assignment that runs the getters at once.)
 */
export const Constants: typeof tables & Readonly<typeof lazy> = Object.defineProperties(
  tables,
  Object.getOwnPropertyDescriptors(lazy),
) as typeof tables & typeof lazy;
