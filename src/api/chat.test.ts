import { EventEmitterManager } from '@/core/EventEmitterManager';
import { SocketService } from '@/index/SocketService';
import * as platform from '@/platform/socket';
import { session } from '@/session/session';
import { fakeServer } from '@/test/fakeServer';
import { ChatService } from './ChatService';

beforeEach(() => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
});

test.each([
  [{ text: '', images: [] }, false],
  [{ appAttachment: {} }, false],
  [{ appAttachment: {}, appAttachmentType: 'item' }, true],
  [{ images: ['p.jpg'] }, true],
])('decides whether to send the message %j: %s', (message, isSent) => {
  const asked = fakeServer();
  const done = jest.fn();
  ChatService.postMessage('t1', message, done);
  expect(asked).toHaveLength(isSent ? 1 : 0);
  expect(done.mock.calls).toEqual(isSent ? [] : [[{ error: 'Invalid chat message' }]]);
});

test('authenticates the socket and emits messages to their thread', () => {
  const handlers = new Map<string, (payload?: unknown) => void>();
  const socket = {
    disconnected: false,
    emit: jest.fn(),
    on: (name: string, run: () => void) => handlers.set(name, run),
  };
  const open = jest.spyOn(platform, 'openSocket').mockReturnValue(socket as never);
  const emit = jest.spyOn(EventEmitterManager, 'emit');

  SocketService.connect();
  SocketService.connect();
  expect(open).toHaveBeenCalledTimes(1);
  handlers.get('auth.request')?.();
  expect(socket.emit).toHaveBeenCalledWith('auth.attempt', { authToken: 'token' });
  const message = { chatThread: 't1', text: 'Hi' };
  handlers.get('message.new')?.({ message });
  expect(emit).toHaveBeenCalledWith(null, 't1_chat.newMessage', message);

  socket.disconnected = true;
  SocketService.connect();
  expect(open).toHaveBeenCalledTimes(2);
});
