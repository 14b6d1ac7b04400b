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
import * as storage from './constants/storageKeys';
import { SUPPORTED_LAUNCH_PROVIDERS } from './constants/streaming';
import { TODAY } from './constants/today';
import * as tv from './constants/tv';

const { SINGLE_EVENTS, ...eventTables } = appEvents;
const { STORAGE_KEYS, ...storageTables } = storage;

export const Constants = {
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
  // Getters, because `...LAYOUT` above copies the current values, and these change with the window's insets.
  get STATUS_BAR_HEIGHT() {
    return LAYOUT.STATUS_BAR_HEIGHT;
  },
  get ACTION_TAB_BAR_HEIGHT() {
    return LAYOUT.ACTION_TAB_BAR_HEIGHT;
  },
  ...LIMITS,
  ...LINKS,
  ...TODAY,
  FONTS,
  SERVER_ERRORS,
  SUPPORTED_LAUNCH_PROVIDERS,
};
