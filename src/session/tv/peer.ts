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
  /** The TV's operating system. Set only if the app itself runs on the TV. */
  platform: null as 'android' | 'ios' | null,
  getTVDisplayPlatform() {
    if (!peer.platform) return 'TV';
    return peer.platform === 'android' ? 'Android TV' : 'Apple TV';
  },
  sendData: (message: object) => connected?.send(message),
};
