import type { Server as HttpServer } from 'node:http';
import { Server, type Socket } from 'socket.io';
import type { UserRecord } from '../data/types';

const PATH = '/api/chat/websocket';

/** Tells people about new messages in their chats, on every device on which they are signed in. */
export class ChatSocket {
  private io?: Server;
  private readonly tokens = new WeakMap<Socket, string>();

  constructor(
    private readonly whose: (token: string) => UserRecord | null,
    private readonly others: (threadId: string, userId: string) => string[],
  ) {}

  attach(server: HttpServer, origin: RegExp) {
    // Connections for others must be left alone: they are not ours to end.
    this.io = new Server(server, { path: PATH, serveClient: false, destroyUpgrade: false, cors: { origin } });
    this.io.on('connection', (socket) => this.greet(socket));
  }

  push(userIds: string[], event: string, payload: object) {
    if (!userIds.length) return;
    for (const socket of this.io?.sockets.sockets.values() ?? []) {
      const user = this.userAt(socket);
      if (user && userIds.includes(user._id)) socket.emit(event, payload);
    }
  }

  close() {
    this.io?.disconnectSockets(true);
    this.io?.engine.close();
  }

  /** Who listens there. A line does not outlive the session that opened it. */
  private userAt(socket: Socket) {
    const token = this.tokens.get(socket);
    const user = token === undefined ? null : this.whose(token);
    if (token !== undefined && !user) socket.disconnect(true);
    return user;
  }

  private greet(socket: Socket) {
    socket.on('auth.attempt', (sent?: { authToken?: unknown }) => {
      this.tokens.set(socket, String(sent?.authToken ?? ''));
      if (!this.userAt(socket)) return undefined;
      socket.on('chat.typing', (typing?: { chatThread?: unknown }) => {
        const user = this.userAt(socket);
        if (!user) return;
        const chatThread = String(typing?.chatThread ?? '');
        this.push(this.others(chatThread, user._id), 'chat.typing', { chatThread, user: user._id });
      });
      return socket.emit('auth.success');
    });
    socket.emit('auth.request');
  }
}
