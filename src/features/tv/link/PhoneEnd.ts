import { tvEvents } from '@/analytics/events/tv';
import { Constants } from '@/core/Constants';
import { EventEmitterManager, type Subscription } from '@/core/EventEmitterManager';
import type { Peer } from '@/core/events';
import type { Done } from '@/core/types';
import { lan, type LanNetwork, type LanService, type LanSocket } from '@/platform/lan';
import { type Message, messageReader } from './messageReader';
import { Outbox } from './Outbox';
import { asText, type Transport } from './Transport';
import { type TvPeer, tvPeerOf } from './TvPeer';

const { CHANNEL_AUTH, EMITTER, EVENTS, TYPES } = Constants.MULTIPEER;

/**
 * Time to wait for further announcements before choosing a television. A television may announce itself several times,
 * and only the last port is current.
 */
const PICK_DELAY_MS = 5000;
/** Maximum wait if announcements don't stop. */
const MAX_WAIT_MS = 15_000;
const MAX_FOUND = 100;
const RESPONSE_TIMEOUT_MS = 10_000;
/** A connection that lasted longer than this counts as successful. */
const MIN_CONNECTION_MS = 5000;

/** Stands for the device's address while it isn't on Wi-Fi. */
const NO_WIFI = 'none';

const placeOf = ({ info: { host, port } }: TvPeer) => `${host}:${port}`;

const peerOf = (sent: unknown, found: TvPeer): Peer =>
  typeof (sent as Peer | null | undefined)?.id === 'string' ? (sent as Peer) : found;

/** The phone's side of the connection: finds televisions, connects to one and sends it messages. */
export class PhoneEnd implements Transport {
  /**
   * Returns whether the app is interested in a television. `televisions.ts` replaces this function, because the answer
   * depends on the signed-in user.
   */
  accepts = (_peer: TvPeer) => true;
  /** Called when the connection to the television is lost. */
  onClosed = () => this.disconnect();

  private isSetUp = false;
  private wantsToBrowse = false;
  private announced = new Map<string, TvPeer>();
  private readonly found = new Map<string, TvPeer>();
  private readonly outbox = new Outbox();
  /** Number of attempts since the last successful connection, by address. */
  private readonly tries = new Map<string, number>();
  /**
   * Code of the last chosen television. If it is announced again, it is chosen immediately, unless connecting to it has
   * failed.
   */
  private known = '';
  private socket: LanSocket | null = null;
  /** Number of the current connection. Events from earlier connections are ignored. */
  private attempt = 0;
  private address?: string;
  private pickTimer?: ReturnType<typeof setTimeout>;
  private waitingSince = 0;
  private endSearch = () => {};
  private endNetwork?: () => void;
  private resumes?: Subscription;

  setUp() {
    this.isSetUp = true;
    this.endNetwork ??= lan.onNetwork((network) => this.hearOfNetwork(network));
    // iOS ends the search when the phone is locked, for example while the user installs the app on the television.
    const searchAgain = () => this.wantsToBrowse && this.browse();
    this.resumes ??= EventEmitterManager.addListener(null, Constants.APP_EVENTS.RESUME, searchAgain);
    if (this.wantsToBrowse) this.browse();
  }

  browse() {
    this.wantsToBrowse = true;
    if (!this.isSetUp) return;
    this.stopSearch();
    this.endSearch = lan.browse(CHANNEL_AUTH, {
      found: (service) => this.hearOf(service),
      lost: (name) => void this.announced.delete(name),
    });
  }

  stopBrowsing() {
    this.wantsToBrowse = false;
    this.stopSearch();
  }

  stopAdvertising() {}

  invite(id: string) {
    const peer = this.found.get(id);
    if (!this.isSetUp || !peer) return;
    this.hangUp();
    void this.connect(peer, this.attempt);
  }

  rsvp(_id: string, _accept: boolean, done?: Done) {
    done?.(new Error('Only televisions are invited.'), null);
  }

  send([to]: string[], payload: object, done?: Done) {
    void asText(payload).then((text) => this.outbox.add(text, to, done));
  }

  disconnect() {
    if (!this.isSetUp) return;
    this.hangUp();
    this.found.clear();
    this.browse();
  }

  end() {
    this.hangUp();
    this.stopBrowsing();
    this.endNetwork?.();
    this.endNetwork = undefined;
    this.resumes?.remove();
    this.resumes = undefined;
    this.outbox.empty();
    this.found.clear();
    this.tries.clear();
    this.known = '';
    this.isSetUp = false;
  }

