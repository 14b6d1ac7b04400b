import { openHub, ticketsFrom, type Hub } from './hub';
import { record } from './probe';
import { within } from './settle';
import { webrtc } from './webrtc';

export interface Speaker {
  /** The person's id within the channel, or 0 for the signed-in user. */
  uid: number;
  /** From 0 to 1. */
  volume: number;
  /** 1 while the person is talking. */
  vad: 0 | 1;
}

/** Events from the voice engine. `uid` identifies a person within the channel, and `userAccount` is their user id. */
interface VoiceEvents {
  onJoinChannelSuccess: { uid: number };
  onUserJoined: { uid: number };
  onUserInfoUpdated: { uid: number; userAccount: string };
  onUserOffline: { uid: number };
  /** Reported in two events: one for the other speakers, and one for the signed-in user. */
  onAudioVolumeIndication: { speakers: Speaker[]; totalVolume: number };
  onLocalAudioStateChanged: { state: LocalAudio };
  onConnectionLost: undefined;
  onConnectionStateChanged: { state: ConnectionState; reason: ChangeReason };
}

export enum LocalAudio {
  Stopped = 0,
  Encoding = 2,
  Failed = 3,
}

enum ConnectionState {
  Disconnected = 1,
  Connecting = 2,
  Connected = 3,
  Reconnecting = 4,
  Failed = 5,
}

enum ChangeReason {
  Connecting = 0,
  JoinSuccess = 1,
  Interrupted = 2,
  JoinFailed = 4,
  LeaveChannel = 5,
  RejoinSuccess = 15,
  SameUserElsewhere = 19,
}

/**
 * Requests the URL of the channel's server and a `token` for connecting to it. Called again after each interruption,
 * because a restarted server doesn't know the old token.
 */
type Admission = () => Promise<{ url: string; token: string }>;

type Listeners = { [Name in keyof VoiceEvents]?: (report: VoiceEvents[Name]) => void };
interface Named {
  uid: number;
  account: string;
}

export interface VoicePushes {
  offer: { uid: number; sdp: string };
  /** Who is speaking on which audio track. The keys are the `mid` of the tracks' transceivers. */
  voices: Record<string, Named>;
  joined: Named;
  left: Named;
  failed: object;
  /** Sent when the user has joined again, for example from another device. */
  replaced: object;
}
type VoiceListeners = { [Name in keyof VoicePushes]: (message: VoicePushes[Name]) => void };

/** After this time without a connection, a new offer is requested. */
const OFFER_TIMEOUT_MS = 5000;
/** After this time, the first connection is reported as failed, but attempts continue. */
const CONNECT_TIMEOUT_MS = 12_000;
/**
 * Long enough to answer the permission prompt. There is a limit because some phones never open the microphone after a
 * phone call.
 */
const MICROPHONE_TIMEOUT_MS = 30_000;
/** Softer sounds are treated as background noise. */
const MIN_VOLUME = 0.01;

/**
 * The voice channel of a live event. The server offers a WebRTC connection and reports who is speaking on which track.
 * After an interruption, everything is set up again, and the microphone keeps its state.
 */
class VoiceEngine {
  private listeners: Listeners = {};
  /** Changes whenever the user joins or leaves, so that late responses can be ignored. */
  private stay = 0;
  private line?: Hub;
  private connection?: RTCPeerConnection;
  private stopSounds: (() => void)[] = [];
  private uid = 0;
  private voices: Record<string, Named> = {};
  private readonly accounts = new Map<number, string>();
  private readonly silenced = new Set<number>();
  private isSilent = false;
  private isOnHold = false;
  private microphone?: MediaStreamTrack;
  private wantsMicrophone = false;
  private state = ConnectionState.Disconnected;
  private wasConnected = false;
  private watch?: ReturnType<typeof setInterval>;
  private volumes?: ReturnType<typeof setInterval>;
  private noticesUser = true;

  listen(listeners: Listeners) {
    this.listeners = listeners;
  }

