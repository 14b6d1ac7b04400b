import type { IncomingMessage, Server } from 'node:http';
import type { Duplex } from 'node:stream';
import { bearer } from '../http/bearer';
import { isOwnPage } from '../http/ownAddress';
import type { LanDoor } from '../lan/LanDoor';
import { CHAT_PATH } from './ChatSocket';
import type { Hub } from './Hub';

/** Ends a request for a WebSocket with a status, such as "401 Unauthorized". */
export function refuse(socket: Duplex, status: string) {
  socket.end(`HTTP/1.1 ${status}\r\nconnection: close\r\n\r\n`, () => socket.destroy());
}

/** Leads requests for a WebSocket to the hub or to the door to the local network. Those for chats are taken by a listener of their own; nobody else's page gets one. */
export function openSockets(server: Server, hub: Hub, lan: LanDoor) {
  server.on('upgrade', (request: IncomingMessage, socket: Duplex, head: Buffer) => {
    // Whoever hangs up early must not take the service along.
    socket.on('error', () => socket.destroy());
    const [path = '', query] = (request.url ?? '').split('?');
    if (path.startsWith(CHAT_PATH)) return;
    if (!isOwnPage(request)) refuse(socket, '403 Forbidden');
    // Phones bring their ticket in a header, browsers can't.
    else if (/^\/hub(\/|$)/.test(path))
      hub.open(request, socket, head, bearer(request) ?? new URLSearchParams(query).get('access_token'));
    else if (path === '/lan') lan.open(request, socket, head);
    else refuse(socket, '404 Not Found');
  });
}
