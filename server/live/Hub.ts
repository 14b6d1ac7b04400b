import { randomBytes } from 'node:crypto';
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import * as v from 'valibot';
import { type WebSocket, WebSocketServer } from 'ws';
import type { Pushes } from '@/api/pushes';
import type { Storage } from '../data/Storage';
import { readJson } from '../http/body';
import { type Call, me } from '../http/Call';
import { originOf, withHost } from '../http/ownAddress';
import { safely } from '../safely';
import { refuse } from './upgrade';

interface Ticket {
  userId: string;
  room: string;
  /** Token of the session that requested the ticket. The ticket expires with it. */
  token: string;
}

export interface Connection extends Ticket {
  push<Name extends keyof Pushes>(name: Name, message: Pushes[Name]): void;
  close(): void;
}

export interface RoomHandler {
  enter?(connection: Connection): void;
  receive?(connection: Connection, target: string, payload: unknown): void;
  /** `byChoice` is false if the connection was lost instead of closed. */
  leave?(connection: Connection, byChoice: boolean): void;
}

/** Marks the end of each JSON value. A socket message can contain several. */
const END = '\u001e';
const PING_INTERVAL_MS = 5000;
/** After this time without data from the app, the connection counts as lost. */
const CLIENT_TIMEOUT_MS = 35_000;
/** After a message to a room, further ones are collected for this long and then sent together. */
const BATCH_WINDOW_MS = 100;
const MAX_BYTES = 100_000;
const MAX_TICKETS = 10_000;
const HANDSHAKE = '{}';
/** Close codes of sockets that the browser or the app has closed on purpose. */
const CLOSED_BY_CHOICE = [1000, 1001, 1005];
enum Type {
  Invocation = 1,
  Ping = 6,
}

const INVOCATION = v.object({
  type: v.literal(Type.Invocation),
  target: v.pipe(v.string(), v.maxLength(50)),
  arguments: v.pipe(v.array(v.unknown()), v.maxLength(1)),
});

const frameOf = (target: string, payload: unknown) =>
  JSON.stringify({ type: Type.Invocation, target, arguments: [payload] }) + END;

/**
 * Pushes messages to the users in a room, which belongs to an ask, a live event or a voice channel. Users need a ticket
 * to enter. The name of a room starts with its kind, such as "event/…".
 */
