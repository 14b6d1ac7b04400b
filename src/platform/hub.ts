import { within } from './settle';

/** A line over which the service tells what happens. */
export interface Hub {
  stop(): void;
}

/** What is done with each kind of message, by its name. */
export type HubListeners = Record<string, (message: unknown) => void>;

const LONGEST_PAUSE_MS = 30_000;

/**
 * Opens a line, or rejects. One that breaks later comes back by itself, however long that takes; `onReturn` then catches
 * up with what was missed.
 */
export async function openHub(
  url: string,
  token: string,
  listeners: HubListeners,
  onReturn?: () => void,
): Promise<Hub> {
  // Fetched when the first line opens: most starts of the app need none.
  const { HttpTransportType, HubConnectionBuilder, LogLevel } = await import('@microsoft/signalr');
  const connection = new HubConnectionBuilder()
    .withUrl(url, {
      skipNegotiation: true,
      transport: HttpTransportType.WebSockets,
      accessTokenFactory: () => token,
    })
    .configureLogging(LogLevel.None)
    // Left to itself the client gives up after 42 s.
    .withAutomaticReconnect({
      nextRetryDelayInMilliseconds: ({ previousRetryCount }) =>
        Math.min(1000 * 2 ** previousRetryCount, LONGEST_PAUSE_MS),
    })
    .build();
  for (const [name, listener] of Object.entries(listeners)) {
    // The client takes what a handler returns for an answer.
    connection.on(name, (message: unknown) => void listener(message));
  }
  if (onReturn) connection.onreconnected(onReturn);
  const stop = () => void connection.stop().catch(() => {});
  try {
    await within(connection.start(), 30_000);
  } catch (error) {
    stop();
    throw error;
  }
  return { stop };
}
