import type { Server as HttpServer } from 'node:http';
import { Server, type Socket } from 'socket.io';
import * as v from 'valibot';
import { id, words } from '../data/shapes';
import type { Storage } from '../data/Storage';
import type { UserRecord } from '../data/types';
import { isOwnPage, originOf, withHost } from '../http/ownAddress';
import { safely } from '../safely';

export const CHAT_PATH = '/api/chat/websocket';
const MAX_BYTES = 100_000;

/** Frames that the app sends. All others are ignored. */
const FRAMES = {
  'auth.attempt': v.object({ authToken: words(1000) }),
  'chat.typing': v.object({ chatThread: id }),
};

/** Tells users about new messages in their chats and who is typing, on every device where they are signed in. */
export class ChatSocket {
  private io?: Server;
  private readonly tokens = new WeakMap<Socket, string>();

  constructor(
    private readonly whose: (token: string) => UserRecord | null,
    private readonly others: (threadId: string, userId: string) => string[],
    private readonly onceSaved: Storage['onceSaved'],
  ) {}

  attach(server: HttpServer) {
    this.io = new Server(server, {
      path: CHAT_PATH,
      serveClient: false,
      // Other WebSockets of this server must stay open.
      destroyUpgrade: false,
      maxHttpBufferSize: MAX_BYTES,
      cors: { origin: true },
      allowRequest: (request, done) => done(null, isOwnPage(request)),
    });
    this.io.on('connection', (socket) => this.greet(socket));
  }

  /** Waits until all pending changes are on disk, then notifies these users. */
  push(userIds: string[], event: string, payload: object) {
    if (!userIds.length) return;
    const text = JSON.stringify(payload);
    this.onceSaved(() => this.send(userIds, event, text));
  }

  private send(userIds: string[], event: string, text: string) {
    for (const socket of this.io?.sockets.sockets.values() ?? []) {
      const user = this.userAt(socket);
      if (user && userIds.includes(user._id)) socket.emit(event, JSON.parse(withHost(text, originOf(socket.request))));
    }
  }

  closeEnded() {
    for (const socket of this.io?.sockets.sockets.values() ?? []) this.userAt(socket);
  }

  close() {
    this.io?.disconnectSockets(true);
    this.io?.engine.close();
  }

  /** Returns the user of a socket, or disconnects it if the session has ended. */
  private userAt(socket: Socket) {
    const token = this.tokens.get(socket);
    const user = token === undefined ? null : this.whose(token);
    if (token !== undefined && !user) socket.disconnect(true);
    return user;
  }

  private greet(socket: Socket) {
    this.hear(socket, 'auth.attempt', ({ authToken }) => {
      this.tokens.set(socket, authToken);
      if (this.userAt(socket)) socket.emit('auth.success');
    });
    this.hear(socket, 'chat.typing', ({ chatThread }) => {
      const user = this.userAt(socket);
      if (user) this.push(this.others(chatThread, user._id), 'chat.typing', { chatThread, user: user._id });
    });
    socket.emit('auth.request');
  }

  private hear<Name extends keyof typeof FRAMES>(
    socket: Socket,
    name: Name,
    take: (sent: v.InferOutput<(typeof FRAMES)[Name]>) => void,
  ) {
    const read = (sent: unknown) => {
      const frame = v.safeParse(FRAMES[name], sent);
      if (frame.success) take(frame.output);
    };
    socket.on(name as string, safely(`chat ${name}`, read));
  }
}