  private stopSearch() {
    clearTimeout(this.pickTimer);
    this.waitingSince = 0;
    this.endSearch();
    this.endSearch = () => {};
    this.announced = new Map();
  }

  private hearOf(service: LanService) {
    const peer = tvPeerOf(service);
    if (!peer || !this.accepts(peer) || this.announced.size >= MAX_FOUND) return;
    this.announced.delete(service.name);
    this.announced.set(service.name, peer);
    if (peer.info.code === this.known && !this.tries.get(placeOf(peer))) return this.choose(peer);
    this.waitingSince ||= Date.now();
    const maxDelay = this.waitingSince + MAX_WAIT_MS - Date.now();
    clearTimeout(this.pickTimer);
    this.pickTimer = setTimeout(() => this.pick(), Math.max(0, Math.min(PICK_DELAY_MS, maxDelay)));
  }

  /**
   * Chooses the television with the fewest failed attempts, then the highest port, then the most recent announcement.
   */
  private pick() {
    this.waitingSince = 0;
    const triesOf = (peer: TvPeer) => this.tries.get(placeOf(peer)) ?? 0;
    const [best] = Array.from(this.announced.values())
      .filter((peer) => this.accepts(peer))
      .reverse()
      .sort((one, other) => triesOf(one) - triesOf(other) || other.info.port - one.info.port);
    if (best) this.choose(best);
  }

  private choose(peer: TvPeer) {
    clearTimeout(this.pickTimer);
    this.waitingSince = 0;
    this.known = peer.info.code;
    this.found.set(peer.id, peer);
    EventEmitterManager.emit(EMITTER, EVENTS.PEER_FOUND, { peer });
  }

  /** Closes the connection without emitting events. */
  private hangUp() {
    this.attempt++;
    this.outbox.close();
    this.socket?.close();
    this.socket = null;
  }

  private async connect(peer: TvPeer, attempt: number) {
    const place = placeOf(peer);
    const isCurrent = () => attempt === this.attempt;
    const additionalInfo = JSON.stringify(Object.fromEntries(this.found));
    this.tries.set(place, (this.tries.get(place) ?? 0) + 1);
    try {
      const socket = await lan.connect(peer.info.host, peer.info.port);
      if (!isCurrent()) return socket.close();
      this.socket = socket;
      const since = Date.now();
      const silence = setTimeout(() => socket.close(), RESPONSE_TIMEOUT_MS);
      const hear = ({ payload, peer: sender }: Message) => {
        if (!isCurrent() || payload.type !== undefined) return;
        clearTimeout(silence);
        this.welcome(socket, peerOf(sender, peer));
      };
      socket.onData(messageReader(hear));
      socket.onClose((error) => {
        clearTimeout(silence);
        if (Date.now() - since > MIN_CONNECTION_MS) this.tries.delete(place);
        if (!isCurrent()) return;
        if (error) tvEvents.tvSocketError({ error: error.message, additionalInfo });
        this.hangUp();
        EventEmitterManager.emit(null, EVENTS.CONNECTION_FAILED);
        this.onClosed();
      });
      tvEvents.tvConnectionSuccessful({ additionalInfo });
      await socket.write(await asText({ type: TYPES.INVITE }));
    } catch (error) {
      if (!isCurrent() || this.socket) return; // if the connection was open, `onClose` reports the error
      tvEvents.tvConnectionError({ error: (error as Error).message, additionalInfo });
      EventEmitterManager.emit(null, EVENTS.CONNECTION_FAILED);
      this.browse();
    }
  }

  /** Called for each message without a type. The first one accepts the invitation. */
  private welcome(socket: LanSocket, peer: Peer) {
    if (this.outbox.isOpen) return;
    const write = (text: string) =>
      socket.write(text).catch((error) => {
        socket.close();
        throw error;
      });
    this.outbox.open(write, peer.id);
    EventEmitterManager.emit(EMITTER, EVENTS.PEER_CONNECTED, { peer });
  }

  /**
   * Ends the connection when the device leaves its Wi-Fi or gets a new address, because the connection no longer works
   * after that. Android doesn't report this by closing the socket.
   */
  private hearOfNetwork({ connected, type, address }: LanNetwork) {
    const now = connected && type === 'wifi' ? address : NO_WIFI;
    if (!now || now === this.address) return;
    const isFirst = !this.address;
    this.address = now;
    if (isFirst) return;
    const wasConnected = !!this.socket;
    this.hangUp();
    if (wasConnected) this.onClosed();
    else if (this.wantsToBrowse) this.browse();
  }
}
