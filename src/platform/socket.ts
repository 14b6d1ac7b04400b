import { io, type Socket } from 'socket.io-client';

export type { Socket };

/** Opens a separate connection to the service. */
export const openSocket = (host: string, path: string): Socket => io(host, { path, forceNew: true });
