import { keyValueStore } from './keyValueStore';
import { OWN_KEYS } from './ownKeys';
import type { Reminder } from './pushNote';

const KEY = `${OWN_KEYS}reminders`;
const WEEK_MS = 7 * 24 * 3600_000;
/** The longest delay that timers support. */
const MAX_TIMER_MS = 2 ** 31 - 1;

type Stored = Omit<Reminder, 'date'> & { date: number };

let pending: Stored[] = [];
let loaded: Promise<void> | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
let show: (reminder: Stored) => void = () => {};

async function load() {
  const stored = await keyValueStore.getItem(KEY).catch(() => null);
  try {
    const found = JSON.parse(stored ?? '[]') as (Stored | null)[];
    pending = found.filter((reminder): reminder is Stored => Number.isFinite(reminder?.date) && !!reminder?.userInfo);
  } catch {
    pending = [];
  }
}

async function change(next: (all: Stored[]) => Stored[]) {
  await (loaded ??= load());
  pending = next(pending);
  arm();
  await keyValueStore.setItem(KEY, JSON.stringify(pending)).catch(() => {});
}

function arm() {
  clearTimeout(timer);
  const next = Math.min(...pending.map(({ date }) => date));
  if (Number.isFinite(next)) timer = setTimeout(fire, Math.min(Math.max(next - Date.now(), 0), MAX_TIMER_MS));
}

function fire() {
  const now = Date.now();
  const due = pending.filter(({ date }) => date <= now);
  if (!due.length) return arm();
  due.forEach(show);
  void change((all) =>
    all.flatMap((reminder) => {
      if (reminder.date > now) return [reminder];
      const weeks = Math.floor((now - reminder.date) / WEEK_MS) + 1;
      return reminder.repeatType ? [{ ...reminder, date: reminder.date + weeks * WEEK_MS }] : [];
    }),
  );
}

/** Local notifications in browsers. They appear while the page is open, or on the next visit. */
export const webReminders = {
  start(whenDue: (reminder: Stored) => void) {
    show = whenDue;
    void change((all) => all);
  },
  add: (reminder: Reminder) => void change((all) => [...all, { ...reminder, date: reminder.date.getTime() }]),
  cancel: (id?: string) =>
    void change((all) => (id === undefined ? [] : all.filter(({ userInfo }) => userInfo.id !== id))),
};
