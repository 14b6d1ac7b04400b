import type { Server as HttpServer } from 'node:http';
import { Server, type Socket } from 'socket.io';
import type { UserRecord } from '../data/types';

const PATH = '/api/chat/websocket';

/** Tells people about new messages in their chats, on every device on which they are signed in. */
export class ChatSocket {
  private io?: Server;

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
    if (userIds.length) this.io?.to(userIds).emit(event, payload);
  }

  close() {
    this.io?.disconnectSockets(true);
    this.io?.engine.close();
  }

  private greet(socket: Socket) {
    socket.on('auth.attempt', (sent?: { authToken?: unknown }) => {
      const user = this.whose(String(sent?.authToken ?? ''));
      if (!user) return socket.disconnect(true);
      void socket.join(user._id);
      socket.on('chat.typing', (typing?: { chatThread?: unknown }) => {
        const chatThread = String(typing?.chatThread ?? '');
        this.push(this.others(chatThread, user._id), 'chat.typing', { chatThread, user: user._id });
      });
      return socket.emit('auth.success');
    });
    socket.emit('auth.request');
  }
}
