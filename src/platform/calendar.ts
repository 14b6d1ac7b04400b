import { createEventInCalendarAsync } from 'expo-calendar/legacy';
import { within } from './settle';

export interface CalendarEvent {
  title: string;
  start: Date;
  end: Date;
  notes?: string;
  location?: string;
}

/** Offers an event for the device's calendar. Tells whether the user kept it; rejects when there is no calendar. */
export interface Calendar {
  add(event: CalendarEvent): Promise<boolean>;
}

export const calendar: Calendar = {
  async add({ title, start, end, notes, location }) {
    const event = { title, startDate: start, endDate: end, notes, location };
    const { action } = await within(createEventInCalendarAsync(event), 10 * 60_000);
    return action === 'saved' || action === 'done'; // Android says "done" for either
  },
};
