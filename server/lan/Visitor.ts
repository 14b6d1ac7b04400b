import { connect, type Socket } from 'node:net';
import type { WebSocket } from 'ws';
import { safely } from '../safely';
import { findServices } from './findServices';
import type { Frame, FrameOf } from './frames';
import { searchPlayers } from './searchPlayers';

const MAX_CONNECTIONS = 8;
const MAX_FOUND = 200;
const CONNECT_TIMEOUT_MS = 10_000;
const REQUEST_TIMEOUT_MS = 5000;
/** Maximum amount of data that may be waiting to be sent to the page. If a device sends more, it is disconnected. */
const MAX_BUFFERED_BYTES = 2_000_000;
const MAX_REPLY_LENGTH = 1_000_000;

/** The connection of one page. It can reach only devices that its own searches have found. */
export class Visitor {
  private readonly lines = new Map<number, Socket>();
  /** "host:port" of televisions and players. */
  private readonly televisions = new Set<string>();
  private readonly players = new Set<string>();
  private endBrowsing = () => {};
  private endSearching = () => {};

  constructor(
    private readonly page: WebSocket,
    private readonly ssdpPort: number,
  ) {}

  hear(frame: Frame) {
    if (frame.do === 'browse') this.browse(frame);
    else if (frame.do === 'stopBrowsing') this.endBrowsing();
    else if (frame.do === 'connect') this.connect(frame);
    else if (frame.do === 'write') this.write(frame);
    else if (frame.do === 'close') this.lines.get(frame.line)?.destroy();
    else if (frame.do === 'search') this.search(frame);
    else if (frame.do === 'stopSearching') this.endSearching();
    else if (frame.do === 'request') void this.request(frame);
  }

  leave() {
    this.endBrowsing();
    this.endSearching();
    for (const line of this.lines.values()) line.destroy();
  }

  private say(say: string, fields: object) {
    if (this.page.readyState === this.page.OPEN) this.page.send(JSON.stringify({ say, ...fields }));
  }

  private browse({ type }: FrameOf<'browse'>) {
    this.endBrowsing();
    this.televisions.clear();
    const end = findServices(
      type,
      (service) => {
        if (this.televisions.size >= MAX_FOUND) return;
        this.televisions.add(`${service.host}:${service.port}`);
        this.say('found', { service });
      },
      (name) => this.say('lost', { name }),
    );
    this.endBrowsing = () => {
      end();
      this.endBrowsing = () => {};
    };
  }

  private connect({ line, host, port }: FrameOf<'connect'>) {
    if (!this.televisions.has(`${host}:${port}`) || this.lines.size >= MAX_CONNECTIONS || this.lines.has(line))
      return this.say('closed', { line, error: 'There is no such device.' });
    const socket = connect({ host, port, keepAlive: true, keepAliveInitialDelay: 3000, noDelay: true });
    this.lines.set(line, socket);
    socket.setTimeout(CONNECT_TIMEOUT_MS, () => socket.destroy(new Error('Connection timed out.')));
    let error: string | undefined;
    socket.on('connect', () => {
      socket.setTimeout(0);
      this.say('opened', { line });
    });
    socket.on(
      'data',
      safely('television', (data: Buffer) => {
        if (this.page.bufferedAmount > MAX_BUFFERED_BYTES) socket.destroy();
        else this.say('data', { line, data: data.toString('base64') });
      }),
    );
    socket.on('error', ({ message }) => (error = message));
    socket.on('close', () => {
      this.lines.delete(line);
      this.say('closed', { line, error });
    });
  }

  private write({ line, text }: FrameOf<'write'>) {
    const socket = this.lines.get(line);
    if (socket) socket.write(text, (error) => !error && this.say('written', { line }));
  }

  private search({ text }: FrameOf<'search'>) {
    this.endSearching();
    const end = searchPlayers(text, this.ssdpPort, (answer) => {
      const url = /^location:\s*(http:\S+)/im.exec(answer.text)?.[1];
      const place = url && URL.canParse(url) ? new URL(url) : undefined;
      // Ignore responses that point to another device.
      if (place?.hostname !== answer.host || this.players.size >= MAX_FOUND) return;
      this.players.add(place.host);
      this.say('answer', { answer });
    });
    this.endSearching = () => {
      end();
      this.endSearching = () => {};
    };
  }

  /**
   * Sends a request to a streaming player and returns the response to the page. The page can't do this itself, because
   * players don't allow cross-origin requests.
   */
  private async request({ line, method, url }: FrameOf<'request'>) {
    const reply = await this.ask(method, url).catch(() => ({ status: 0, text: '' }));
    this.say('reply', { line, ...reply });
  }

  private async ask(method: string, url: string) {
    const { host, protocol } = new URL(url);
    if (protocol !== 'http:' || !this.players.has(host)) throw new Error('There is no such player.');
    const signal = AbortSignal.timeout(REQUEST_TIMEOUT_MS);
    const response = await fetch(url, { method, signal, redirect: 'error' });
    let text = '';
    const decoder = new TextDecoder();
    for await (const part of response.body ?? []) {
      text += decoder.decode(part as Uint8Array, { stream: true });
      if (text.length > MAX_REPLY_LENGTH) throw new Error('The answer is too long.');
    }
    return { status: response.status, text };
  }
}
