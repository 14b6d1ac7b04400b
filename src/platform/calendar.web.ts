import type { Calendar, CalendarEvent } from './calendar';
import { download } from './download';
import { record } from './probe';
import { randomId } from './randomId';

const time = (date: Date) => date.toISOString().replace(/[-:]|\.\d+/g, '');
const text = (value = '') => value.replace(/[\\;,]/g, '\\$&').replace(/\r?\n/g, '\\n');

export const calendarFile = ({ title, start, end, notes, location }: CalendarEvent) =>
  [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Korvanta//EN',
    'BEGIN:VEVENT',
    `UID:${randomId()}@korvanta`,
    `DTSTAMP:${time(new Date())}`,
    `DTSTART:${time(start)}`,
    `DTEND:${time(end)}`,
    `SUMMARY:${text(title)}`,
    ...(notes ? [`DESCRIPTION:${text(notes)}`] : []),
    ...(location ? [`LOCATION:${text(location)}`] : []),
    'END:VEVENT',
    'END:VCALENDAR',
    '',
  ].join('\r\n');

export const calendar: Calendar = {
  givesFile: true,
  async add(event) {
    record('calendar', 'add', event);
    download(new Blob([calendarFile(event)], { type: 'text/calendar' }), 'event.ics');
    return true;
  },
};
