import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { ActionType, FeedbackType } from '@/core/constants/feedback';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { FeedbackReport, type ReportSource } from '@/core/models/FeedbackReport';
import { NotificationEvent } from '@/core/models/NotificationEvent';
import { nameOf } from '@/core/nameOf';
import type { User } from '@/core/types';
import type { Edit } from '@/records/Entry';
import { OwnRecord } from '@/records/OwnRecord';
import { accountState } from '@/session/accountState';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { request, type ReplyCallback } from './CoreService';
import type { Url } from './endpoints';
import { route } from './route';
import type { ContentPreferences, PreferencesChanged } from './routes/preferences';

export type KnownPreferences = Partial<ContentPreferences>;

interface Change {
  event: string;
  report: FeedbackReport;
  /** What the user did, such as muting a person. Missing if they unmuted something. */
  actionType?: string;
  banner?: { title: string; description: string };
  props?: object;
  /** After an unmute, removes the person or category from the local preferences. */
  prune?: (preferences: PreferencesChanged['response']['contentPreferences']) => void;
}

const UPDATE_EVENT = 'PreferenceService.updated';
/** Storage key for the muted people and categories that this device already knows about. */
const MUTED_KEY = 'preferences.muted';

const titleOf = ({ reportType, originalContent }: FeedbackReport): string => {
  if (reportType !== FeedbackType.ITEM && reportType !== FeedbackType.LIST) return '';
  try {
    return (JSON.parse(originalContent ?? '{}') as { title?: string }).title ?? '';
  } catch {
    return '';
  }
};

/** If the server takes longer, the confirmation appears before it responds. */
const MAX_WAIT_MS = 500;

function change(
  url: Url<{ PUT: PreferencesChanged }>,
  done: ReplyCallback | undefined,
  { report, event, actionType, banner, props, prune }: Change,
) {
  let isTold = !banner;
  const tell = () => {
    if (!isTold)
      EventEmitterManager.emit(null, Constants.NOTIFICATION_EVENT, new NotificationEvent({ level: 0, ...banner }));
    isTold = true;
  };
  const timer = setTimeout(session.unlessEnded(tell), MAX_WAIT_MS);
  request.put(url, {}, (reply) => {
    clearTimeout(timer);
    if (!reply.error) {
      tell();
      track(event, { ...props, userHandle: report.user?.handle, userType: report.user?.status });
      prune?.(reply.contentPreferences);
      const { mutedUsers = [], ...others } = { ...reply.contentPreferences };
      storeMuted({ ...others, mutedUsers: mutedUsers.map((_id) => ({ _id })) });
      if (actionType === ActionType.MUTE_USER) addMutedUser(report.user);
      if (actionType === ActionType.MUTE_CATEGORY_FOR_USER && preferencesRecord.known.mutedUsersByCategory)
        preferencesRecord.merge({ mutedUsersByCategory: others.mutedUsersByCategory });
      PreferenceService._emitUpdateEvent(actionType && { report, actionType });
    }
    done?.(reply);
  });
}

const preferencesRecord = new OwnRecord<KnownPreferences>('preferences', () => ({}));

function filterList<K extends Exclude<keyof ContentPreferences, 'dismissedItems'>>(
  list: K,
  test: (entry: ContentPreferences[K][number]) => boolean,
) {
  const known = preferencesRecord.known[list] as ContentPreferences[K][number][] | undefined;
  if (known) preferencesRecord.merge({ [list]: known.filter(test) });
}

/** Adds a person whom the user has just muted to the fetched preferences, if there are any. */
function addMutedUser(user?: User) {
  const { mutedUsers } = preferencesRecord.known;
  if (user && mutedUsers)
    preferencesRecord.merge({ mutedUsers: [...mutedUsers.filter(({ _id }) => _id !== user._id), user] });
}

/** Returns one entry for each muted person or category: the change that muted it, and a key for comparing entries. */
function mutedIn({ mutedUsers = [], mutedCategories = [], mutedUsersByCategory = [] }: KnownPreferences) {
  const muted = (actionType: string, source: ReportSource) => ({
    key: [actionType, source.user?._id, source.reportedCategory].join(),
    news: { actionType, report: new FeedbackReport(source) },
  });
  return [
    ...mutedUsers.map((user) => muted(ActionType.MUTE_USER, { user })),
    ...mutedCategories.map((reportedCategory) => muted(ActionType.MUTE_CATEGORY, { reportedCategory })),
    ...mutedUsersByCategory.map(({ user, category: reportedCategory }) =>
      muted(ActionType.MUTE_CATEGORY_FOR_USER, { user, reportedCategory }),
    ),
  ];
}

const storeMuted = (preferences: KnownPreferences) =>
  CacheManager.setItem(
    MUTED_KEY,
    mutedIn(preferences).map(({ key }) => key),
  );

/**
 * What the user doesn't want to see: hidden posts, muted users and categories, dismissed items, excluded streaming
 * services.
 */
