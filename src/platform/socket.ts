import { io, type Socket } from 'socket.io-client';

export type { Socket };

/** Opens a separate connection to the server. */
export const openSocket = (host: string, path: string): Socket => io(host, { path, forceNew: true });
