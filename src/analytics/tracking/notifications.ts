/*
 * Reports push notifications that arrive or are opened, and changes to the notification settings.
 * The first three methods describe the notification through `notificationProps`; opening the app
 * from one also tells the marketing service. A changed setting is looked up in `SETTINGS`, which
 * supplies its reported name and, for some settings, a marketing attribute to update.
 */
import { track } from '@/core/analytics';
import { marketing } from '@/platform/analytics';
import type { PushNote } from '@/platform/pushNote';
import { notificationProps } from '../groups/notificationProps';
import { neverThrowing } from '../neverThrowing';

/** The settings of the notifications page, by what they are called in reports, and the marketing service's opposite. */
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

/** Notifications that came and were opened, and the user's settings for them. */
export const notifications = neverThrowing({
  receivedPushNotification: ({ notification, extraProps }: About & { extraProps?: object }) =>
    track('Received Push Notification', { ...notificationProps(notification), ...extraProps }),

  openedAppFromPushNotification({ notification }: About) {
    const props = notificationProps(notification);
    track('App Opened From Push Notification', props);
    marketing.event('App opened from push notification', props);
  },

  openedLinkFromNotificationTray: ({ notification }: About) =>
    track('App Link Opened From Notification Tray', notificationProps(notification)),

  reportNotificationSetting({
    setting,
    location,
  }: {
    setting: readonly [key: string, on: unknown];
    location?: string;
  }) {
    // The pair is the setting's key and its new value, where any truthy value counts as on.
    const [key, on] = setting;
    const [type, optOut] = SETTINGS[key] ?? [];
    // An unknown key finds no row and so has no type; a one-element array has no value, which
    // would otherwise read as "Disabled". Neither is reported.
    if (!type || setting.length < 2) return;
    const event = `${on ? 'Enabled' : 'Disabled'} Push Notification in Settings`;
    track(event, { Type: type, ...(location && { Location: location }) });
    // The attribute records opting out, so the value is turned round: switching `newFeatures` on
    // sends `new_features_updates_opt_out` as false, switching it off sends true. Settings without
    // a second entry in their row leave marketing untouched.
    if (optOut) marketing.attribute(optOut, !on);
  },
});
