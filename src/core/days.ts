import dayjs, { type Dayjs } from 'dayjs';

const FORM = 'YYYY-MM-DD';

/** A day of the device's own calendar, as "YYYY-MM-DD". Such texts sort by date. */
export const dayOf = (date: Date | Dayjs | string) => dayjs(date).format(FORM);

/** Today, where the device is. */
export const today = () => dayjs().format(FORM);

/** By the calendar, whatever the clocks do in between. */
export const addDays = (day: string, count: number) => dayjs(day).add(count, 'day').format(FORM);

/** Whether a value names a day that exists. */
export const isDay = (value: unknown): value is string =>
  typeof value === 'string' && /^\d{4}-\d\d-\d\d$/.test(value) && dayOf(value) === value;
