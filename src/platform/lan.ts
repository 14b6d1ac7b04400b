/** A service that somebody in the same network offers. */
export interface LanService {
  name: string;
  host: string;
  port: number;
}

/** The local network, for a TV in the same room. */
export interface Lan {
  /** Whether this build reaches the local network; browsers never do. */
  isSupported: boolean;
  /** Finds services of a type; gives a function that ends the search. */
  browse(type: string, found: (service: LanService) => void): () => void;
  /** Offers a service of a type to others; gives a function that withdraws it. */
  publish(type: string, service: { name: string; port: number }): () => void;
  connect(host: string, port: number): Promise<LanSocket>;
  /** Waits for others to connect. */
  listen(port: number, connected: (socket: LanSocket) => void): Promise<{ close(): void }>;
  /** Opens a socket for single messages. */
  openUdp(): Promise<UdpSocket>;
  /** Tells which network the device is in, now and after each change. */
  onNetwork(listener: (network: LanNetwork) => void): () => void;
}

export interface LanNetwork {
  connected: boolean;
  type: 'wifi' | 'cellular' | 'other' | 'none';
  /** The device's own address in it. */
  address?: string;
}

export interface LanSocket {
  write(text: string): void;
  onText(listener: (text: string) => void): () => void;
  onClose(listener: () => void): () => void;
  close(): void;
}

export interface UdpSocket {
  send(text: string, host: string, port: number): Promise<void>;
  onMessage(listener: (text: string, from: { host: string; port: number }) => void): () => void;
  close(): void;
}

const notAvailable = () => Promise.reject(new Error('The local network is not available in this version.'));
const nothing = () => () => {};

/** Not built yet: no TV is ever found. */
export const lan: Lan = {
  isSupported: false,
  browse: nothing,
  publish: nothing,
  connect: notAvailable,
  listen: notAvailable,
  openUdp: notAvailable,
  onNetwork: nothing,
};
