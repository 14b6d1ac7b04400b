import { randomBytes } from 'node:crypto';
import type { Server } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';

interface Ticket {
  userId: string;
  room: string;
}

/** What ends each JSON text. One message of the socket can hold several. */
const END = '\u001e';
const PING_MS = 10_000;
const HANDSHAKE = '{}';
enum Type {
  Invocation = 1,
  Ping = 6,
}

interface Frame {
  type?: number;
  target?: string;
  arguments?: { to?: string; data?: unknown }[];
}

function read(text: string): Frame[] {
  try {
    return text
      .split(END)
      .filter(Boolean)
      .map((part) => JSON.parse(part) as Frame);
  } catch {
    return [];
  }
}

/**
 * Rooms of people to whom the service pushes what happens: in an ask, in a live event, in its voice channel. Whoever
 * has a ticket for a room may listen. In a voice channel people also send each other what their calls are set up with.
 */
export class Hub {
  private readonly tickets = new Map<string, Ticket>();
  private readonly lines = new Map<WebSocket, Ticket>();
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: 100_000 });
  private readonly pings = setInterval(() => this.ping(), PING_MS).unref();

  /** Where a room is and the ticket that opens it, for one person. */
  admit(userId: string, room: string) {
    const accessToken = randomBytes(18).toString('hex');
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

  attach(server: Server) {
    server.on('upgrade', (request, socket, head) => {
      const url = new URL(request.url ?? '/', 'http://localhost');
      if (!url.pathname.startsWith('/hub')) return;
      const ticket = this.tickets.get(url.searchParams.get('access_token') ?? '');
      if (!ticket) socket.end('HTTP/1.1 401 Unauthorized\r\n\r\n');
      else this.sockets.handleUpgrade(request, socket, head, (opened) => this.greet(opened, ticket));
    });
  }

  close() {
    clearInterval(this.pings);
    for (const socket of this.sockets.clients) socket.terminate();
  }

  private greet(socket: WebSocket, ticket: Ticket) {
    socket.once('message', () => {
      socket.send(HANDSHAKE + END);
      this.enter(socket, ticket);
      socket.on('message', (data) => read(String(data)).forEach((frame) => this.forward(ticket, frame)));
    });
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

  private forward({ room, userId }: Ticket, { type, target, arguments: [sent] = [] }: Frame) {
    if (type !== Type.Invocation || target !== 'signal' || !room.startsWith('voice/') || !sent?.to) return;
    this.push(room, 'signal', { from: userId, data: sent.data }, [sent.to]);
  }

  private ping() {
    for (const socket of this.lines.keys()) socket.send(JSON.stringify({ type: Type.Ping }) + END);
  }
}
