import { io, type Socket } from 'socket.io-client';

export type { Socket };

/** Opens a connection of its own to the service, over which both sides send events. */
export const openSocket = (host: string, path: string): Socket => io(host, { path, forceNew: true });
