import { answerTracking, flushEvents, flushEventsSoon, queueEvent } from './eventQueue';
import { keyValueStore } from './keyValueStore';
import { readOpening } from './opening';
import { OWN_KEYS } from './ownKeys';
import { onInjected, record } from './probe';
import { randomId } from './randomId';

type Props = Record<string, unknown>;

const IDENTITY_KEY = `${OWN_KEYS}analytics`;

/**
 * The user id, which is sent with every event, and the properties that `product` adds to its events. Stored on the
 * device.
 */
let identity: { id: string; superProps: Props } = { id: '', superProps: {} };

function keepIdentity(next: Partial<typeof identity>) {
  identity = { ...identity, ...next };
  keyValueStore.setItem(IDENTITY_KEY, JSON.stringify(identity)).catch(() => {});
}

async function readIdentity() {
  try {
    const stored = JSON.parse((await keyValueStore.getItem(IDENTITY_KEY)) ?? '{}') as Partial<typeof identity>;
    identity = { id: identity.id || stored.id || '', superProps: { ...stored.superProps, ...identity.superProps } };
  } catch {
    // The stored data is unreadable, so start over as on a new device.
  }
  if (!identity.id) keepIdentity({ id: randomId() });
}

function send(channel: string, call: string, ...args: unknown[]) {
  record(channel, call, ...args);
  queueEvent(channel, { call, args, id: identity.id, at: Date.now() });
}

export const product = {
  async init(token: string) {
    record('product', 'init', token);
    await readIdentity();
  },
  track(name: string, props?: object) {
    record('product', 'track', name, props);
    queueEvent('product', { name, props: { ...identity.superProps, ...props }, id: identity.id, at: Date.now() });
  },
  registerSuper(props: object) {
    record('product', 'registerSuper', props);
    keepIdentity({ superProps: { ...identity.superProps, ...props } });
  },
  getSuper: async (): Promise<Props> => ({ ...identity.superProps }),
  people: {
    set: (props: object) => send('product', 'people.set', props),
    union: (name: string, values: unknown[]) => send('product', 'people.union', name, values),
  },
  /** Links the earlier anonymous events to a new user. */
  alias: (userId: string) => send('product', 'alias', userId),
  identify(userId: string) {
    send('product', 'identify', userId);
    keepIdentity({ id: userId });
  },
  /** Call on sign-out. */
  reset() {
    record('product', 'reset');
    keepIdentity({ id: randomId(), superProps: {} });
  },
  setPushToken: (os: string, token: string) => send('product', 'setPushToken', os, token),
  flush: () => void flushEvents(),
};

export const screens = {
  setUserId: (id: string) => send('screens', 'setUserId', id),
  screenView: (screenClass: string, name: string) => send('screens', 'screenView', screenClass, name),
  event: (name: string, props?: object) => send('screens', 'event', name, props),
};

export interface Trace {
  attr(name: string, value: string): void;
  metric(name: string, value: number): void;
  stop(): void;
}

export const traces = {
  async start(name: string): Promise<Trace> {
    const begin = Date.now();
    const attributes: Record<string, string> = {};
    const metrics: Record<string, number> = {};
    record('traces', 'start', name);
    return {
      attr: (key, value) => void (attributes[key] = value),
      metric: (key, value) => void (metrics[key] = value),
      stop: () => send('traces', 'stop', name, { ms: Date.now() - begin, attributes, metrics }),
    };
  },
};

type Answered = (error?: unknown) => void;

/** The marketing service: user profiles and events that trigger campaigns. */
export const marketing = {
  setUser: (id: string) => send('marketing', 'setUser', id),
  /** Sets a standard field: email, firstName, lastName, phoneNumber, dateOfBirth, gender, homeCity. */
  setProfile: (field: string, value: unknown) => send('marketing', 'setProfile', field, value),
  setEmail: (email: string) => marketing.setProfile('email', email),
  attribute(name: string, value: unknown, done?: Answered) {
    send('marketing', 'attribute', name, value);
    done?.();
  },
  addToArray(name: string, value: string, done?: Answered) {
    send('marketing', 'addToArray', name, value);
    done?.();
  },
  removeFromArray(name: string, value: string, done?: Answered) {
    send('marketing', 'removeFromArray', name, value);
    done?.();
  },
  increment(name: string, by = 1, done?: Answered) {
    send('marketing', 'increment', name, by);
    done?.();
  },
  event: (name: string, props?: object) => send('marketing', 'event', name, props),
  flush: flushEventsSoon,
  onPushEvent: (listener: (event: { push_event_type: string }) => void) => onInjected('marketingPush', listener),
};

interface AttributionOptions {
  devKey: string;
  isDebug: boolean;
  /** The app's id in the App Store. Omitted on Android. */
  appId?: string;
}

let hasStarted = false;

/** The attribution service, which finds out which campaign or invitation led the user to the app. */
export const attribution = {
  async init(trackingAllowed: boolean, options: AttributionOptions) {
    hasStarted = true;
    answerTracking(trackingAllowed);
    send('attribution', 'init', trackingAllowed, options);
  },
  hasStarted: () => hasStarted,
  setUserId: (id: string) => send('attribution', 'setUserId', id),
  uninstallToken: (token: string) => send('attribution', 'uninstallToken', token),
  event: (name: string, values?: object) => send('attribution', 'event', name, values),
  /**
   * Returns the campaign or invitation in the URL that opened the app. Only for browsers: on phones, `onInstall` and
   * `onAppOpen` report it.
   */
  opening: readOpening,
  onInstall: (listener: (answer: Props) => void) => onInjected('install', listener),
  onAppOpen: (listener: (answer: Props) => void) => onInjected('appOpen', listener),
};

/** Sends events to Facebook, for the app's ads there. */
export const appEvents = {
  event: (name: string, props?: object) => send('appEvents', 'event', name, props),
};

export const crashes = {
  setUser: async (id: string) => send('crashes', 'setUser', id),
  setAttributes: async (attributes: Record<string, string>) => send('crashes', 'setAttributes', attributes),
  record: ({ name, message, stack }: Error) => send('crashes', 'record', { name, message, stack }),
};
