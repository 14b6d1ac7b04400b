// Simulates the native side of `react-native-tcp-socket` and `react-native-udp` with real sockets: the same events in
// the same order.
import { createSocket, type Socket as UdpSocket } from 'node:dgram';
import { connect, type Socket } from 'node:net';
import { networkInterfaces } from 'node:os';
import type { OutsideModule, Surroundings } from './Outside';

export const ownAddresses = () =>
  Object.values(networkInterfaces()).flatMap((all) =>
    (all ?? []).filter(({ family }) => family === 'IPv4').map(({ address }) => address),
  );

const describe = (socket: Socket) => ({
  localAddress: socket.localAddress,
  localPort: socket.localPort,
  remoteAddress: socket.remoteAddress,
  remotePort: socket.remotePort,
  remoteFamily: socket.remoteFamily,
});

export function tcpSockets({ isIOS, emit, reportFault }: Surroundings): OutsideModule {
  const sockets = new Map<number, Socket>();
  /** Sockets that the app has closed. Android sends a `close` event only for these. */
  const closedByApp = new Set<number>();

  /** Reports a call with an unknown id. iOS sends the app an error. On Android, the exception crashes the app. */
  const reportMissing = (id: number) => {
    if (isIOS) emit('error', { id, error: `no client found with id ${id}` });
    else reportFault(`The app ends: there is no socket with id ${id}`);
  };
  const close = (id: number, error?: string) => {
    if (error !== undefined) emit('error', { id, error });
    emit('close', { id, hadError: error !== undefined });
    if (isIOS) sockets.delete(id);
  };
  const listen = (id: number, socket: Socket) => {
    let problem: string | undefined;
    socket.on('data', (data) => emit('data', { id, data: data.toString('base64') }));
    socket.on('end', () => emit('end', { id }));
    socket.on('error', ({ message }) => {
      problem = message;
      if (!isIOS) emit('error', { id, error: message });
    });
    socket.on('close', () => {
      if (isIOS) close(id, problem);
      else if (closedByApp.has(id)) close(id);
    });
  };
  const end = (id: number) => {
    const socket = sockets.get(id);
    if (!socket) return reportMissing(id);
    // Node closes a socket after an error. On Android, it stays open until the app closes it, so the app gets the
    // `close` event only then.
    const isStillOpen = !isIOS && socket.destroyed && !closedByApp.has(id);
    closedByApp.add(id);
    if (isStillOpen) close(id);
    else socket.destroy();
  };

  return {
    connect(id: number, host: string, port: number, { connectTimeout }: { connectTimeout?: number }) {
      const socket = connect({ host, port, allowHalfOpen: !isIOS });
      sockets.set(id, socket);
      if (connectTimeout) {
        socket.setTimeout(connectTimeout, () => socket.destroy(new Error('Attempt to connect to host timed out')));
      }
      socket.on('connect', () => {
        socket.setTimeout(0);
        emit('connect', { id, connection: describe(socket) });
      });
      listen(id, socket);
    },
    write(id: number, base64: string, msgId: number) {
      const socket = sockets.get(id);
      if (!socket) return reportMissing(id);
      // If the app writes to a closed socket, Android sends an error and iOS sends nothing.
      if (socket.destroyed) return isIOS || emit('error', { id, error: 'Attempted to write to closed socket' });
      socket.write(Buffer.from(base64, 'base64'), (error) => {
        if (!error) emit('written', { id, msgId, ...(!isIOS && { err: null }) });
        else if (!isIOS) emit('written', { id, msgId, err: error.message });
      });
    },
    end,
    destroy: end,
    setNoDelay: (id: number, on: boolean) => void (sockets.get(id)?.setNoDelay(on) ?? reportMissing(id)),
    setKeepAlive: (id: number, on: boolean) => void (sockets.get(id)?.setKeepAlive(on) ?? reportMissing(id)),
    stop() {
      for (const socket of sockets.values()) socket.destroy();
    },
  };
}

type Done = (...results: unknown[]) => void;

export function udpSockets({ isIOS, emit, house }: Surroundings): OutsideModule {
  const sockets = new Map<number, { socket?: UdpSocket; isBound: boolean }>();
  /** Returns an error as the platform describes it: with an object on Android, with a string on iOS. */
  const problem = (key: string, message: string) => (isIOS ? message : { key, message });
  const find = (id: number, done: Done) => {
    const found = sockets.get(id);
    if (!found) done(problem('clientNotFound', `no client found with id ${id}`));
    return found;
  };
  return {
    createSocket: (id: number) => void sockets.set(id, { isBound: false }),
    bind(id: number, port: number, address: string, _options: unknown, done: Done) {
      const found = find(id, done);
      if (!found) return;
      const socket = createSocket({ type: 'udp4', reuseAddr: true });
      found.socket = socket;
      socket.on('error', ({ message }) => found.isBound || done(problem('socketAlreadyBoundError', message)));
      socket.on('message', (data, from) =>
        emit(`udp-${id}-data`, {
          data: data.toString('base64'),
          address: from.address,
          port: from.port,
          ts: String(Date.now()),
        }),
      );
      // A simulated player on this machine may use the same port, so bind to a free one. Phones don't have this
      // conflict, because real players are separate devices.
      socket.bind(port === SSDP_PORT ? 0 : port, address, () => {
        found.isBound = true;
        done(null, { address, port });
      });
    },
    send(id: number, base64: string, port: number, address: string, done: Done) {
      const found = find(id, done);
      if (!found) return;
      if (!found.isBound) return done(problem('sendError', 'Socket is not bound.'));
      found.socket?.send(Buffer.from(base64, 'base64'), port === SSDP_PORT ? house.ssdpPort : port, address, (error) =>
        error ? done(problem('sendError', error.message)) : done(),
      );
    },
    close(id: number, done: Done) {
      const found = find(id, done);
      sockets.delete(id);
      if (found?.socket) found.socket.close(() => done());
      else if (found) done();
    },
    stop() {
      for (const { socket } of sockets.values()) socket?.close();
      sockets.clear();
    },
  };
}

/** Standard port of SSDP, the protocol that finds streaming players on the local network. */
const SSDP_PORT = 1900;
