import { randomBytes } from 'node:crypto';
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import * as v from 'valibot';
import { type WebSocket, WebSocketServer } from 'ws';
import { id } from '../data/shapes';
import { readJson } from '../http/body';
import { safely } from '../safely';
import { refuse } from './upgrade';

interface Ticket {
  userId: string;
  room: string;
}

/** What ends each JSON text. One message of the socket can hold several. */
const END = '\u001e';
const PING_MS = 10_000;
const LARGEST = 100_000;
const MOST_TICKETS = 10_000;
const HANDSHAKE = '{}';
enum Type {
  Invocation = 1,
  Ping = 6,
}

/** What people in a voice channel send each other; everything else is passed over. */
const SIGNAL = v.object({
  type: v.literal(Type.Invocation),
  target: v.literal('signal'),
  arguments: v.looseTuple([v.object({ to: id, data: v.unknown() })]),
});

/**
 * Rooms of people to whom the service pushes what happens: in an ask, in a live event, in its voice channel. Whoever
 * has a ticket for a room may listen. In a voice channel people also send each other what their calls are set up with.
 */
export class Hub {
  private readonly tickets = new Map<string, Ticket>();
  private readonly lines = new Map<WebSocket, Ticket>();
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: LARGEST });
  private readonly pings = setInterval(
    safely('hub ping', () => this.ping()),
    PING_MS,
  ).unref();

  /** Where a room is and the ticket that opens it, for one person. */
  admit(userId: string, room: string) {
    const accessToken = randomBytes(18).toString('hex');
    if (this.tickets.size >= MOST_TICKETS) this.tickets.delete([...this.tickets.keys()][0] ?? '');
    this.tickets.set(accessToken, { userId, room });
    return { url: '/hub/', accessToken };
  }

  /** Tells everybody in the room, or only these people there. */
  push(room: string, target: string, payload: unknown, to?: string[]) {
    const frame = JSON.stringify({ type: Type.Invocation, target, arguments: [payload] }) + END;
    for (const [socket, ticket] of this.lines)
      if (ticket.room === room && (!to || to.includes(ticket.userId))) socket.send(frame);
  }

  present = (room: string) => [...this.lines.values()].filter((line) => line.room === room).map(({ userId }) => userId);

  /** Takes a person's tickets for a room back and cuts the lines. */
  expel(userId: string, room: string) {
    const fits = (ticket: Ticket) => ticket.userId === userId && ticket.room === room;
    for (const [token, ticket] of this.tickets) if (fits(ticket)) this.tickets.delete(token);
    for (const [socket, ticket] of this.lines) if (fits(ticket)) socket.close();
  }

  /** Opens a line for whoever brings a ticket. */
  open(request: IncomingMessage, socket: Duplex, head: Buffer, accessToken: string | null) {
    const ticket = this.tickets.get(accessToken ?? '');
    if (!ticket) refuse(socket, '401 Unauthorized');
    else this.sockets.handleUpgrade(request, socket, head, (opened) => this.greet(opened, ticket));
  }

  close() {
    clearInterval(this.pings);
    for (const socket of this.sockets.clients) socket.terminate();
  }

  private greet(socket: WebSocket, ticket: Ticket) {
    // A frame that is too large ends its line, not the service.
    socket.on('error', () => socket.terminate());
    const welcome = () => {
      socket.send(HANDSHAKE + END);
      this.enter(socket, ticket);
      const hear = (data: unknown) => {
        for (const text of String(data).split(END).filter(Boolean)) this.forward(ticket, readJson(text, LARGEST));
      };
      socket.on('message', safely('hub frame', hear));
    };
    socket.once('message', safely('hub welcome', welcome));
  }

  private enter(socket: WebSocket, ticket: Ticket) {
    const { userId, room } = ticket;
    const isVoice = room.startsWith('voice/');
    if (isVoice) this.push(room, 'peerJoined', { userId });
    const others = this.present(room);
    this.lines.set(socket, ticket);
    if (isVoice) this.push(room, 'peers', { userIds: others }, [userId]);
    socket.on('close', () => {
      this.lines.delete(socket);
      if (isVoice) this.push(room, 'peerLeft', { userId });
    });
  }

  private forward({ room, userId }: Ticket, sent: unknown) {
    const frame = v.safeParse(SIGNAL, sent);
    if (!frame.success || !room.startsWith('voice/')) return;
    const [{ to, data }] = frame.output.arguments;
    this.push(room, 'signal', { from: userId, data }, [to]);
  }

  private ping() {
    for (const socket of this.lines.keys()) socket.send(JSON.stringify({ type: Type.Ping }) + END);
  }
}