  /** Connects to the channel's server, or rejects. `onJoinChannelSuccess` reports when audio is connected. */
  async join(admit: Admission) {
    // Close the previous connection, if there is one. This may be a retry, so report "connecting", not "disconnected".
    this.depart(ChangeReason.Connecting, ConnectionState.Connecting);
    const stay = this.stay;
    const isHere = () => stay === this.stay;
    this.change(ConnectionState.Connecting, ChangeReason.Connecting);
    webrtc.setInCall(true, (isOnHold) => {
      this.isOnHold = isOnHold;
      this.applySilence();
    });
    try {
      const { url, token } = await admit();
      if (!isHere()) return;
      const heard =
        <T>(take: (message: T) => void) =>
        (message: T) =>
          void (isHere() && take(message));
      const listeners: VoiceListeners = {
        offer: heard((offer) => void this.answer(offer)),
        voices: heard((voices) => this.hearVoices(voices)),
        joined: heard((person) => this.meet(person)),
        left: heard(({ uid }) => this.accounts.delete(uid) && this.tell('onUserOffline', { uid })),
        failed: heard(() => this.fail()),
        replaced: heard(() => this.leave(ChangeReason.SameUserElsewhere)),
      };
      const line = await openHub(
        url,
        ticketsFrom(token, async () => (await admit()).token),
        listeners,
        { onBreak: () => isHere() && this.lose() },
      );
      if (!isHere()) return line.stop();
      this.line = line;
    } catch (error) {
      if (isHere()) this.depart(ChangeReason.JoinFailed, ConnectionState.Failed);
      throw error;
    }
    const since = Date.now();
    this.watch = setInterval(() => {
      if (this.connection?.connectionState === 'connected') return;
      if (!this.wasConnected && Date.now() - since > CONNECT_TIMEOUT_MS) this.fail();
      this.line?.send('renew');
    }, OFFER_TIMEOUT_MS);
  }

  /** Leaves the channel. Immediately turns off the user's microphone and the other participants' voices. */
  leave(reason = ChangeReason.LeaveChannel) {
    void this.setMicrophone(false);
    this.depart(reason);
  }

  private depart(reason: ChangeReason, state = ConnectionState.Disconnected) {
    this.stay++;
    clearInterval(this.watch);
    this.line?.stop();
    this.line = undefined;
    this.hangUp();
    this.accounts.clear();
    this.silenced.clear();
    this.isSilent = false;
    this.isOnHold = false;
    this.wasConnected = false;
    if (this.state === ConnectionState.Disconnected) return;
    webrtc.setInCall(false);
    this.change(state, reason);
  }

  /** Muting takes effect immediately, unmuting once the state `Encoding` is reported. Returns whether it succeeded. */
  async setMicrophone(on: boolean): Promise<boolean> {
    this.wantsMicrophone = on;
    if (!on) {
      this.useMicrophone(undefined, LocalAudio.Stopped);
      return true;
    }
    if (this.microphone) {
      this.useMicrophone(this.microphone, LocalAudio.Encoding);
      return true;
    }
    const opening = webrtc.openMicrophone();
    const track = await within(opening, MICROPHONE_TIMEOUT_MS).catch(() => {
      opening.then((late) => late.stop()).catch(() => {});
      return undefined;
    });
    if (!this.wantsMicrophone || this.microphone) {
      track?.stop();
      return Boolean(this.microphone);
    }
    // Fires when the microphone is unplugged or another app takes it.
    track?.addEventListener('ended', () => this.microphone === track && void this.setMicrophone(false));
    this.useMicrophone(track, track ? LocalAudio.Encoding : LocalAudio.Failed);
    return Boolean(track);
  }

  private useMicrophone(track: MediaStreamTrack | undefined, state: LocalAudio) {
    if (this.microphone !== track) this.microphone?.stop();
    this.microphone = track;
    record('voice', 'microphone', Boolean(track));
    this.sendMicrophone();
    this.tell('onLocalAudioStateChanged', { state });
  }

  silence(uid: number, silent: boolean) {
    if (silent) this.silenced.add(uid);
    else this.silenced.delete(uid);
    this.applySilence();
  }

  silenceAll(silent: boolean) {
    this.isSilent = silent;
    this.applySilence();
  }

  setLoudspeaker = (on: boolean) => webrtc.setLoudspeaker(on);

  /**
   * Reports how loudly the participants are speaking, once every `everyMs` milliseconds. If `noticesUser` is false, the
   * signed-in user never counts as talking.
   */
  reportVolumes(everyMs: number, noticesUser = true) {
    clearInterval(this.volumes);
    this.noticesUser = noticesUser;
    this.volumes = setInterval(() => void this.measure().catch(() => {}), everyMs);
  }

  private tell<Name extends keyof VoiceEvents>(name: Name, report: VoiceEvents[Name]) {
    this.listeners[name]?.(report);
  }

  private change(state: ConnectionState, reason: ChangeReason) {
    if (state === this.state) return;
    this.state = state;
    this.tell('onConnectionStateChanged', { state, reason });
  }

