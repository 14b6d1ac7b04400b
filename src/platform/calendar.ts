import { createEventInCalendarAsync, requestCalendarPermissionsAsync } from 'expo-calendar/legacy';
import { Platform } from 'react-native';
import { within } from './settle';

export interface CalendarEvent {
  title: string;
  start: Date;
  end: Date;
  notes?: string;
  location?: string;
}

export interface Calendar {
  /** Whether `add` only downloads a file, which the user has to open. */
  givesFile?: boolean;
  /**
   * Opens the system's form for adding an event to the calendar. Returns whether the user saved the event, or always
   * true on Android, which doesn't report it. Rejects if there is no calendar.
   */
  add(event: CalendarEvent): Promise<boolean>;
}

/** Only iOS before 17 requires permission for the system's own sheet. */
const needsPermission = () => Platform.OS === 'ios' && parseInt(String(Platform.Version), 10) < 17;

export const calendar: Calendar = {
  async add({ title, start, end, notes, location }) {
    if (needsPermission()) await within(requestCalendarPermissionsAsync(), 10 * 60_000);
    const event = { title, startDate: start, endDate: end, notes, location };
    const { action } = await within(createEventInCalendarAsync(event), 10 * 60_000);
    return action === 'saved' || action === 'done'; // Android always returns "done".
  },
};
