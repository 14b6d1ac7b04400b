import dayjs, { type ConfigType } from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import calendar from 'dayjs/plugin/calendar';

dayjs.extend(advancedFormat);
dayjs.extend(calendar);

const DATE_FORMAT = 'MMM Do [at] h:mm a';

/** Returns the day and time, for example "Tomorrow at 7:30 PM" or "Mar 5th at 7:30 pm". */
export const calendarTime = (date?: ConfigType) =>
  dayjs(date).isValid() ? dayjs(date).calendar(null, { sameElse: DATE_FORMAT }) : '';

/** Like `calendarTime`, but only the time if the date is today, such as "7:30 pm". */
export const startTimeText = (date?: ConfigType) =>
  dayjs(date).isValid() ? dayjs(date).calendar(null, { sameDay: 'h:mm a', sameElse: DATE_FORMAT }) : '';
