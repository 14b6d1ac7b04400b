import * as Network from 'expo-network';
import TcpSocket from 'react-native-tcp-socket';
import UdpSockets from 'react-native-udp';
import Zeroconf from 'react-native-zeroconf';
import { http } from './http';

/** A service that somebody in the same network offers. */
export interface LanService {
  name: string;
  host: string;
  port: number;
}

/** The local network, for televisions and players in the same house. */
export interface Lan {
  /** Browsers reach it only through a door of the service, which opens for the session of this token. */
  enter(token: string): void;
  leave(): void;
  /** Finds services of a type, also those that it has found before; gives a function that ends the search. */
  browse(type: string, listener: { found(service: LanService): void; lost(name: string): void }): () => void;
  /** Offers a service of a type to others; gives a function that withdraws it. */
  publish(type: string, service: { name: string; port: number }): () => void;
  connect(host: string, port: number): Promise<LanSocket>;
  /** Waits for others to connect. A port that is taken rejects. */
  listen(port: number, connected: (socket: LanSocket) => void): Promise<{ close(): void }>;
  /** Opens a socket for single messages. */
  openUdp(port: number): Promise<UdpSocket>;
  /** Asks a device that speaks HTTP. */
  request(method: 'GET' | 'POST', url: string): Promise<{ status: number; text: string }>;
  /** Tells which network the device is in, now and after each change. */
  onNetwork(listener: (network: LanNetwork) => void): () => void;
}

export interface LanNetwork {
  connected: boolean;
  type: 'wifi' | 'other';
  /** The device's own address in it. */
  address?: string;
}

export interface LanSocket {
  /** Answers once the text is on its way, and rejects when it can't be sent. */
  write(text: string): Promise<void>;
  onData(listener: (data: Uint8Array) => void): void;
  /** Runs once, whichever side has ended it; with an error when neither did. */
  onClose(listener: (error?: Error) => void): void;
  close(): void;
}

export interface UdpSocket {
  /** Each letter is one byte. */
  send(text: string, host: string, port: number): Promise<void>;
  onMessage(listener: (text: string, from: { host: string; port: number }) => void): void;
  close(): void;
}

type Tcp = InstanceType<typeof TcpSocket.Socket>;

const CONNECT_MS = 10_000;
const REQUEST_MS = 5000;

/** The native side reports errors as texts. */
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
    zeroconf.scan(type, 'tcp', '');
    return () => {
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

  // Bound to the Wi-Fi, Android would tie the whole app to it.
  connect: (host, port) =>
    new Promise((resolve, reject) => {
      const socket = TcpSocket.createConnection({ host, port, reuseAddress: true, connectTimeout: CONNECT_MS }, () => {
        socket.setKeepAlive(true);
        socket.setNoDelay(true);
        resolve(lanSocket(socket));
      });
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
      // Without a listener a later error would be thrown.
      socket.on('error', reject);
      // `bind` runs its callback also when it fails.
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
    const response = await http.send(url, { method }, REQUEST_MS);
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
