import { STORAGE_KEYS } from '@/core/constants/storageKeys';
import { settings } from '@/platform/settings';

/** Feeds that a value without an expiry token can't be trusted for. */
export const MUST_EXPIRE = new Set(
  ['Screenplay', 'Books', 'Podcasts'].map((category) => `${STORAGE_KEYS.TODAY_CATEGORY_FEED}_${category}`),
);

/** Keys of earlier versions, removed at each start. Some were the addresses of the replies kept under them. */
export const retiredKeys = () => [
  STORAGE_KEYS.USER_LISTS,
  STORAGE_KEYS.USER_ITEMS,
  STORAGE_KEYS.USER_ITEMS_FOR_SESSION,
  ...[
    '/api/feed/discovery/vip/lists/books',
    '/api/feed/discovery/vip/lists/screenplay',
    '/api/feed/discovery/vip/lists/podcasts',
    '/api/discussions/my/feed/screenplay',
    '/api/discussions/my/feed/books',
    '/api/discussions/my/feed/podcasts',
  ].map((path) => (settings.HOST ?? '') + path),
];
