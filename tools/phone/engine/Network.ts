import { WebSocket } from 'ws';
import type { FromApp, ToApp } from '../messages';
import { type Addresses, BUNDLED_HOST, isOfService } from './Addresses';

type Message<Type extends FromApp['type']> = Extract<FromApp, { type: Type }>;

const host = BUNDLED_HOST;

/** The phone's network connection. Requests to the app's own host go to the local service. */
export class Network {
  pending = 0;
  /**
   * Method, URL and status of each completed request. URLs of the service are stored without their host. A failed
   * request has an error message instead of a status.
   */
  readonly requests: [string, string, number | string][] = [];
  private readonly sockets = new Map<number, WebSocket>();

  constructor(
    private readonly addresses: Addresses,
    private readonly send: (message: ToApp) => void,
  ) {}

  async request({ id, url, method, headers, base64 }: Message<'http'>) {
    this.pending++;
    let answer: Pick<Extract<ToApp, { type: 'httpAnswer' }>, 'answer' | 'error'>;
    try {
      const response = await fetch(this.addresses.toService(url), {
        method,
        headers: isOfService(url) ? [...headers, ['host', host]] : headers,
        body: base64 === undefined ? undefined : Buffer.from(base64, 'base64'),
      });
      const body = Buffer.from(await response.arrayBuffer());
      const { status, statusText } = response;
      answer = {
        answer: {
          status,
          statusText,
          url,
          headers: [...response.headers],
          base64: body.toString('base64'),
          text: body.toString(),
        },
      };
    } catch (error) {
      answer = { error: `${(error as Error).message}: ${url}` };
    }
    this.pending--;
    this.requests.push([method, url.split(host).at(-1)!, answer.answer?.status ?? answer.error ?? '']);
    this.send({ type: 'httpAnswer', id, ...answer });
  }

  openSocket({ id, url, protocols, headers }: Message<'openSocket'>) {
    const all = { ...headers, ...(isOfService(url) && { host }) };
    const socket = new WebSocket(this.addresses.toService(url), protocols, { headers: all });
    this.sockets.set(id, socket);
    const tell = (name: string, payload: object) =>
      this.send({ type: 'deviceEvent', name: `websocket${name}`, payload: { id, ...payload } });
    socket.on('open', () => tell('Open', { protocol: socket.protocol }));
    socket.on('message', (data: Buffer, isBinary) =>
      tell('Message', isBinary ? { type: 'binary', data: data.toString('base64') } : { type: 'text', data: `${data}` }),
    );
    socket.on('close', (code, reason) => tell('Closed', { code, reason: String(reason) }));
    socket.on('error', ({ message }) => tell('Failed', { message }));
  }

  sendToSocket({ id, text, base64 }: Message<'sendToSocket'>) {
    const socket = this.sockets.get(id);
    if (socket?.readyState === WebSocket.OPEN) socket.send(text ?? Buffer.from(base64 ?? '', 'base64'));
  }

  closeSocket({ id }: Message<'closeSocket'>) {
    this.sockets.get(id)?.close();
  }

  end() {
    for (const socket of this.sockets.values()) socket.terminate();
  }
}
