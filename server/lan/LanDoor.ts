import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import * as v from 'valibot';
import { type WebSocket, WebSocketServer } from 'ws';
import { readJson } from '../http/body';
import { refuse } from '../live/upgrade';
import { safely } from '../safely';
import { frame } from './frames';
import { Visitor } from './Visitor';

const MAX_FRAME_BYTES = 600_000;
const ENTER_TIMEOUT_MS = 5000;

const isThisMachine = (address = '') => /^(::ffff:)?127\.|^::1$/.test(address);

/**
 * Gives the web app access to devices on the local network. Accepts only signed-in users on this machine, and only
 * while their session is valid. The page must send its session token before anything else.
 */
export class LanDoor {
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: MAX_FRAME_BYTES });
  private readonly tokens = new WeakMap<WebSocket, string>();

  constructor(
    private readonly isSignedIn: (token: string) => boolean,
    private readonly ssdpPort = 1900,
  ) {}

  open(request: IncomingMessage, socket: Duplex, head: Buffer) {
    if (!isThisMachine(request.socket.remoteAddress)) refuse(socket, '403 Forbidden');
    else this.sockets.handleUpgrade(request, socket, head, (page) => this.greet(page));
  }

  closeEnded() {
    for (const page of this.sockets.clients) {
      const token = this.tokens.get(page);
      if (token !== undefined && !this.isSignedIn(token)) page.close();
    }
  }

  close() {
    for (const page of this.sockets.clients) page.terminate();
  }

  private greet(page: WebSocket) {
    const visitor = new Visitor(page, this.ssdpPort);
    const timer = setTimeout(() => this.tokens.has(page) || page.close(), ENTER_TIMEOUT_MS).unref();
    const hear = (data: unknown) => {
      const read = v.safeParse(frame, readJson(String(data), MAX_FRAME_BYTES));
      if (!read.success) return;
      if (read.output.do === 'enter') this.tokens.set(page, read.output.token);
      if (!this.isSignedIn(this.tokens.get(page) ?? '')) page.close();
      else visitor.hear(read.output);
    };
    page.on('message', safely('lan frame', hear));
    page.on('error', () => page.terminate());
    page.on('close', () => {
      clearTimeout(timer);
      visitor.leave();
    });
  }
}
