import type { IncomingMessage, Server } from 'node:http';
import type { Duplex } from 'node:stream';
import { bearer } from '../http/bearer';
import { isOwnPage } from '../http/ownAddress';
import type { LanDoor } from '../lan/LanDoor';
import { CHAT_PATH } from './ChatSocket';
import type { Hub } from './Hub';

/** Rejects a WebSocket request and responds with a status such as "401 Unauthorized". */
export function refuse(socket: Duplex, status: string) {
  socket.end(`HTTP/1.1 ${status}\r\nconnection: close\r\n\r\n`, () => socket.destroy());
}

/**
 * Routes WebSocket requests to the hub or to the proxy for the local network. `ChatSocket` handles its own. Requests
 * from other origins are rejected.
 */
export function openSockets(server: Server, hub: Hub, lan: LanDoor) {
  server.on('upgrade', (request: IncomingMessage, socket: Duplex, head: Buffer) => {
    // A client that disconnects early must not crash the service.
    socket.on('error', () => socket.destroy());
    const [path = '', query] = (request.url ?? '').split('?');
    if (path.startsWith(CHAT_PATH)) return;
    if (!isOwnPage(request)) refuse(socket, '403 Forbidden');
    // Phones send the ticket in a header, but browsers can't.
    else if (/^\/hub(\/|$)/.test(path))
      hub.open(request, socket, head, bearer(request) ?? new URLSearchParams(query).get('access_token'));
    else if (path === '/lan') lan.open(request, socket, head);
    else refuse(socket, '404 Not Found');
  });
}