export const PreferenceService = {
  UPDATE_EVENT,
  /** The fetched preferences with pending unmutes applied. Empty before the first fetch and after sign-out. */
  get preferences(): KnownPreferences {
    return preferencesRecord.shown;
  },
  set preferences(preferences) {
    preferencesRecord.reset();
    preferencesRecord.merge(preferences);
  },

  getPreferences(done?: (loaded: boolean) => void) {
    const isOlder = preferencesRecord.trackChanges();
    request.get(route('preferencesPath'), ({ error, contentPreferences }) => {
      if (!error) {
        if (isOlder()) return PreferenceService.getPreferences(done);
        preferencesRecord.merge(contentPreferences);
      }
      done?.(!error);
    });
  },

  /** Updates the feeds after the user has muted or unmuted something on another device, even if the app was closed. */
  async followOtherDevices() {
    const isSameSession = session.createCheck();
    const before = (await CacheManager.getItemWithPromise<string[]>(MUTED_KEY)) ?? [];
    if (!isSameSession()) return;
    PreferenceService.getPreferences((loaded) => {
      if (!loaded) return;
      const now = mutedIn(PreferenceService.preferences);
      storeMuted(PreferenceService.preferences);
      if (before.some((key) => !now.some((one) => one.key === key))) PreferenceService._emitUpdateEvent();
      for (const { key, news } of now) if (!before.includes(key)) PreferenceService._emitUpdateEvent(news);
    });
  },

  /**
   * Unmutes something optimistically. `send` must call one of the unmute methods below; if that fails, the mute
   * reappears.
   */
  unmute(show: Edit<KnownPreferences>, send: (done: ReplyCallback) => void) {
    preferencesRecord.change({ show, send: (done) => send(({ error }) => done(error)), fromResponse: () => null });
  },

  hidePost(report?: FeedbackReport | null, done?: ReplyCallback) {
    const postId = report?.reportType === FeedbackType.ITEM ? report.reportedItem : report?.reportedList;
    if (!report || !postId) return;
    const title = titleOf(report);
    const description = `${title ? `The post "${title}"` : 'This post'} will be hidden from your feed.`;
    change(route('hidePostPath', { postId }), done, {
      report,
      event: 'Hid Post',
      actionType: ActionType.HIDE_POST,
      banner: { title: 'Post Hidden', description },
      props: { category: report.reportedCategory, ...(title && { Title: title }) },
    });
  },

  muteUser(report?: FeedbackReport | null, done?: ReplyCallback) {
    if (!report?.reportedUser) return;
    change(route('muteUserPath', { userId: report.reportedUser }), done, {
      report,
      event: 'Muted User',
      actionType: ActionType.MUTE_USER,
      banner: {
        title: 'User Muted',
        description: `${nameOf(report.user, 'This person')} will be hidden from your feed.`,
      },
    });
  },

  unmuteUser(report?: FeedbackReport | null, done?: ReplyCallback) {
    const userId = report?.reportedUser;
    if (!report || !userId) return;
    change(route('unmuteUserPath', { userId }), done, {
      report,
      event: 'Unmuted User',
      prune: ({ mutedUsers }) => {
        if (!mutedUsers.includes(userId)) filterList('mutedUsers', (user) => user._id !== userId);
      },
    });
  },

  muteCategory(report?: FeedbackReport | null, done?: ReplyCallback) {
    const category = report?.reportedCategory;
    if (!report || !category) return;
    change(route('muteCategoryPath', { category }), done, {
      report,
      event: 'Muted Category',
      actionType: ActionType.MUTE_CATEGORY,
      banner: { title: 'Category Muted', description: `${category} posts will be hidden from your feed.` },
      props: { category },
    });
  },

  unmuteCategory(report?: FeedbackReport | null, done?: ReplyCallback) {
    const category = report?.reportedCategory;
    if (!report || !category) return;
    change(route('unmuteCategoryPath', { category }), done, {
      report,
      event: 'Unmuted Category',
      props: { category },
      prune: ({ mutedCategories }) => {
        if (!mutedCategories.includes(category)) filterList('mutedCategories', (muted) => muted !== category);
      },
    });
  },

  muteCategoryForUser(report?: FeedbackReport | null, done?: ReplyCallback) {
    const { reportedCategory: category, reportedUser: userId } = report ?? {};
    if (!report || !category || !userId) return;
    const description = `${category} posts from ${nameOf(report.user, 'This person')} will be hidden from your feed.`;
    change(route('muteCategoryForUserPath', { userId, category }), done, {
      report,
      event: 'Muted Category For User',
      actionType: ActionType.MUTE_CATEGORY_FOR_USER,
      banner: { title: 'Category Muted', description },
      props: { category },
    });
  },

  unmuteCategoryForUser(report?: FeedbackReport | null, done?: ReplyCallback) {
    const { reportedCategory: category, reportedUser: userId } = report ?? {};
    if (!report || !category || !userId) return;
    const isIt = (muted: { category: string; user: User }) => muted.category === category && muted.user._id === userId;
    change(route('unmuteCategoryForUserPath', { userId, category }), done, {
      report,
      event: 'Unmuted Category For User',
      props: { category },
      prune: ({ mutedUsersByCategory }) => {
        if (!mutedUsersByCategory.some(isIt)) filterList('mutedUsersByCategory', (muted) => !isIt(muted));
      },
    });
  },

  dismissItem(category?: string, thirdPartyId?: string | number, done?: ReplyCallback) {
    if (!category || !thirdPartyId) return;
    request.put(route('dismissItem', { category, thirdPartyId }), {}, (reply) => {
      if (!reply.error) accountState.setCurrentUser({ contentPreferences: reply.contentPreferences });
      done?.(reply);
    });
  },

  excludeServices(services: string[], done?: ReplyCallback) {
    request.put(route('excludeServices'), { services }, (reply) => done?.(reply));
  },

  logout() {
    PreferenceService.preferences = {};
  },

  dropPostsOf(userId: string) {
    const report = new FeedbackReport({ user: { _id: userId } });
    PreferenceService._emitUpdateEvent({ report, actionType: ActionType.MUTE_USER });
  },

  /**
   * Emits the event for changed preferences. Clears the cached feed and rows of cards first, because they may still
   * contain what the user has hidden.
   */
  _emitUpdateEvent(change?: { report: FeedbackReport; actionType: string } | '') {
    CacheManager.removeItem(Constants.FEED);
    void CacheManager.clearPostCache();
    EventEmitterManager.emit(null, UPDATE_EVENT, ...(change ? [change] : []));
  },
};
