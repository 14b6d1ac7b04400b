import dayjs from 'dayjs';
import { REMINDERS } from '@/core/constants/storageKeys';
import { push } from '@/platform/push';
import { CacheManager } from '@/session/cache/CacheManager';
import { reminders } from './reminders';
import { reminderOf, reminderTable } from './reminderTable';

const { book, podcast, dining, weekly, entertainment, tvEncourage, recommendationsReady } = reminderTable;

// 2024-05-05 was a Sunday.
test.each([
  ['book', book(), '2024-05-08 09:30', '2024-05-09 21:00'],
  ['book, late', book(), '2024-05-08 22:00', '2024-05-10 21:00'],
  ['podcast', podcast(), '2024-05-08 07:59', '2024-05-09 08:00'],
  ['dining', dining(), '2024-05-31 23:00', '2024-06-01 17:00'],
  ['entertainment on a Thursday', entertainment('Movies', 'Dune'), '2024-05-09 18:00', '2024-05-10 17:00'],
  ['entertainment on a Friday', entertainment('Movies', 'Dune'), '2024-05-10 10:00', '2024-05-17 17:00'],
  ['entertainment on a Saturday', entertainment('Movies', 'Dune'), '2024-05-11 10:00', '2024-05-17 17:00'],
  ['TV today', tvEncourage('Today'), '2024-05-08 20:00', '2024-05-08 21:00'],
  ['TV tomorrow, late', tvEncourage('Tomorrow'), '2024-05-08 21:00', '2024-05-10 21:00'],
  ['recommendations', recommendationsReady('Books'), '2024-05-08 23:50', '2024-05-09 00:05'],
  ['weekly on a Sunday', weekly(), '2024-05-05 12:00', '2024-05-14 10:00'],
  ['weekly on a Monday', weekly(), '2024-05-06 12:00', '2024-05-14 10:00'],
  ['weekly on a Friday', weekly(), '2024-05-10 12:00', '2024-05-14 10:00'],
  ['weekly on a Saturday', weekly(), '2024-05-11 12:00', '2024-05-21 10:00'],
])('schedules the reminder for the right time: %s', (_name, row, now, date) => {
  expect(dayjs(reminderOf(row, dayjs(now)).date).format('YYYY-MM-DD HH:mm')).toBe(date);
});

test('schedules only one reminder for food, books and podcasts at a time', async () => {
  const schedule = jest.spyOn(push, 'schedule').mockImplementation(() => {});
  await reminders.scheduleReminderNotification(REMINDERS.DINING);
  await reminders.scheduleReminderNotification(REMINDERS.BOOKS);
  CacheManager.setItem(REMINDERS.GENERAL, { date: dayjs().subtract(1, 'minute').format() });
  await reminders.scheduleReminderNotification(REMINDERS.BOOKS);
  await reminders.scheduleReminderNotification(REMINDERS.PERSONALIZED);
  await reminders.scheduleReminderNotification(REMINDERS.PERSONALIZED);
  await reminders.scheduleReminderNotification(REMINDERS.ENTERTAINMENT); // Without an item, nothing is scheduled.
  expect(schedule.mock.calls.map(([{ userInfo }]) => userInfo.app_link)).toEqual([
    'saves/Restaurants',
    'saves/Books',
    undefined,
  ]);
});
