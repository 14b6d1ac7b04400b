import { AppState } from 'react-native';
import { http } from './http';
import { settings } from './settings';

interface Entry {
  channel: string;
  event: object;
}

const BATCH = 100;
const SOON_MS = 10_000;
const HURRIED_MS = 1000;
const LATEST_MS = 5 * 60_000;
/** Without a connection the oldest events are given up first. */
const MOST_KEPT = 5000;

let waiting: Entry[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;
let due = 0;
let sending: Promise<void> | undefined;
let pause = SOON_MS;

/** Nobody who presses a button waits for its events to be packed. */
function sendWithin(ms: number) {
  const at = Date.now() + ms;
  if (timer && due <= at) return;
  clearTimeout(timer);
  due = at;
  timer = setTimeout(() => void flushEvents(), ms);
  (timer as unknown as { unref?(): void }).unref?.(); // must not keep a test's process alive
}

async function sendAll() {
  while (waiting.length) {
    const { channel } = waiting[0]!;
    const batch = waiting.filter((entry) => entry.channel === channel).slice(0, BATCH);
    const body = JSON.stringify({
      token: settings.MIXPANEL_TOKEN || undefined,
      events: batch.map(({ event }) => event),
    });
    const response = await http.send(`${settings.COLLECTOR_URL}/${channel}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body,
      keepalive: body.length < 60_000, // also after the page has closed; browsers take no more than this
    });
    if (response.status >= 500) throw new Error(`The collector answered ${response.status}.`);
    waiting = waiting.filter((entry) => !batch.includes(entry));
  }
}

/** Sends what waits. What the collector did not take stays and is sent later. Never rejects. */
export function flushEvents(): Promise<void> {
  clearTimeout(timer);
  timer = undefined;
  sending ??= sendAll()
    .then(
      () => void (pause = SOON_MS),
      () => {
        pause = Math.min(pause * 2, LATEST_MS);
        sendWithin(pause);
      },
    )
    .finally(() => void (sending = undefined));
  return sending;
}

/** Sends what waits in a moment, for events that start something at the other end. */
export function hurryEvents() {
  if (waiting.length) sendWithin(HURRIED_MS);
}

let watching = false;

/** Keeps an event for the next batch to its channel. Without a collector in the settings nothing is kept or sent. */
export function queueEvent(channel: string, event: object) {
  if (!settings.COLLECTOR_URL) return;
  if (!watching) AppState.addEventListener('change', (state) => state !== 'active' && void flushEvents());
  watching = true;
  waiting.push({ channel, event });
  if (waiting.length > MOST_KEPT) waiting.shift();
  sendWithin(pause);
}
