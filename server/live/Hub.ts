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
  /** The token of the session that got the ticket. The ticket is valid no longer than that. */
  token: string;
}

/** One person's line to a room. */
export interface Line extends Ticket {
  push<Name extends keyof Pushes>(name: Name, message: Pushes[Name]): void;
  close(): void;
}

/** What goes on in the rooms of one kind, for whoever looks after them. */
export interface Keeper {
  enter?(line: Line): void;
  /** What the app sends over the line. */
  hear?(line: Line, target: string, payload: unknown): void;
  /** `byChoice`: the app closed the line, or its page was closed; else the connection broke. */
  leave?(line: Line, byChoice: boolean): void;
}

/** What ends each JSON text. One message of the socket can hold several. */
const END = '\u001e';
const PING_MS = 5000;
/** After so long without an answer to a ping the network is gone. */
const SILENT_MS = 35_000;
/** What follows so soon after the last message to a room goes out together with the next ones. */
const BATCH_MS = 100;
const LARGEST = 100_000;
const MOST_TICKETS = 10_000;
const HANDSHAKE = '{}';
/** How a browser or the app ends a line on purpose. */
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
 * Rooms of people to whom the service pushes what happens: in an ask, in a live event, in its voice channel. Whoever
 * has a ticket for a room may listen. A room's name begins with its kind, "event/…".
 */
export class Hub {
  private readonly tickets = new Map<string, Ticket>();
  private readonly rooms = new Map<string, Map<WebSocket, Line>>();
  private readonly heardAt = new WeakMap<WebSocket, number>();
  /** The address under which each of them reaches the service. */
  private readonly origins = new WeakMap<WebSocket, string>();
  private readonly batches = new Map<string, string[]>();
  private readonly keepers = new Map<string, Keeper>();
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: LARGEST });
  private readonly pings = setInterval(
    safely('hub ping', () => this.ping()),
    PING_MS,
  ).unref();

  constructor(
    private readonly isSignedIn: (token: string) => boolean,
    /** Calls back once the changes that led to a message are on disk. */
    private readonly onceSaved: Storage['onceSaved'],
  ) {}

  /** Lets somebody look after all rooms of a kind. */
  keep(kind: string, keeper: Keeper) {
    this.keepers.set(kind, keeper);
  }

  /** Where a room is and the ticket that opens it, for the user of a request. */
  admit(call: Call, room: string) {
    const accessToken = randomBytes(18).toString('hex');
    if (this.tickets.size >= MOST_TICKETS) this.tickets.delete([...this.tickets.keys()][0] ?? '');
    this.tickets.set(accessToken, { userId: me(call)._id, room, token: call.token ?? '' });
    return { url: '/hub/', accessToken };
  }

  /** Tells everybody in the room, or only these people there. */
  push<Name extends keyof Pushes>(room: string, name: Name, message: Pushes[Name], to?: string[]) {
    const frame = frameOf(name, message);
    this.onceSaved(() => this.deliver(room, frame, to));
  }

  private deliver(room: string, frame: string, to?: string[]) {
    const batch = this.batches.get(room);
    if (!to && batch) return void batch.push(frame);
    if (!to) this.holdBack(room);
    else this.release(room);
    const lines = [...(this.rooms.get(room) ?? [])].filter(([, { userId }]) => !to || to.includes(userId));
    this.send(
      frame,
      lines.map(([socket]) => socket),
    );
  }

  /** Records name pictures without a host. A browser completes such an address, a phone can't. */
  private send(frame: string, sockets: Iterable<WebSocket>) {
    const frames = new Map<string, string>();
    for (const socket of sockets) {
      const origin = this.origins.get(socket) ?? '';
      const text = frames.get(origin) ?? withHost(frame, origin);
      frames.set(origin, text);
      socket.send(text);
    }
  }

  /** From now on what is said to the whole room is gathered for a moment: a full room would choke on single messages. */
  private holdBack(room: string) {
    this.batches.set(room, []);
    const release = () => {
      if (this.release(room)) this.holdBack(room);
      else this.batches.delete(room);
    };
    setTimeout(safely('hub batch', release), BATCH_MS).unref();
  }

  private release(room: string) {
    const frames = this.batches.get(room)?.splice(0) ?? [];
    if (frames.length) this.send(frames.join(''), this.rooms.get(room)?.keys() ?? []);
    return frames.length > 0;
  }

  present = (room: string) => [...(this.rooms.get(room)?.values() ?? [])].map(({ userId }) => userId);

  /** Takes a person's tickets for a room back and cuts the lines; without a person, everybody's. */
  expel(room: string, userId?: string) {
    const fits = (ticket: Ticket) => ticket.room === room && (!userId || ticket.userId === userId);
    for (const [token, ticket] of this.tickets) if (fits(ticket)) this.tickets.delete(token);
    const lines = [...(this.rooms.get(room)?.values() ?? [])].filter(fits);
    // They may still have to hear why.
    if (lines.length) this.onceSaved(() => lines.forEach((line) => line.close()));
  }

  /** Takes back the tickets of ended sessions and cuts their lines. */
  closeEnded() {
    for (const [id, { token }] of this.tickets) if (!this.isSignedIn(token)) this.tickets.delete(id);
    for (const lines of this.rooms.values())
      for (const line of lines.values()) if (!this.isSignedIn(line.token)) line.close();
  }

  /** Opens a line for whoever brings a ticket. */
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
    // A frame that is too large ends its line, not the service.
    socket.on('error', () => socket.terminate());
    const welcome = () => {
      // Taken back while the app kept silent.
      if (!isValid()) return socket.terminate();
      socket.send(HANDSHAKE + END);
      this.enter(socket, ticket);
    };
    socket.once('message', safely('hub welcome', welcome));
  }

  private enter(socket: WebSocket, ticket: Ticket) {
    const { room } = ticket;
    const keeper = this.keepers.get(room.split('/')[0] ?? '');
    const line: Line = {
      ...ticket,
      push: (name, message) => this.send(frameOf(name, message), [socket]),
      // Gone at once: an app could take its time to answer, and listen on.
      close() {
        socket.close();
        leave(CLOSED_BY_CHOICE[0]!);
      },
    };
    const lines = this.rooms.get(room) ?? new Map<WebSocket, Line>();
    this.rooms.set(room, lines.set(socket, line));
    this.heardAt.set(socket, Date.now());
    const hear = (data: unknown) => {
      if (!lines.has(socket)) return;
      this.heardAt.set(socket, Date.now());
      for (const text of String(data).split(END).filter(Boolean)) {
        const frame = v.safeParse(INVOCATION, readJson(text, LARGEST));
        if (frame.success) keeper?.hear?.(line, frame.output.target, frame.output.arguments[0]);
      }
    };
    const leave = (code: number) => {
      if (!lines.delete(socket)) return;
      if (!lines.size && this.rooms.get(room) === lines) this.rooms.delete(room);
      keeper?.leave?.(line, CLOSED_BY_CHOICE.includes(code));
    };
    socket.on('message', safely('hub frame', hear));
    socket.on('pong', () => this.heardAt.set(socket, Date.now()));
    socket.on('close', safely('hub close', leave));
    keeper?.enter?.(line);
  }

  private ping() {
    const frame = JSON.stringify({ type: Type.Ping }) + END;
    for (const lines of this.rooms.values())
      for (const socket of lines.keys()) {
        if (Date.now() - (this.heardAt.get(socket) ?? 0) > SILENT_MS) socket.terminate();
        // The first is for the app, the second the system answers by itself, however busy the app is.
        socket.send(frame);
        socket.ping();
      }
  }
}
