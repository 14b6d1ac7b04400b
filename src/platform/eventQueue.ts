import { AppState } from 'react-native';
import { http } from './http';
import { keyValueStore } from './keyValueStore';
import { OWN_KEYS } from './ownKeys';
import { randomId } from './randomId';
import { settings } from './settings';

interface Entry {
  channel: string;
  /** Lets the analytics server recognize an event that is sent again because its response was lost. */
  id: string;
  event: object;
  text?: string;
}

const MAX_BATCH_EVENTS = 100;
/**
 * In characters. Browsers limit how much data a page can send after it has closed, and requests that save the user's
 * changes need part of that limit.
 */
const MAX_BATCH_LENGTH = 30_000;
const SEND_DELAY_MS = 10_000;
const URGENT_SEND_DELAY_MS = 1000;
const MAX_SEND_DELAY_MS = 5 * 60_000;
/** While offline, the oldest events beyond this number are discarded. */
const MAX_STORED_EVENTS = 5000;

const KEPT_KEY = `${OWN_KEYS}events`;
/** In characters. Leaves space for other data in the storage. */
const MAX_STORED_LENGTH = 500_000;

/** Services that track users across apps. Their events wait for the user's permission. */
const TRACKING_CHANNELS = ['attribution', 'appEvents'];
/**
 * Undefined until `answerTracking` is called, because the user may have withdrawn permission since the app last ran.
 */
let mayTrack: boolean | undefined;
const isTracking = ({ channel }: Pick<Entry, 'channel'>) => TRACKING_CHANNELS.includes(channel);

let waiting: Entry[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;
let due = 0;
let sending: Promise<void> | undefined;
let pause = SEND_DELAY_MS;

/** Returns a JSON replacer that omits circular references and converts bigints to text. */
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

/** Serializes an event. Returns an empty string if that fails, so that the event doesn't block the others. */
function write({ event, id }: Entry) {
  const whole = { ...event, eventId: id };
  for (const replacer of [undefined, writable()]) {
    try {
      return JSON.stringify(whole, replacer);
    } catch {
      // Retry with the replacer.
    }
  }
  return '';
}

const textOf = (entry: Entry) => (entry.text ??= write(entry));

/**
 * Sends the events within this time. Waiting collects them into batches, and keeps their serialization from slowing
 * down the response to a tap.
 */
function sendWithin(ms: number) {
  const at = Date.now() + ms;
  if (timer && due <= at) return;
  clearTimeout(timer);
  due = at;
  timer = setTimeout(() => void flushEvents(), ms);
  (timer as unknown as { unref?(): void }).unref?.(); // The timer must not keep a test's process alive.
}

function nextBatch(failedChannels: Set<string>) {
  if (mayTrack === false) waiting = waiting.filter((entry) => !isTracking(entry));
  const batch: Entry[] = [];
  let letters = 0;
  for (const entry of waiting) {
    if (failedChannels.has(entry.channel) || (isTracking(entry) && !mayTrack)) continue;
    if (batch[0] && entry.channel !== batch[0].channel) continue;
    letters += textOf(entry).length + 1;
    if (batch.length && (letters > MAX_BATCH_LENGTH || batch.length === MAX_BATCH_EVENTS)) break;
    batch.push(entry);
  }
  return batch;
}

async function sendAll() {
  const failedChannels = new Set<string>();
  while (waiting.length) {
    if (http.isOffline()) throw new Error('There is no connection.');
    const batch = nextBatch(failedChannels);
    if (!batch[0]) break;
    const { channel } = batch[0];
    const events = batch.map(textOf).filter(Boolean).join(',');
    const token = settings.MIXPANEL_TOKEN ? `"token":${JSON.stringify(settings.MIXPANEL_TOKEN)},` : '';
    const response = await http.send(`${settings.COLLECTOR_URL}/${channel}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: `{${token}"events":[${events}]}`,
      keepalive: events.length <= MAX_BATCH_LENGTH,
    });
    // Skip this channel until the next attempt, so that its failure doesn't delay the events of other channels.
    if (response.status >= 500 || response.status === 429) failedChannels.add(channel);
    else waiting = waiting.filter((entry) => !batch.includes(entry));
  }
  if (failedChannels.size) throw new Error('The collector has rejected some events.');
}

/** Sends all pending events. Never rejects: if the analytics server is unavailable, it retries later. */
export function flushEvents(): Promise<void> {
  clearTimeout(timer);
  timer = undefined;
  sending ??= sendAll()
    .then(
      () => {
        pause = SEND_DELAY_MS;
        if (keptIds.size) void keep();
      },
      () => {
        pause = Math.min(pause * 2, MAX_SEND_DELAY_MS);
        sendWithin(pause);
      },
    )
    .finally(() => void (sending = undefined));
  return sending;
}

/** Call after events that trigger something on the server, so that they don't wait for the next batch. */
export function flushEventsSoon() {
  if (waiting.length) sendWithin(URGENT_SEND_DELAY_MS);
}

/**
 * Call this each time the app starts. Events for services that track users across apps wait for this call. They are
 * then sent if the user allows tracking, and discarded otherwise.
 */
export function answerTracking(isAllowed: boolean) {
  mayTrack = isAllowed;
  if (waiting.length) sendWithin(pause);
}

/** Ids of the stored events that this window has written or read. `keep` preserves those of other windows. */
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

/** Stores pending events, because the app may be closed while it is in the background. */
async function keep() {
  if (!waiting.length && !keptIds.size) return;
  const others = (await readKept()).filter(({ id }) => !keptIds.has(id));
  const own: Pick<Entry, 'channel' | 'id' | 'text'>[] = [];
  let letters = 0;
  // Keep the latest events if not all fit.
  for (const entry of Array.from(waiting).reverse()) {
    const [{ channel, id }, text] = [entry, textOf(entry)];
    letters += text.length;
    if (letters > MAX_STORED_LENGTH) break;
    own.push({ channel, id, text });
  }
  own.reverse();
  keptIds = new Set(own.map(({ id }) => id));
  await keyValueStore.setItem(KEPT_KEY, JSON.stringify([...others, ...own]));
}

/** Loads the events that were still unsent when the app closed, and adds them to the start of the queue. */
async function takeKept() {
  const kept = await readKept();
  // Store an empty list, because `keep` reads this key when the page closes. If the key were missing, the browser would
  // also search its database for it, which takes too long at that moment.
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
  // Only browsers have this event.
  globalThis.addEventListener?.('online', () => void flushEvents());
  void takeKept();
}

export function queueEvent(channel: string, event: object) {
  if (!settings.COLLECTOR_URL || (mayTrack === false && isTracking({ channel }))) return;
  if (!run) begin();
  waiting.push({ channel, event, id: `${run}-${++count}` });
  if (waiting.length > MAX_STORED_EVENTS) waiting.shift();
  sendWithin(pause);
}
