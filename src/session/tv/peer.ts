interface Peer {
  send(message: object): void;
}

let connected: Peer | null = null;

export const peer = {
  connect(to: Peer | null) {
    connected = to;
  },
  get isConnected() {
    return connected !== null;
  },
  /** The TV's operating system. Null until the TV has sent it. */
  platform: null as 'android' | 'ios' | null,
  getTVDisplayPlatform() {
    if (!peer.platform) return 'TV';
    return peer.platform === 'android' ? 'Android TV' : 'Apple TV';
  },
  sendData: (message: object) => connected?.send(message),
};
