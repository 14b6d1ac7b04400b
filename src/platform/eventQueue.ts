import { AppState } from 'react-native';
import { http } from './http';
import { keyValueStore } from './keyValueStore';
import { OWN_KEYS } from './ownKeys';
import { randomId } from './randomId';
import { settings } from './settings';

interface Entry {
  channel: string;
  /** By which the collector knows an event that it has already, since its answer may have been lost. */
  id: string;
  event: object;
  /** The event as it is sent, once it has been written. */
  text?: string;
}

const BATCH = 100;
/** Browsers send little after the page has closed, and what the user did needs some of it. */
const BATCH_LETTERS = 30_000;
const SOON_MS = 10_000;
const HURRIED_MS = 1000;
const LATEST_MS = 5 * 60_000;
/** Without a connection the oldest events are given up first. */
const MOST_KEPT = 5000;

const KEPT_KEY = `${OWN_KEYS}events`;
/** The store has other things to hold. */
const KEPT_LETTERS = 500_000;

let waiting: Entry[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;
let due = 0;
let sending: Promise<void> | undefined;
let pause = SOON_MS;

/** Leaves out what can't be written: the second mention of a record that contains itself, numbers beyond JSON. */
function writable() {
  const around: unknown[] = [];
  return function (this: unknown, _name: string, value: unknown) {
    while (around.length && around.at(-1) !== this) around.pop();
    if (typeof value === 'bigint') return String(value);
    if (!value || typeof value !== 'object') return value;
    if (around.includes(value)) return undefined;
    around.push(value);
    return value;
  };
}

/** An event that nothing can be made of is an empty text: it must not hold up the others. */
function write({ event, id }: Entry) {
  const whole = { ...event, eventId: id };
  for (const replacer of [undefined, writable()]) {
    try {
      return JSON.stringify(whole, replacer);
    } catch {
      // tried again without what is in the way
    }
  }
  return '';
}

const textOf = (entry: Entry) => (entry.text ??= write(entry));

/** Nobody who presses a button waits for its events to be packed. */
function sendWithin(ms: number) {
  const at = Date.now() + ms;
  if (timer && due <= at) return;
  clearTimeout(timer);
  due = at;
  timer = setTimeout(() => void flushEvents(), ms);
  (timer as unknown as { unref?(): void }).unref?.(); // must not keep a test's process alive
}

/** The next events of one channel, as many as go on their way together. */
function nextBatch() {
  const batch: Entry[] = [];
  let letters = 0;
  for (const entry of waiting) {
    if (entry.channel !== waiting[0]!.channel) continue;
    letters += textOf(entry).length + 1;
    if (batch.length && (letters > BATCH_LETTERS || batch.length === BATCH)) break;
    batch.push(entry);
  }
  return batch;
}

async function sendAll() {
  while (waiting.length) {
    if (http.isOffline()) throw new Error('There is no connection.');
    const batch = nextBatch();
    const { channel } = batch[0]!;
    const events = batch.map(textOf).filter(Boolean).join(',');
    const token = settings.MIXPANEL_TOKEN ? `"token":${JSON.stringify(settings.MIXPANEL_TOKEN)},` : '';
    const response = await http.send(`${settings.COLLECTOR_URL}/${channel}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: `{${token}"events":[${events}]}`,
      keepalive: events.length <= BATCH_LETTERS,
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
      () => {
        pause = SOON_MS;
        if (keptIds.size) void keep();
      },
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

/** Which of the kept events are known here. Another window may have left some too. */
let keptIds = new Set<string>();

async function readKept(): Promise<Entry[]> {
  try {
    const kept: unknown = JSON.parse((await keyValueStore.getItem(KEPT_KEY)) ?? '[]');
    const isEntry = (one: Partial<Entry> | null) =>
      [one?.channel, one?.id, one?.text].every((field) => field && typeof field === 'string');
    return Array.isArray(kept) ? kept.filter(isEntry) : [];
  } catch {
    return [];
  }
}

/** Keeps what waits on the device, since the app may never come back from the background. */
async function keep() {
  if (!waiting.length && !keptIds.size) return;
  const others = (await readKept()).filter(({ id }) => !keptIds.has(id));
  const own: Pick<Entry, 'channel' | 'id' | 'text'>[] = [];
  let letters = 0;
  // The newest ones, where there is no room for all.
  for (const entry of Array.from(waiting).reverse()) {
    const [{ channel, id }, text] = [entry, textOf(entry)];
    letters += text.length;
    if (letters > KEPT_LETTERS) break;
    own.push({ channel, id, text });
  }
  own.reverse();
  keptIds = new Set(own.map(({ id }) => id));
  await keyValueStore.setItem(KEPT_KEY, JSON.stringify([...others, ...own]));
}

/** What an earlier run could not send goes first. */
async function takeKept() {
  const kept = await readKept();
  // A browser looks for a missing list in its database, and a page that closes has no time left for that.
  if (!kept.length) void keyValueStore.setItem(KEPT_KEY, '[]').catch(() => {});
  kept.forEach(({ id }) => keptIds.add(id));
  waiting = [...kept.map((entry) => ({ ...entry, event: {} })), ...waiting];
}

let run = '';
let count = 0;

function begin() {
  run = randomId();
  AppState.addEventListener('change', (state) => {
    if (state === 'active') return;
    void flushEvents();
    void keep().catch(() => {});
  });
  // Only browsers have it, and only they know the moment.
  globalThis.addEventListener?.('online', () => void flushEvents());
  void takeKept();
}

/** Keeps an event for the next batch to its channel. Without a collector in the settings nothing is kept or sent. */
export function queueEvent(channel: string, event: object) {
  if (!settings.COLLECTOR_URL) return;
  if (!run) begin();
  waiting.push({ channel, event, id: `${run}-${++count}` });
  if (waiting.length > MOST_KEPT) waiting.shift();
  sendWithin(pause);
}
