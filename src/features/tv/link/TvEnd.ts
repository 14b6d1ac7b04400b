import { TVAuthService } from '@/api/TVAuthService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Peer } from '@/core/events';
import type { Done } from '@/core/types';
import { deviceInfo } from '@/platform/deviceInfo';
import { lan, type LanSocket } from '@/platform/lan';
import { session } from '@/session/session';
import { messageReader } from './messageReader';
import { Outbox } from './Outbox';
import { asText, ownPeer, type Transport } from './Transport';
import { marker } from './TvPeer';

const { CHANNEL_AUTH, EMITTER, EVENTS, TYPES } = Constants.MULTIPEER;

const FIRST_PORTS = { Q: 3910, J: 4960 };
const MAX_PORTS = 50;

const isPeer = (sent: unknown): sent is Peer => typeof (sent as Peer | null | undefined)?.id === 'string';

/**
 * The television's end: accepts phones and receives their messages. It sends messages to the phone that connected last.
 */
export class TvEnd implements Transport {
  /** Increases with each start, so that phones can tell which announcement is the latest. */
  private port = FIRST_PORTS[marker()];
  private round = 0;
  private server: { close(): void } | null = null;
  private withdraw = () => {};
  private readonly phones = new Map<string, { peer: Peer; socket: LanSocket }>();
  private readonly sockets = new Set<LanSocket>();
  private readonly outbox = new Outbox();

  setUp() {
    void this.listen(++this.round);
  }

  browse() {}
  stopBrowsing() {}
  invite() {}

  stopAdvertising() {
    this.withdraw();
    this.withdraw = () => {};
  }

  rsvp(id: string, accept: boolean, done?: Done) {
    const phone = this.phones.get(id);
    if (!phone || !accept) return done?.(phone ? null : new Error('This phone has gone.'), null);
    const { socket, peer } = phone;
    this.outbox.close();
    void asText({})
      .then((text) => socket.write(text))
      .then(
        () => {
          this.outbox.open((text) => socket.write(text), id);
          EventEmitterManager.emit(EMITTER, EVENTS.PEER_CONNECTED, { peer });
          done?.(null, peer);
        },
        (error: Error) => done?.(error, null),
      );
  }

  send([to]: string[], payload: object, done?: Done) {
    void asText(payload).then((text) => this.outbox.add(text, to, done));
  }

  disconnect() {
    if (this.sockets.size) this.restart();
  }

  end() {
    this.round++;
    this.port++;
    this.stopAdvertising();
    this.server?.close();
    this.server = null;
    for (const socket of Array.from(this.sockets)) socket.close();
    this.phones.clear();
    this.outbox.empty();
  }

  private restart() {
    this.end();
    this.setUp();
  }

  private async listen(round: number) {
    for (let tries = 0; tries < MAX_PORTS && round === this.round; tries++, this.port++) {
      const server = await lan.listen(this.port, (socket) => this.greet(socket)).catch(() => null);
      if (!server) continue; // the port is in use
      if (round !== this.round) return server.close();
      this.server = server;
      return this.advertise(round);
    }
  }

  /**
   * Announces this television on the network. The second letter of the announced name is "A" until a user has signed
   * in, then "P". The name also contains a code from the server or, after the sign-in, the port.
   */
  private async advertise(round: number) {
    const platform = deviceInfo.os === 'android' ? 'D' : 'A';
    const { id } = await ownPeer();
    const publish = (role: string, code: string, of: string) => {
      if (round !== this.round) return;
      this.stopAdvertising();
      this.withdraw = lan.publish(CHANNEL_AUTH, {
        name: `${marker()}${role}${platform}${code}-${of}`,
        port: this.port,
      });
    };
    if (session.signedIn) return publish('P', String(this.port), session.userId);
    TVAuthService.generateAuthCode((_error, code) => code && publish('A', code, id));
  }

  private greet(socket: LanSocket) {
    this.sockets.add(socket);
    socket.onClose(() => {
      this.sockets.delete(socket);
      for (const [id, phone] of Array.from(this.phones)) {
        if (phone.socket !== socket) continue;
        this.phones.delete(id);
        EventEmitterManager.emit(EMITTER, EVENTS.PEER_DISCONNECTED, { peer: phone.peer });
      }
    });
    socket.onData(
      messageReader(({ payload, peer }) => {
        if (!isPeer(peer)) return;
        if (payload.type !== TYPES.INVITE)
          return EventEmitterManager.emit(EMITTER, EVENTS.DATA_RECEIVED, { peer, data: payload });
        this.phones.set(peer.id, { peer, socket });
        EventEmitterManager.emit(EMITTER, EVENTS.INVITE_RECEIVED, { peer, invitationId: peer.deviceId });
      }),
    );
  }
}
