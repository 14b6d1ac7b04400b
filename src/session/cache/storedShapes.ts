import { ONBOARDING_EVENTS } from '@/core/constants/domainEvents';
import { CACHE, REMINDERS, STORAGE_KEYS } from '@/core/constants/storageKeys';

const records = [{}];
const flags = { '*': true };

/**
 * The expected shapes of stored values, given by example. Members may be missing but must not have another type, and
 * arrays must not contain null. `'*'` matches every member of a record; a key that ends in `*` matches all keys with
 * that prefix.
 */
const SHAPES: Record<string, unknown> = {
  [STORAGE_KEYS.USER]: { _id: '', firstName: '', interestProfile: {}, following: [''], clubs: [] },
  [STORAGE_KEYS.AUTH_TOKEN]: '',
  [STORAGE_KEYS.APP_CONFIG]: { pick5Items: {} },
  [STORAGE_KEYS.PREFERRED_CATEGORY]: '',
  [STORAGE_KEYS.LAST_SEARCH_CATEGORY]: '',
  [STORAGE_KEYS.THEME_SETTING]: { id: '' },
  [STORAGE_KEYS.RATING_KEY]: { promptCount: 0, lastPrompt: '' },
  [STORAGE_KEYS.GROUP_INVITE_CODE]: '',
  [STORAGE_KEYS.SKIP_CAT_SELECTION_RUN_CAT]: '',
  'referer.*': '',
  'links.waiting': '',

  [STORAGE_KEYS.ASKS]: [],
  [STORAGE_KEYS.USER_ASKS]: records,
  [`${STORAGE_KEYS.OPEN_ASKS}_*`]: records,
  [`${STORAGE_KEYS.OWN_LISTS}_*`]: [{ _id: '', items: records }],
  [`${STORAGE_KEYS.TODAY_CATEGORY_FEED}*`]: { data: records },
  [STORAGE_KEYS.LAST_TODAY_CARDS]: records,
  [STORAGE_KEYS.FEED]: { feed: records },
  [`${STORAGE_KEYS.DISCOVER_FEED}_*`]: { feed: records },
  [`${STORAGE_KEYS.COMMUNITY_FEED}_*`]: { feed: { feed: records } },
  [STORAGE_KEYS.FRIENDS_FEED]: { feed: records },
  // The rows of cards on the Community tab are stored under the URLs that they were loaded from.
  '/api/*': { title: '', data: records },
  [CACHE.NETWORK_FRIENDS]: records,
  [CACHE.SIMILAR_USERS]: records,
  [CACHE.FACEBOOK_FRIENDS]: records,

  [CACHE.USER_SPARKS]: records,
  [CACHE.TODAY_QUIZ_RESULTS]: { quiz: {} },
  [CACHE.TODAY_QUIZ_SELECTIONS]: { selectedIds: [''] },
  [CACHE.CLUBS_JOINED]: [''],
  [CACHE.VISITED_CLUBS]: [''],
  'onboarding.group.privateGroupJoinPromptModal_*': true,
  'onboarding.privateGroupPromptModal_*': true,
  [CACHE.CLUB_ENGAGEMENTS]: [''],
  [ONBOARDING_EVENTS.CREATED_CLUB_IN_ONBOARDING]: { _id: '' },
  'onboarding.choices': { userId: '' },
  'passwordReset.sentCode': { userId: '', email: '' },
  drafts: {
    '*': { text: '', date: '', item: {}, people: records, speakers: records, items: records, list: { items: records } },
  },
  'photo.purpose': '',
  'preferences.muted': [''],
  recentlyChangedItems: { '*': {} },
  'unanswered.*': { id: '', userId: '', at: 0, method: '', url: '', body: '' },
  seenImportedMasterLists: flags,
  seenImportedLists: flags,
  seenTodayLists: flags,
  followedListsDates: {},
  todayActiveCategories: [''],
  todayUnlockedCategories: [''],
  'Today.Interests': [{ category: '', unlocked: true }],
  'Today.UnlockedDisplayedDates': {},
  'user.onboarding_status_*': [{ id: '' }],
  'rich_share.preferred_social': [{ name: '', count: 0 }],
  'arcade.acted': { date: '' },
  'video.cache.clear': { clearDate: '' },
  ...Object.fromEntries(Object.values(REMINDERS).map((key) => [key, { date: '' }])),
};

const byPrefix = Object.entries(SHAPES).flatMap(([key, form]) =>
  key.endsWith('*') ? [[key.slice(0, -1), form] as const] : [],
);

const isRecord = (value: unknown): value is Record<string, unknown> =>
  !!value && typeof value === 'object' && !Array.isArray(value);

function matches(form: unknown, value: unknown): boolean {
  if (Array.isArray(form))
    return Array.isArray(value) && value.every((one) => one !== null && (!form.length || matches(form[0], one)));
  if (!isRecord(form)) return typeof value === typeof form;
  if (!isRecord(value)) return false;
  if ('*' in form) return Object.values(value).every((one) => matches(form['*'], one));
  return Object.entries(form).every(([name, member]) => value[name] === undefined || matches(member, value[name]));
}

/** Checks a stored value against its shape. It may be corrupt or from another version of the app. */
export function hasExpectedShape(key: string, value: unknown) {
  const name = key.replace(/^https?:\/\/[^/]+/, '');
  const form = SHAPES[name] ?? byPrefix.find(([start]) => name.startsWith(start))?.[1];
  return form === undefined || matches(form, value);
}
