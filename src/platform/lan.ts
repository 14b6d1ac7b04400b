import * as Network from 'expo-network';
import { AppState } from 'react-native';
import TcpSocket from 'react-native-tcp-socket';
import UdpSockets from 'react-native-udp';
import Zeroconf from 'react-native-zeroconf';
import { http } from './http';

/** A service offered by a device on the same network. */
export interface LanService {
  name: string;
  host: string;
  port: number;
}

/** Gives access to the local network, to find and control televisions and streaming players. */
export interface Lan {
  /**
   * Call this first. Browsers can't access the local network, so this connects them to the server, which does it for
   * them. `token` identifies the session.
   */
  enter(token: string): void;
  leave(): void;
  /**
   * Finds services of the given type, including those found earlier. Returns a function that stops the search. On phones,
   * the app can't search in the background, so search again when it returns.
   */
  browse(type: string, listener: { found(service: LanService): void; lost(name: string): void }): () => void;
  /** Advertises a service of the given type. Returns a function that withdraws it. */
  publish(type: string, service: { name: string; port: number }): () => void;
  connect(host: string, port: number): Promise<LanSocket>;
  /** Accepts connections. Rejects if the port is in use. */
  listen(port: number, connected: (socket: LanSocket) => void): Promise<{ close(): void }>;
  openUdp(port: number): Promise<UdpSocket>;
  request(method: 'GET' | 'POST', url: string): Promise<{ status: number; text: string }>;
  /** Calls the listener with the current network, and again whenever the network changes. */
  onNetwork(listener: (network: LanNetwork) => void): () => void;
}

export interface LanNetwork {
  connected: boolean;
  type: 'wifi' | 'other';
  /** The device's own address on the network. */
  address?: string;
}

export interface LanSocket {
  /** Resolves when the text has been sent, and rejects if that fails. */
  write(text: string): Promise<void>;
  onData(listener: (data: Uint8Array) => void): void;
  /** Called once when either side closes the connection, with an error if it was lost. */
  onClose(listener: (error?: Error) => void): void;
  close(): void;
}

export interface UdpSocket {
  /** Sends each character of `text` as one byte. */
  send(text: string, host: string, port: number): Promise<void>;
  onMessage(listener: (text: string, from: { host: string; port: number }) => void): void;
  close(): void;
}

type Tcp = InstanceType<typeof TcpSocket.Socket>;

const CONNECT_TIMEOUT_MS = 10_000;
const REQUEST_TIMEOUT_MS = 5000;

/** Native code reports some errors as text. */
const asError = (problem: unknown) => (problem instanceof Error ? problem : new Error(String(problem)));

function lanSocket(socket: Tcp): LanSocket {
  let problem: Error | undefined;
  socket.on('error', (error) => (problem = asError(error)));
  return {
    write: (text) =>
      new Promise((resolve, reject) => socket.write(text, 'utf8', (error) => (error ? reject(error) : resolve()))),
    onData: (listener) => void socket.on('data', (data) => listener(data as Uint8Array)),
    onClose: (listener) => void socket.once('close', () => listener(problem)),
    close: () => void socket.destroy(),
  };
}

const isFourth = (address: string) => /^\d+(\.\d+){3}$/.test(address);

export const lan: Lan = {
  enter() {},
  leave() {},

  browse(type, { found, lost }) {
    const zeroconf = new Zeroconf();
    zeroconf.on('resolved', ({ name, addresses, host, port }) =>
      found({ name, port, host: addresses.find(isFourth) ?? host }),
    );
    zeroconf.on('remove', lost);
    zeroconf.on('error', () => {});
    // While Android searches, it keeps the Wi-Fi awake, even in the background. A search may begin there, when the user
    // turns off the television.
    if (AppState.currentState !== 'background') zeroconf.scan(type, 'tcp', '');
    const subscription = AppState.addEventListener('change', (state) => state === 'background' && zeroconf.stop());
    return () => {
      subscription.remove();
      zeroconf.stop();
      zeroconf.removeDeviceListeners();
    };
  },

  publish(type, { name, port }) {
    const zeroconf = new Zeroconf();
    zeroconf.on('error', () => {});
    zeroconf.publishService(type, 'tcp', '', name, port);
    return () => {
      zeroconf.unpublishService(name);
      zeroconf.removeDeviceListeners();
    };
  },

  // Don't bind the socket to Wi-Fi, because Android would then send all of the app's traffic through it.
  connect: (host, port) =>
    new Promise((resolve, reject) => {
      const socket = TcpSocket.createConnection(
        { host, port, reuseAddress: true, connectTimeout: CONNECT_TIMEOUT_MS },
        () => {
          socket.setKeepAlive(true);
          socket.setNoDelay(true);
          resolve(lanSocket(socket));
        },
      );
      socket.once('error', (error) => reject(asError(error)));
      socket.once('close', () => reject(new Error('Connection timed out.')));
    }),

  listen: (port, connected) =>
    new Promise((resolve, reject) => {
      const server = TcpSocket.createServer((socket) => connected(lanSocket(socket)));
      server.once('error', (error) => reject(asError(error)));
      server.listen({ port, host: '0.0.0.0', reuseAddress: true }, () => resolve({ close: () => void server.close() }));
    }),

  openUdp: (port) =>
    new Promise((resolve, reject) => {
      const socket = UdpSockets.createSocket({ type: 'udp4', reusePort: true });
      // This also catches errors after the socket has opened, which would otherwise be thrown.
      socket.on('error', reject);
      // Don't use the callback of `bind`, which also runs on failure.
      socket.once('listening', () =>
        resolve({
          send: (text, host, to) =>
            new Promise((sent, failed) => {
              const bytes = Uint8Array.from(text, (letter) => letter.charCodeAt(0));
              socket.send(bytes, 0, bytes.length, to, host, (error) => (error ? failed(error) : sent()));
            }),
          onMessage: (listener) =>
            void socket.on('message', (data: Uint8Array, from: { address: string; port: number }) =>
              listener(String.fromCharCode(...data), { host: from.address, port: from.port }),
            ),
          close: () => void socket.close(),
        }),
      );
      socket.bind(port);
    }),

  async request(method, url) {
    const response = await http.send(url, { method }, REQUEST_TIMEOUT_MS);
    return { status: response.status, text: await response.text() };
  },

  onNetwork(listener) {
    const tell = async ({ isConnected, type }: Network.NetworkState) => {
      const isWifi = type === Network.NetworkStateType.WIFI;
      const address = isWifi ? await Network.getIpAddressAsync().catch(() => undefined) : undefined;
      listener({ connected: isConnected === true, type: isWifi ? 'wifi' : 'other', address });
    };
    void Network.getNetworkStateAsync().then(tell, () => {});
    const subscription = Network.addNetworkStateListener((state) => void tell(state));
    return () => subscription.remove();
  },
};
