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
  /** What the TV runs, once it has said so. */
  platform: null as 'android' | 'ios' | null,
  getTVDisplayPlatform() {
    if (!peer.platform) return 'TV';
    return peer.platform === 'android' ? 'Android TV' : 'Apple TV';
  },
  sendData: (message: object) => connected?.send(message),
};