  private async answer({ uid, sdp }: VoiceEvents['onJoinChannelSuccess'] & { sdp: string }) {
    this.hangUp();
    const connection = webrtc.connect();
    this.connection = connection;
    this.uid = uid;
    connection.addEventListener('track', ({ track }) => {
      this.stopSounds.push(webrtc.play(track));
      this.applySilence();
    });
    connection.addEventListener('connectionstatechange', () => {
      if (this.connection !== connection) return;
      if (connection.connectionState === 'connected') this.arrive();
      else if (['disconnected', 'failed'].includes(connection.connectionState)) {
        this.lose();
        this.line?.send('renew');
      }
    });
    try {
      await connection.setRemoteDescription({ type: 'offer', sdp });
      // Reserve the first track for the user's microphone, so that they can speak later without a new connection.
      const own = connection.getTransceivers()[0];
      if (own) own.direction = 'sendonly';
      this.sendMicrophone();
      await connection.setLocalDescription(await connection.createAnswer());
      if (this.connection === connection) this.line?.send('answer', { sdp: connection.localDescription?.sdp });
    } catch {
      if (this.connection === connection) this.hangUp(); // A new offer will be requested soon.
    }
  }

  private arrive() {
    const reason = this.wasConnected ? ChangeReason.RejoinSuccess : ChangeReason.JoinSuccess;
    const isFirst = !this.wasConnected;
    this.wasConnected = true;
    this.change(ConnectionState.Connected, reason);
    if (isFirst) this.tell('onJoinChannelSuccess', { uid: this.uid });
  }

  private lose() {
    if (this.state !== ConnectionState.Connected) return;
    this.tell('onConnectionLost', undefined);
    this.change(ConnectionState.Reconnecting, ChangeReason.Interrupted);
  }

  private fail() {
    if (!this.wasConnected) this.change(ConnectionState.Failed, ChangeReason.JoinFailed);
  }

  private hangUp() {
    const { connection } = this;
    this.connection = undefined;
    this.voices = {};
    connection?.close();
    for (const stop of this.stopSounds.splice(0)) stop();
  }

  private sendMicrophone() {
    void this.connection
      ?.getTransceivers()[0]
      ?.sender.replaceTrack(this.microphone ?? null)
      .catch(() => {});
  }

  private meet({ uid, account }: Named) {
    if (uid === this.uid || this.accounts.get(uid) === account) return;
    this.accounts.set(uid, account);
    this.tell('onUserInfoUpdated', { uid, userAccount: account });
    this.tell('onUserJoined', { uid });
  }

  private hearVoices(voices: Record<string, Named>) {
    this.voices = voices;
    for (const person of Object.values(voices)) this.meet(person);
    this.applySilence();
  }

  private applySilence() {
    for (const { mid, receiver } of this.connection?.getTransceivers().slice(1) ?? []) {
      const voice = this.voices[mid ?? ''];
      receiver.track.enabled = !this.isSilent && !this.isOnHold && !(voice && this.silenced.has(voice.uid));
    }
  }

  private async measure() {
    const { connection } = this;
    // After an interruption, WebRTC still reports a connection for a few seconds, but there is no sound.
    if (this.state !== ConnectionState.Connected || connection?.connectionState !== 'connected') return;
    const tracks = new Map(
      connection
        .getTransceivers()
        .slice(1)
        .map(({ mid, receiver }) => [receiver.track.id, mid ?? '']),
    );
    const speakers: Speaker[] = [];
    let own = 0;
    (await connection.getStats()).forEach((one: { type: string; audioLevel?: number; trackIdentifier?: string }) => {
      const { type, audioLevel: volume = 0, trackIdentifier = '' } = one;
      if (type === 'media-source') own = volume;
      const voice = type === 'inbound-rtp' && this.voices[tracks.get(trackIdentifier) ?? ''];
      if (voice && volume > MIN_VOLUME) speakers.push({ uid: voice.uid, volume, vad: 1 });
    });
    if (this.connection !== connection) return;
    this.tell('onAudioVolumeIndication', { speakers, totalVolume: Math.max(0, ...speakers.map((one) => one.volume)) });
    const isTalking = this.noticesUser && Boolean(this.microphone) && own > MIN_VOLUME;
    const user: Speaker = { uid: 0, volume: own, vad: isTalking ? 1 : 0 };
    this.tell('onAudioVolumeIndication', { speakers: [user], totalVolume: own });
  }
}

export const voice = new VoiceEngine();
