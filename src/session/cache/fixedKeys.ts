import { STORAGE_KEYS } from '@/core/constants/storageKeys';
import { settings } from '@/platform/settings';

/** Keys of the daily cards. A stored value without an expiry token is ignored, because its cards would never change. */
export const MUST_EXPIRE = new Set(
  ['Screenplay', 'Books', 'Podcasts'].map((category) => `${STORAGE_KEYS.TODAY_CATEGORY_FEED}_${category}`),
);

/** Keys used by earlier versions. They are deleted whenever the app starts. Some are the URLs of cached responses. */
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
