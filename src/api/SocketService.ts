import { EventEmitterManager } from '@/core/EventEmitterManager';
import { openSocket, type Socket } from '@/platform/socket';
import { session } from '@/session/session';
import { Config } from './Config';

/** Chat goes on without what could not be sent. */
function attempt(act: (socket: Socket) => void) {
  try {
    if (SocketService.socket) act(SocketService.socket);
  } catch {
    // Nobody waits for it.
  }
}

/** Announces what arrives over the chat connection on the event bus. */
export const SocketService = {
  /** Follows the thread's id and "_" in the name under which its new messages are announced. */
  NEW_MESSAGE: 'chat.newMessage' as const,
  CHAT_TYPING: 'chat.typing' as const,
  socket: null as Socket | null,

  connect() {
    if (SocketService.socket && !SocketService.socket.disconnected) return;
    const socket = openSocket(Config.host, '/api/chat/websocket');
    SocketService.socket = socket;
    socket.on('auth.request', () => socket.emit('auth.attempt', { authToken: session.token }));
    socket.on('message.new', ({ message }: { message?: { chatThread: string } }) => {
      if (message) EventEmitterManager.emit(null, `${message.chatThread}_${SocketService.NEW_MESSAGE}`, message);
    });
    socket.on('chat.typing', (payload: unknown) => EventEmitterManager.emit(null, SocketService.CHAT_TYPING, payload));
  },

  send(eventName: string, payload: unknown) {
    attempt((socket) => socket.emit(eventName, payload));
  },

  disconnect() {
    attempt((socket) => socket.disconnect());
  },
};
