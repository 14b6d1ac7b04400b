/** A line over which the service tells what happens. */
export interface Hub {
  stop(): void;
}

/** Listens to one event of a hub. The line comes back by itself when it breaks. */
export async function openHub(
  url: string,
  token: string,
  event: string,
  onMessage: (message: unknown) => void,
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
    .withAutomaticReconnect()
    .build();
  // The client takes what a handler returns for an answer.
  connection.on(event, (message: unknown) => void onMessage(message));
  await connection.start();
  return { stop: () => void connection.stop().catch(() => {}) };
}
