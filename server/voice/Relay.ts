import {
  MediaStreamTrack,
  RTCPeerConnection,
  RTCRtpCodecParameters,
  type RTCRtpTransceiver,
  type RtpPacket,
} from 'werift';
import { safely } from '../safely';
import type { Person, Seat, VoiceServer } from './VoiceServer';

/**
 * Maximum number of people who can be heard at the same time. Each connection has this many audio tracks from the
 * start, because adding one later would mean renegotiating the connection.
 */
const MAX_VOICES = 8;
/** After this much silence, a speaker's track can be used for another speaker. */
const FREE_AFTER_MS = 1500;
/** Maximum size of a packet that contains silence, in bytes. */
const MAX_SILENT_BYTES = 8;

/** An app that has just connected can't reconnect within this time. */
const MIN_RECONNECT_MS = 1000;

const opus = () =>
  new RTCRtpCodecParameters({
    mimeType: 'audio/opus',
    clockRate: 48_000,
    channels: 2,
    parameters: 'minptime=10;useinbandfec=1;usedtx=1',
  });

interface Voice {
  transceiver: RTCRtpTransceiver;
  track: MediaStreamTrack;
  userId?: string;
  /** Identifies the connection that the voice comes from. */
  ssrc?: number;
  heardAt: number;
}

/** A user's connection: one audio track for their own voice, and several for the voices of others. */
class Listener implements Seat {
  private connection?: RTCPeerConnection;
  private voices: Voice[] = [];
  private renewedAt = 0;

  constructor(
    private readonly room: Set<Listener>,
    private readonly person: Person,
    private readonly addresses: string[],
  ) {
    room.add(this);
    this.renew();
  }

  renew() {
    const now = Date.now();
    if (now - this.renewedAt < MIN_RECONNECT_MS) return;
    this.renewedAt = now;
    this.hangUp();
    void this.open().catch(() => this.hangUp());
  }

  private async open() {
    const connection = new RTCPeerConnection({
      iceServers: [],
      bundlePolicy: 'max-bundle',
      iceAdditionalHostAddresses: this.addresses,
      codecs: { audio: [opus()], video: [] },
    });
    this.connection = connection;
    const own = connection.addTransceiver('audio', { direction: 'recvonly' });
    own.onTrack.subscribe((track) => track.onReceiveRtp.subscribe(safely('voice', (packet) => this.talk(packet))));
    this.voices = Array.from({ length: MAX_VOICES }, () => {
      const track = new MediaStreamTrack({ kind: 'audio' });
      return { track, transceiver: connection.addTransceiver(track, { direction: 'sendonly' }), heardAt: 0 };
    });
    await connection.setLocalDescription(await connection.createOffer());
    if (this.connection === connection) this.person.offer(connection.localDescription?.sdp ?? '');
    else await connection.close();
  }

  answer(sdp: string) {
    const { connection } = this;
    if (connection?.signalingState !== 'have-local-offer') return;
    connection.setRemoteDescription({ type: 'answer', sdp }).catch(() => this.hangUp());
  }

  leave() {
    this.room.delete(this);
    this.hangUp();
  }

  private hangUp() {
    const { connection } = this;
    this.connection = undefined;
    this.voices = [];
    void connection?.close().catch(() => {});
  }

  private talk(packet: RtpPacket) {
    if (!this.person.mayTalk()) return;
    for (const other of this.room) if (other !== this) other.hear(this.person.userId, packet);
  }

  hear(userId: string, packet: RtpPacket) {
    const now = Date.now();
    const talks = packet.payload.length > MAX_SILENT_BYTES;
    let voice = this.voices.find((one) => one.userId === userId);
    if (!voice) {
      voice = talks ? this.voices.find((one) => now - one.heardAt > FREE_AFTER_MS) : undefined;
      if (!voice) return;
      voice.userId = userId;
      this.person.tellVoices(
        Object.fromEntries(this.voices.flatMap((one) => (one.userId ? [[one.transceiver.mid, one.userId]] : []))),
      );
    }
    if (talks) voice.heardAt = now;
    // Packets are numbered by source. If the source changes, adjust the numbers, so that the listener's app gets one
    // sequence.
    if (voice.ssrc !== packet.header.ssrc) voice.track.onSourceChanged.execute(packet.header);
    voice.ssrc = packet.header.ssrc;
    // Each connection changes the header, so send a copy.
    voice.track.writeRtp(packet.clone());
  }
}

/** Forwards voices in the service's own process. That is enough for a few dozen listeners. */
export class Relay implements VoiceServer {
  private readonly rooms = new Map<string, Set<Listener>>();

  /** `addresses` are additional addresses at which this machine can be reached. */
  constructor(private readonly addresses: string[]) {}

  enter(name: string, person: Person): Seat {
    const room = this.rooms.get(name) ?? new Set();
    this.rooms.set(name, room);
    const seat = new Listener(room, person, this.addresses);
    return {
      answer: (sdp) => seat.answer(sdp),
      renew: () => seat.renew(),
      leave: () => {
        seat.leave();
        if (!room.size) this.rooms.delete(name);
      },
    };
  }

  close() {
    for (const room of this.rooms.values()) for (const seat of room) seat.leave();
    this.rooms.clear();
  }
}
