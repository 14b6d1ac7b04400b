interface Peer {
  send(message: object): void;
}

let connected: Peer | null = null;

/** The connected TV. */
export const peer = {
  connect(to: Peer | null) {
    connected = to;
  },
  get isConnected() {
    return connected !== null;
  },
  /** Null until the TV has introduced itself. */
  platform: null as 'android' | 'ios' | null,
  getTVDisplayPlatform() {
    if (!peer.platform) return 'TV';
    return peer.platform === 'android' ? 'Android TV' : 'Apple TV';
  },
  sendData: (message: object) => connected?.send(message),
};
