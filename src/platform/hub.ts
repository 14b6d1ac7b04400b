import { within } from './settle';

/** A line over which the service tells what happens. */
export interface Hub {
  /** Says something to the service. What is said while the line is broken is lost. */
  send(name: string, message?: object): void;
  stop(): void;
}

/** The ticket that is there already, then a new one each time. */
export function ticketsFrom(first: string, again: () => Promise<string | undefined>) {
  let next: string | undefined = first;
  return async () => {
    const ticket = next ?? (await again()) ?? '';
    next = undefined;
    return ticket;
  };
}

interface LineOptions {
  /** The line is broken, and tries to come back. */
  onBreak?(): void;
  /** It is back: the time to catch up with what was missed. */
  onReturn?(): void;
}

/** What is done with each kind of message, by its name. */
export type HubListeners = Record<string, (message: never) => void>;

/** Most breaks are short; after a minute it is the service that is away, and need not be asked so often. */
const SHORT_MS = 60_000;
const PAUSE_MS = 3000;
const LONGEST_PAUSE_MS = 30_000;
/** The service says something every 5 s; a line that is silent for longer than this has broken without a word. */
const SILENT_MS = 12_000;

/** Most starts of the app need no line, so what opens one is fetched late: already while its address is asked for. */
export const fetchClient = () => import('@microsoft/signalr');

/**
 * Opens a line, or rejects. One that breaks later comes back by itself, however long that takes. It asks for its ticket
 * each time, since a service that was started anew knows none of the old ones.
 */
export async function openHub(
  url: string,
  ticket: () => string | Promise<string>,
  listeners: HubListeners,
  { onBreak, onReturn }: LineOptions = {},
): Promise<Hub> {
  const { HttpTransportType, HubConnectionBuilder, LogLevel } = await fetchClient();
  const connection = new HubConnectionBuilder()
    .withUrl(url, {
      skipNegotiation: true,
      transport: HttpTransportType.WebSockets,
      accessTokenFactory: ticket,
    })
    .configureLogging(LogLevel.None)
    .withServerTimeout(SILENT_MS)
    // Left to itself the client gives up after 42 s.
    .withAutomaticReconnect({
      nextRetryDelayInMilliseconds: ({ previousRetryCount, elapsedMilliseconds }) =>
        Math.min(1000 * 2 ** previousRetryCount, elapsedMilliseconds < SHORT_MS ? PAUSE_MS : LONGEST_PAUSE_MS),
    })
    .build();
  for (const [name, listener] of Object.entries(listeners)) {
    // The client takes what a handler returns for an answer.
    connection.on(name, (message: unknown) => void listener(message as never));
  }
  if (onBreak) connection.onreconnecting(onBreak);
  if (onReturn) connection.onreconnected(onReturn);
  const stop = () => void connection.stop().catch(() => {});
  try {
    await within(connection.start(), 30_000);
  } catch (error) {
    stop();
    throw error;
  }
  const send = (name: string, message: object = {}) => void connection.send(name, message).catch(() => {});
  return { send, stop };
}
