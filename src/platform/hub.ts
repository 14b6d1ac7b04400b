import { within } from './settle';

/** A connection over which the server pushes messages. */
export interface Hub {
  /** Sends a message to the server. Messages that are sent while disconnected are lost. */
  send(name: string, message?: object): void;
  stop(): void;
}

/**
 * Returns the `ticket` function for `openHub`. It uses `first`, the ticket that came with the URL, for the first
 * connection and requests a new one for each later attempt.
 */
export function ticketsFrom(first: string, again: () => Promise<string | undefined>) {
  let next: string | undefined = first;
  return async () => {
    const ticket = next ?? (await again()) ?? '';
    next = undefined;
    return ticket;
  };
}

interface LineOptions {
  /** Called when the connection is lost. Reconnecting is automatic. */
  onBreak?(): void;
  /** Called after a reconnect, so that missed messages can be fetched. */
  onReturn?(): void;
}

export type HubListeners = Record<string, (message: never) => void>;

/**
 * Most interruptions end within minutes, for example when the user leaves a tunnel. After this time, the server itself
 * is probably down, so retries are less frequent.
 */
const FREQUENT_RETRIES_MS = 10 * 60_000;
const MAX_EARLY_RETRY_DELAY_MS = 3000;
const MAX_RETRY_DELAY_MS = 30_000;
/** The server sends something every 5 s. After this time without messages, the connection counts as lost. */
const SERVER_TIMEOUT_MS = 12_000;

/** Loads the SignalR library. Call this while the URL is still being requested, so that the connection opens sooner. */
export const fetchClient = () => within(import('@microsoft/signalr'), 30_000);

/**
 * Opens a connection, or rejects. If the connection is lost later, it reconnects automatically, without a time limit.
 * Each attempt calls `ticket`, because a restarted server doesn't know the old tickets.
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
    .withServerTimeout(SERVER_TIMEOUT_MS)
    // By default, SignalR stops reconnecting after 42 s.
    .withAutomaticReconnect({
      nextRetryDelayInMilliseconds: ({ previousRetryCount, elapsedMilliseconds }) =>
        Math.min(
          1000 * 2 ** previousRetryCount,
          elapsedMilliseconds < FREQUENT_RETRIES_MS ? MAX_EARLY_RETRY_DELAY_MS : MAX_RETRY_DELAY_MS,
        ),
    })
    .build();
  for (const [name, listener] of Object.entries(listeners)) {
    // `void`, because the client treats a returned value as a response.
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
