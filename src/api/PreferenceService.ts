import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { ActionType, FeedbackType } from '@/core/constants/feedback';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { FeedbackReport } from '@/core/models/FeedbackReport';
import { NotificationEvent } from '@/core/models/NotificationEvent';
import type { User } from '@/core/types';
import type { Edit } from '@/records/Entry';
import { OwnRecord } from '@/records/OwnRecord';
import { accountState } from '@/session/accountState';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { request, type Answer } from './CoreService';
import { route } from './route';

export interface ContentPreferences {
  mutedUsers?: User[];
  mutedCategories?: string[];
  mutedUsersByCategory?: { category: string; user: User }[];
}

/** After a change the server names muted users by their ids alone. */
interface Changed {
  contentPreferences: Omit<ContentPreferences, 'mutedUsers'> & { mutedUsers?: string[] };
}

interface Change {
  /** The name of the analytics event. */
  event: string;
  report: FeedbackReport;
  /** Absent when something is shown again. */
  actionType?: string;
  banner?: { title: string; description: string };
  props?: object;
  /** Takes what is shown again out of the list that is held. */
  prune?: (preferences: Changed['contentPreferences']) => void;
}

const UPDATE_EVENT = 'PreferenceService.updated';

const titleOf = ({ reportType, originalContent }: FeedbackReport): string => {
  if (reportType !== FeedbackType.ITEM && reportType !== FeedbackType.LIST) return '';
  try {
    return (JSON.parse(originalContent ?? '{}') as { title?: string }).title ?? '';
  } catch {
    return '';
  }
};

function change(url: string, done: Answer | undefined, { report, event, actionType, banner, props, prune }: Change) {
  const sameSession = session.watch();
  request.put<Changed>(url, {}, (reply) => {
    if (!reply.error && sameSession()) {
      if (banner) {
        EventEmitterManager.emit(null, Constants.NOTIFICATION_EVENT, new NotificationEvent({ level: 0, ...banner }));
      }
      track(event, { ...props, userHandle: report.user?.handle, userType: report.user?.status });
      prune?.(reply.contentPreferences ?? {});
      PreferenceService._emitUpdateEvent(actionType && { report, actionType });
    }
    done?.(reply);
  });
}

const held = new OwnRecord<ContentPreferences>('preferences', () => ({}));

function keep<K extends keyof ContentPreferences>(
  list: K,
  test: (entry: NonNullable<ContentPreferences[K]>[number]) => boolean,
) {
  const known = held.known[list] as NonNullable<ContentPreferences[K]>[number][] | undefined;
  if (known) held.hear({ [list]: known.filter(test) });
}

/** What the user doesn't want to see: posts, people, categories, items and streaming services. */
export const PreferenceService = {
  UPDATE_EVENT,
  /** As last fetched, with what the user has let in again since; empty before that and after a sign-out. */
  get preferences(): ContentPreferences {
    return held.shown;
  },
  set preferences(preferences) {
    held.reset();
    held.hear(preferences);
  },

  getPreferences(done?: (loaded: boolean) => void) {
    const sameSession = session.watch();
    const isOlder = held.watch();
    request.get<{ contentPreferences: ContentPreferences }>(
      route('preferencesPath'),
      ({ error, contentPreferences }) => {
        if (!error && sameSession()) {
          if (isOlder()) return PreferenceService.getPreferences(done);
          held.hear(contentPreferences ?? {});
        }
        done?.(!error);
      },
    );
  },

  /** Shows at once that something is let in again. `send` is one of the calls below; what it is refused comes back. */
  letIn(show: Edit<ContentPreferences>, send: (done: Answer) => void) {
    held.change({ show, send: (done) => send(({ error }) => done(error)), answer: () => null });
  },

  hidePost(report?: FeedbackReport | null, done?: Answer) {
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

  muteUser(report?: FeedbackReport | null, done?: Answer) {
    if (!report?.reportedUser) return;
    change(route('muteUserPath', { userId: report.reportedUser }), done, {
      report,
      event: 'Muted User',
      actionType: ActionType.MUTE_USER,
      banner: { title: 'User Muted', description: `${nameOf(report)} will be hidden from your feed.` },
    });
  },

  unmuteUser(report?: FeedbackReport | null, done?: Answer) {
    const userId = report?.reportedUser;
    if (!report || !userId) return;
    change(route('unmuteUserPath', { userId }), done, {
      report,
      event: 'Unmuted User',
      prune: ({ mutedUsers = [] }) => {
        if (!mutedUsers.includes(userId)) keep('mutedUsers', (user) => user._id !== userId);
      },
    });
  },

  muteCategory(report?: FeedbackReport | null, done?: Answer) {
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

  unmuteCategory(report?: FeedbackReport | null, done?: Answer) {
    const category = report?.reportedCategory;
    if (!report || !category) return;
    change(route('unmuteCategoryPath', { category }), done, {
      report,
      event: 'Unmuted Category',
      props: { category },
      prune: ({ mutedCategories = [] }) => {
        if (!mutedCategories.includes(category)) keep('mutedCategories', (muted) => muted !== category);
      },
    });
  },

  muteCategoryForUser(report?: FeedbackReport | null, done?: Answer) {
    const { reportedCategory: category, reportedUser: userId } = report ?? {};
    if (!report || !category || !userId) return;
    const description = `${category} posts from ${nameOf(report)} will be hidden from your feed.`;
    change(route('muteCategoryForUserPath', { userId, category }), done, {
      report,
      event: 'Muted Category For User',
      actionType: ActionType.MUTE_CATEGORY_FOR_USER,
      banner: { title: 'Category Muted', description },
      props: { category },
    });
  },

  unmuteCategoryForUser(report?: FeedbackReport | null, done?: Answer) {
    const { reportedCategory: category, reportedUser: userId } = report ?? {};
    if (!report || !category || !userId) return;
    const isIt = (muted: { category: string; user: User }) => muted.category === category && muted.user._id === userId;
    change(route('unmuteCategoryForUserPath', { userId, category }), done, {
      report,
      event: 'Unmuted Category For User',
      props: { category },
      prune: ({ mutedUsersByCategory = [] }) => {
        if (!mutedUsersByCategory.some(isIt)) keep('mutedUsersByCategory', (muted) => !isIt(muted));
      },
    });
  },

  /** Keeps an item out of the feeds. */
  dismissItem(category?: string, thirdPartyId?: string | number, done?: Answer) {
    if (!category || !thirdPartyId) return;
    const sameSession = session.watch();
    request.put<Changed>(route('dismissItem', { category, thirdPartyId }), {}, (reply) => {
      const { error, contentPreferences } = reply;
      if (!error && contentPreferences && sameSession()) accountState.setCurrentUser({ contentPreferences });
      done?.(reply);
    });
  },

  excludeServices(services: string[], done?: Answer) {
    request.put(route('excludeServices'), { services }, (reply) => done?.(reply));
  },

  logout() {
    PreferenceService.preferences = {};
  },

  /** The kept feed may still show what was hidden, so it goes first. */
  _emitUpdateEvent(change?: { report: FeedbackReport; actionType: string } | '') {
    CacheManager.removeItem(Constants.FEED);
    EventEmitterManager.emit(null, UPDATE_EVENT, ...(change ? [change] : []));
  },
};

const nameOf = ({ user }: FeedbackReport) => user?.firstName ?? '';
