/** The local network, for a TV in the same room. */
export interface Lan {
  /** Whether this build reaches the local network; browsers never do. */
  isSupported: boolean;
  /** Finds services of a type; gives a function that ends the search. */
  browse(type: string, found: (service: { name: string; host: string; port: number }) => void): () => void;
  connect(host: string, port: number): Promise<LanSocket>;
}

export interface LanSocket {
  write(text: string): void;
  onText(listener: (text: string) => void): () => void;
  onClose(listener: () => void): () => void;
  close(): void;
}

/** Not built yet: no TV is ever found. */
export const lan: Lan = {
  isSupported: false,
  browse: () => () => {},
  connect: () => Promise.reject(new Error('The local network is not available in this version.')),
};
