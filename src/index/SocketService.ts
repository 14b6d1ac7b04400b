import { Config } from '@/api/Config';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { openSocket, type Socket } from '@/platform/socket';
import { session } from '@/session/session';

/** Runs `act` if there is a socket. Ignores errors, because chat also works without the socket. */
function withSocket(act: (socket: Socket) => void) {
  try {
    if (SocketService.socket) act(SocketService.socket);
  } catch {}
}

/** Forwards messages from the chat socket to the event bus. */
export const SocketService = {
  /** Suffix of the event name; the full name is `${threadId}_chat.newMessage`. */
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
    withSocket((socket) => socket.emit(eventName, payload));
  },

  disconnect() {
    withSocket((socket) => socket.disconnect());
  },
};