export class Hub {
  private readonly tickets = new Map<string, Ticket>();
  private readonly rooms = new Map<string, Map<WebSocket, Connection>>();
  private readonly lastSeen = new WeakMap<WebSocket, number>();
  /** The origin at which each client reaches the service. */
  private readonly origins = new WeakMap<WebSocket, string>();
  private readonly batches = new Map<string, string[]>();
  private readonly handlers = new Map<string, RoomHandler>();
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: MAX_BYTES });
  private readonly pings = setInterval(
    safely('hub ping', () => this.ping()),
    PING_INTERVAL_MS,
  ).unref();

  constructor(
    private readonly isSignedIn: (token: string) => boolean,
    private readonly onceSaved: Storage['onceSaved'],
  ) {}

  register(kind: string, handler: RoomHandler) {
    this.handlers.set(kind, handler);
  }

  /** Returns the URL for connecting to a room, and a ticket for the user who sent the request. */
  admit(call: Call, room: string) {
    const accessToken = randomBytes(18).toString('hex');
    if (this.tickets.size >= MAX_TICKETS) this.tickets.delete([...this.tickets.keys()][0] ?? '');
    this.tickets.set(accessToken, { userId: me(call)._id, room, token: call.token ?? '' });
    return { url: '/hub/', accessToken };
  }

  push<Name extends keyof Pushes>(room: string, name: Name, message: Pushes[Name], to?: string[]) {
    const frame = frameOf(name, message);
    this.onceSaved(() => this.deliver(room, frame, to));
  }

  private deliver(room: string, frame: string, to?: string[]) {
    const batch = this.batches.get(room);
    if (!to && batch) return void batch.push(frame);
    if (!to) this.startBatch(room);
    else this.flush(room);
    const connections = [...(this.rooms.get(room) ?? [])].filter(([, { userId }]) => !to || to.includes(userId));
    this.send(
      frame,
      connections.map(([socket]) => socket),
    );
  }

  /** Sends a message with the host added to its picture URLs, because phones can't load relative ones. */
  private send(frame: string, sockets: Iterable<WebSocket>) {
    const frames = new Map<string, string>();
    for (const socket of sockets) {
      const origin = this.origins.get(socket) ?? '';
      const text = frames.get(origin) ?? withHost(frame, origin);
      frames.set(origin, text);
      socket.send(text);
    }
  }

  /**
   * Collects messages to the room for a moment, because sending each one separately would be too slow in a full room.
   */
  private startBatch(room: string) {
    this.batches.set(room, []);
    const release = () => {
      if (this.flush(room)) this.startBatch(room);
      else this.batches.delete(room);
    };
    setTimeout(safely('hub batch', release), BATCH_WINDOW_MS).unref();
  }

  private flush(room: string) {
    const frames = this.batches.get(room)?.splice(0) ?? [];
    if (frames.length) this.send(frames.join(''), this.rooms.get(room)?.keys() ?? []);
    return frames.length > 0;
  }

  present = (room: string) => [...(this.rooms.get(room)?.values() ?? [])].map(({ userId }) => userId);

  /** Revokes a user's tickets for a room and closes their connections, or everyone's if no user is given. */
  expel(room: string, userId?: string) {
    const fits = (ticket: Ticket) => ticket.room === room && (!userId || ticket.userId === userId);
    for (const [token, ticket] of this.tickets) if (fits(ticket)) this.tickets.delete(token);
    const connections = [...(this.rooms.get(room)?.values() ?? [])].filter(fits);
    // Send pending messages first, such as the one that tells the user why they were removed.
    if (connections.length) this.onceSaved(() => connections.forEach((connection) => connection.close()));
  }

  closeEnded() {
    for (const [id, { token }] of this.tickets) if (!this.isSignedIn(token)) this.tickets.delete(id);
    for (const connections of this.rooms.values())
      for (const connection of connections.values()) if (!this.isSignedIn(connection.token)) connection.close();
  }

  open(request: IncomingMessage, socket: Duplex, head: Buffer, accessToken: string | null) {
    const ticket = this.tickets.get(accessToken ?? '');
    if (!ticket) refuse(socket, '401 Unauthorized');
    else {
      const isValid = () => this.tickets.get(accessToken ?? '') === ticket;
      this.sockets.handleUpgrade(request, socket, head, (opened) => {
        this.origins.set(opened, originOf(request));
        this.greet(opened, ticket, isValid);
      });
    }
  }

  close() {
    clearInterval(this.pings);
    for (const socket of this.sockets.clients) socket.terminate();
  }

  private greet(socket: WebSocket, ticket: Ticket, isValid: () => boolean) {
    // A frame that is too large must close only its socket, not crash the service.
    socket.on('error', () => socket.terminate());
    const welcome = () => {
      // The ticket may have been revoked before the app sent its first message.
      if (!isValid()) return socket.terminate();
      socket.send(HANDSHAKE + END);
      this.enter(socket, ticket);
    };
    socket.once('message', safely('hub welcome', welcome));
  }

  private enter(socket: WebSocket, ticket: Ticket) {
    const { room } = ticket;
    const handler = this.handlers.get(room.split('/')[0] ?? '');
    const connection: Connection = {
      ...ticket,
      push: (name, message) => this.send(frameOf(name, message), [socket]),
      // Removes the client immediately, because it could delay the closing handshake and keep listening.
      close() {
        socket.close();
        leave(CLOSED_BY_CHOICE[0]!);
      },
    };
    const connections = this.rooms.get(room) ?? new Map<WebSocket, Connection>();
    this.rooms.set(room, connections.set(socket, connection));
    this.lastSeen.set(socket, Date.now());
    const hear = (data: unknown) => {
      if (!connections.has(socket)) return;
      this.lastSeen.set(socket, Date.now());
      for (const text of String(data).split(END).filter(Boolean)) {
        const frame = v.safeParse(INVOCATION, readJson(text, MAX_BYTES));
        if (frame.success) handler?.receive?.(connection, frame.output.target, frame.output.arguments[0]);
      }
    };
    const leave = (code: number) => {
      if (!connections.delete(socket)) return;
      if (!connections.size && this.rooms.get(room) === connections) this.rooms.delete(room);
      handler?.leave?.(connection, CLOSED_BY_CHOICE.includes(code));
    };
    socket.on('message', safely('hub frame', hear));
    socket.on('pong', () => this.lastSeen.set(socket, Date.now()));
    socket.on('close', safely('hub close', leave));
    handler?.enter?.(connection);
  }

  private ping() {
    const frame = JSON.stringify({ type: Type.Ping }) + END;
    for (const connections of this.rooms.values())
      for (const socket of connections.keys()) {
        if (Date.now() - (this.lastSeen.get(socket) ?? 0) > CLIENT_TIMEOUT_MS) socket.terminate();
        // `frame` is a message for the app, which reconnects if it receives nothing for a while. `ping` checks the
        // connection: the system answers it even while the app is busy.
        socket.send(frame);
        socket.ping();
      }
  }
}
