import dayjs from 'dayjs';
import { track } from '@/core/analytics';
import { REMINDERS } from '@/core/constants/storageKeys';
import type { Item } from '@/core/types';
import { push } from '@/platform/push';
import type { Reminder } from '@/platform/pushNote';
import { CacheManager } from '@/session/cache/CacheManager';
import { reminderOf, reminderTable, type ReminderRow } from './reminderTable';

/** Sets a reminder and remembers that: with its date, or with the given mark. */
function set(row: ReminderRow, mark?: object | null) {
  const reminder = reminderOf(row);
  if (row.event) track(row.event, { date: reminder.date });
  push.schedule(reminder);
  if (mark !== null) CacheManager.setItem(row.id, mark ?? { date: dayjs(reminder.date).format() });
}

/** A reminder is pending when it has no date, or one that is still to come. */
const isPending = (stored: { date?: string } | null) =>
  !!stored && !(stored.date && dayjs(stored.date).isBefore(dayjs()));

interface About {
  category?: string;
  item?: Item;
}

/** Notifications that the app sets for itself, without the server. */
export const reminders = {
  scheduleLocalNotification: (reminder: Reminder) => push.schedule(reminder),
  /** Cancels those with this id, else all. */
  cancelLocalNotifications: (id?: string) => push.cancel(id),

  scheduleRecommendationsReadyReminder: (category: string) => set(reminderTable.recommendationsReady(category), null),
  scheduleEntertainmentReminder(category: string, item?: Item) {
    if (item) set(reminderTable.entertainment(category, item.title ?? ''));
  },
  scheduleDiningReminder: () => set(reminderTable.dining()),
  schedulePodcastReminder: () => set(reminderTable.podcast()),
  scheduleBookReminder: () => set(reminderTable.book()),
  schedulePersonalizedReminder: () => set(reminderTable.personalized(), { set: true }),
  scheduleTVEncourageReminder: (day: string) => set(reminderTable.tvEncourage(day), { set: true, day }),
  schedulePersonalizedRepeatedReminder: () => set(reminderTable.weekly(), { set: true }),

  /** Sets the reminder of a type, unless one is pending. Those on food, books and podcasts count as one. */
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
