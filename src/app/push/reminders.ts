import dayjs from 'dayjs';
import { track } from '@/core/analytics';
import { REMINDERS } from '@/core/constants/storageKeys';
import type { Item } from '@/core/types';
import { push } from '@/platform/push';
import type { Reminder } from '@/platform/pushNote';
import { CacheManager } from '@/session/cache/CacheManager';
import { reminderOf, reminderTable, type ReminderRow } from './reminderTable';

/**
 * Schedules a reminder, and stores its date or `mark`, so that the app can tell that it's scheduled. Stores nothing if
 * `mark` is null.
 */
function schedule(row: ReminderRow, mark?: object | null) {
  const reminder = reminderOf(row);
  if (row.event) track(row.event, { date: reminder.date });
  push.schedule(reminder);
  if (mark !== null) CacheManager.setItem(row.id, mark ?? { date: dayjs(reminder.date).format() });
}

/** Whether a stored reminder is still pending. Reminders without a date always are, so they are scheduled only once. */
const isPending = (stored: { date?: string } | null) =>
  !!stored && !(stored.date && dayjs(stored.date).isBefore(dayjs()));

interface About {
  category?: string;
  item?: Item;
}

export const reminders = {
  scheduleLocalNotification: (reminder: Reminder) => push.schedule(reminder),
  /** Cancels the reminders with this id, or all reminders if `id` is missing. */
  cancelLocalNotifications: (id?: string) => push.cancel(id),

  scheduleRecommendationsReadyReminder: (category: string) =>
    schedule(reminderTable.recommendationsReady(category), null),
  scheduleEntertainmentReminder(category: string, item?: Item) {
    if (item) schedule(reminderTable.entertainment(category, item.title ?? ''));
  },
  scheduleDiningReminder: () => schedule(reminderTable.dining()),
  schedulePodcastReminder: () => schedule(reminderTable.podcast()),
  scheduleBookReminder: () => schedule(reminderTable.book()),
  schedulePersonalizedReminder: () => schedule(reminderTable.personalized(), { set: true }),
  scheduleTVEncourageReminder: (day: string) => schedule(reminderTable.tvEncourage(day), { set: true, day }),
  schedulePersonalizedRepeatedReminder: () => schedule(reminderTable.weekly(), { set: true }),

  /** Schedules a reminder unless one of its type is pending. Food, books and podcasts share a type. */
  async scheduleReminderNotification(type: string, { category, item }: About = {}) {
    const own = type === REMINDERS.PERSONALIZED || type === REMINDERS.ENTERTAINMENT;
    const stored = await CacheManager.getItemWithPromise<{ date?: string }>(own ? type : REMINDERS.GENERAL);
    if (isPending(stored)) return;
    const schedule: Record<string, () => void> = {
      [REMINDERS.ENTERTAINMENT]: () => reminders.scheduleEntertainmentReminder(category || 'Movies', item),
      [REMINDERS.DINING]: reminders.scheduleDiningReminder,
      [REMINDERS.BOOKS]: reminders.scheduleBookReminder,
      [REMINDERS.PODCASTS]: reminders.schedulePodcastReminder,
      [REMINDERS.PERSONALIZED]: reminders.schedulePersonalizedReminder,
    };
    schedule[type]?.();
  },
};
