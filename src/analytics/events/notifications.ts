import type { PushNote } from '@/platform/pushNote';
import { event, inSequence, members } from '../event';
import { notificationProps } from '../groups/notificationProps';
import { extraProps, origin, user } from '../parts';
import { telemetry } from '../telemetry';
import { marketingEvents } from './marketing';

/** The label of each notification setting, and the marketing service's opt-out attribute for it, if there is one. */
const SETTINGS: Record<string, [type: string, optOut?: string]> = {
  messagesAndComments: ['Messages and Comments'],
  followersAndFollow: ['New followers and follow requests'],
  newAsks: ['New asks from people I follow'],
  askReplies: ['Replies to my asks'],
  recsHelping: ['See how my recs help others'],
  listUpdates: ['Updates to my lists'],
  newFeatures: ['New features and updates', 'new_features_updates_opt_out'],
  missedNotifications: ['Missed notification emails'],
  usernameAtMentions: ['Username @ mentions'],
  experienceContent: ['TV, Book and Podcast content', 'new_content_opt_out'],
  newTrendingPostsInGroups: ['Trending Group Posts', 'new_trending_posts_in_groups_opt_out'],
  newTrendingEventsInGroups: ['Trending Live Events', 'new_trending_events_in_groups_opt_out'],
  newDiscussionsInGroups: ['New Public Group Discussions'],
  newEventsInGroups: ['New Public Group Events'],
  newAsksInGroups: ['New Public Group Asks'],
  newDiscussionsFollowing: ['New Discussions from People I follow'],
  newEventsFollowing: ['New Events from People I follow'],
  myDiscussionUpdates: ['Likes and Comments on my Discussions'],
};

interface About {
  notification: PushNote;
}

const notification = (about: About) => notificationProps(about.notification);
const switched = (what: string, on: unknown) => `${on ? 'Enabled' : 'Disabled'} ${what}`;

/** Tells the marketing service whether the user wants notifications of this kind, if the service sends any. */
function setMarketingOptOut(key: string, on: unknown) {
  const [, optOut] = SETTINGS[key] ?? [];
  if (optOut) telemetry.setBrazeUserProperties({ [optOut]: !on });
}

const location = (about: { location?: string }) => about.location && { Location: about.location };

export const notificationEvents = members({
  receivedPushNotification: event('Received Push Notification', notification, extraProps),
  openedAppFromPushNotification: inSequence(event('App Opened From Push Notification', notification), (about: About) =>
    marketingEvents._lpTrackOpenedAppFromPushNotification(about.notification),
  ),
  openedLinkFromNotificationTray: event('App Link Opened From Notification Tray', notification),
  updatedPermissionFromTodayCard: event('Notification Permission - Registered from Today Card', user),

  reportNotificationSetting(about: { setting: readonly [key: string, on: unknown]; location?: string }) {
    const [key, on] = about.setting;
    const [type] = SETTINGS[key] ?? [];
    if (!type || about.setting.length < 2) return;
    event(switched('Push Notification in Settings', on), { Type: type }, location(about) || {})();
    setMarketingOptOut(key, on);
  },
  setMarketingOptOut,
  reportStreamingSetting: event(
    ({ setting }: { setting?: unknown }) => switched('Today Streaming Services', setting),
    ({ provider }: { provider?: string }) => ({ Service: provider }),
    location,
  ),
  openedManageTodayPicks: event('Manage Today Picks', user, origin),
  disabledTodayQuizzes: inSequence(event('Disabled Today Quizzes'), marketingEvents._lpTrackDisabledTodayQuizzes),
  enabledTodayQuizzes: inSequence(event('Enabled Today Quizzes'), marketingEvents._lpTrackEnabledTodayQuizzes),
});
