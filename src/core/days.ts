import dayjs, { type Dayjs } from 'dayjs';

const FORM = 'YYYY-MM-DD';

/** Returns a day in the device's time zone as "YYYY-MM-DD", which sorts by date. */
export const dayOf = (date: Date | Dayjs | string) => dayjs(date).format(FORM);

export const today = () => dayjs().format(FORM);

export const addDays = (day: string, count: number) => dayjs(day).add(count, 'day').format(FORM);

/** Whether a value is a valid day, such as "2026-02-28" but not "2026-02-30". */
export const isDay = (value: unknown): value is string =>
  typeof value === 'string' && /^\d{4}-\d\d-\d\d$/.test(value) && dayOf(value) === value;
