interface Peer {
  send(message: object): void;
}

let connected: Peer | null = null;

/** The TV that the app is linked with, for everybody who has something to tell it. */
export const peer = {
  connect(to: Peer | null) {
    connected = to;
  },
  get isConnected() {
    return connected !== null;
  },
  sendData: (message: object) => connected?.send(message),
};
