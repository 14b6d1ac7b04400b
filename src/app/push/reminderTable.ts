import dayjs, { type Dayjs } from 'dayjs';
import { REMINDERS } from '@/core/constants/storageKeys';
import type { Reminder } from '@/platform/pushNote';

interface Row {
  id: string;
  title: string;
  message: string;
  link?: string;
  when(now: Dayjs): Dayjs;
  everyWeek?: boolean;
  /** Name of the analytics event. */
  event?: string;
}

const at = (day: Dayjs, hour: number) => day.startOf('day').hour(hour);

/** Returns the given hour tomorrow, or the day after tomorrow if that hour has already passed today. */
const tomorrowAt = (hour: number) => (now: Dayjs) => at(now.add(now.hour() < hour ? 1 : 2, 'day'), hour);

/** Returns the first Tuesday that is at least four days away. */
const nextTuesday = (now: Dayjs) => at(now.add(((12 - now.day()) % 7) + 4, 'day'), 10);

const nextFriday = (now: Dayjs) => at(now.day(now.day() < 5 ? 5 : 12), 17);

export const reminderTable = {
  recommendationsReady: (category: string): Row => ({
    id: REMINDERS.RECOMMENDATIONS_READY,
    title: 'Your recommendations are ready',
    message: 'Open to see picks personalized just for you.',
    link: `lastOpportunity/${category}`,
    when: (now) => now.add(15, 'minute'),
    event: 'Scheduled Recommendations Reminder Notification',
  }),
  entertainment: (category: string, title: string): Row => ({
    id: REMINDERS.ENTERTAINMENT,
    title: `This week you saved ${title} 👏🍿`,
    message: 'Check it off your to-do list this weekend!',
    link: `saves/${category}`,
    when: nextFriday,
    event: 'Scheduled TV & Movies Reminder Notification',
  }),
  dining: (): Row => ({
    id: REMINDERS.GENERAL,
    title: 'Where to eat? 🤔',
    message: "Check out what's on your Korvanta dining list!",
    link: 'saves/Restaurants',
    when: (now) => at(now.add(1, 'day'), 17),
    event: 'Scheduled Eating Reminder Notification',
  }),
  podcast: (): Row => ({
    id: REMINDERS.GENERAL,
    title: 'Need something to listen to?',
    message: 'Check out the podcasts you saved!',
    link: 'saves/Podcasts',
    when: tomorrowAt(8),
    event: 'Scheduled Podcast Reminder Notification',
  }),
  book: (): Row => ({
    id: REMINDERS.GENERAL,
    title: 'Need a new book to read? 📖',
    message: 'Check out the books you saved!',
    link: 'saves/Books',
    when: tomorrowAt(21),
    event: 'Scheduled Book Reminder Notification',
  }),
  personalized: (): Row => ({
    id: REMINDERS.PERSONALIZED,
    title: 'Your daily recs are ready.',
    message: 'Check them out!',
    when: tomorrowAt(10),
    event: 'Scheduled Personalized Reminder Notification',
  }),
  tvEncourage: (day: string): Row => ({
    id: REMINDERS.TV_ENCOURAGE,
    title: 'Connect Korvanta to your TV',
    message: 'This is your reminder to download the Korvanta TV and to connect your watchlist.',
    link: 'today/screenplay/tvauthmodal',
    when: (now) => at(now.add((now.hour() < 21 ? 0 : 1) + (day === 'Today' ? 0 : 1), 'day'), 21),
  }),
  weekly: (): Row => ({
    id: REMINDERS.PERSONALIZED_REPEATED,
    title: 'Your weekly recs are ready.',
    message: 'Check them out!',
    when: nextTuesday,
    everyWeek: true,
    event: 'Scheduled Personalized Repeated Reminder Notification',
  }),
};

export function reminderOf({ id, title, message, link, when, everyWeek }: Row, now = dayjs()): Reminder {
  const words = { title, body: message };
  return {
    title,
    message,
    userInfo: { id, ...(link && { app_link: link }), isLocal: true, message: words },
    date: when(now).toDate(),
    ...(everyWeek && { repeatType: 'week' }),
  };
}

export type ReminderRow = Row;
