import { EventEmitterManager } from '@/core/EventEmitterManager';
import { openSocket, type Socket } from '@/platform/socket';
import { session } from '@/session/session';
import { Config } from './Config';

/** Announces what arrives over the chat connection on the event bus. */
class ChatSocket {
  /** Follows the thread's id and "_" in the name under which its new messages are announced. */
  readonly NEW_MESSAGE = 'chat.newMessage';
  readonly CHAT_TYPING = 'chat.typing';
  socket: Socket | null = null;

  connect() {
    if (this.socket && !this.socket.disconnected) return;
    const socket = openSocket(Config.host, '/api/chat/websocket');
    this.socket = socket;
    socket.on('auth.request', () => socket.emit('auth.attempt', { authToken: session.token }));
    socket.on('message.new', ({ message }: { message?: { chatThread: string } }) => {
      if (message) EventEmitterManager.emit(null, `${message.chatThread}_${this.NEW_MESSAGE}`, message);
    });
    socket.on('chat.typing', (payload: unknown) => EventEmitterManager.emit(null, this.CHAT_TYPING, payload));
  }

  send(eventName: string, payload: unknown) {
    this.attempt((socket) => socket.emit(eventName, payload));
  }

  disconnect() {
    this.attempt((socket) => socket.disconnect());
  }

  /** Chat goes on without what could not be sent. */
  private attempt(act: (socket: Socket) => void) {
    try {
      if (this.socket) act(this.socket);
    } catch {
      // Nobody waits for it.
    }
  }
}

export const SocketService = new ChatSocket();
