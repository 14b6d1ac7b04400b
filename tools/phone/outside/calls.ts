// Simulates the native side of `react-native-webrtc` with a real connection that transmits audio. The objects sent to
// the app have the same fields as the package's own.
import { randomUUID } from 'node:crypto';
import {
  MediaStreamTrack,
  RTCPeerConnection,
  RTCRtpCodecParameters,
  type RTCRtpTransceiver,
  RtpHeader,
  RtpPacket,
} from 'werift';
import type { OutsideModule, Surroundings } from './Outside';

const FRAME_MS = 20;
const SAMPLES = 960;
/** Maximum size of a silent audio packet in bytes. Larger packets mean that the person is speaking. */
const SILENT_PACKET_BYTES = 8;
const SPEAKING_MS = 300;
const SPEAKING_LEVEL = 0.2;
/** An audio packet of noise in the Opus format: full band, stereo, one frame. */
const NOISE_PACKET = Buffer.from([0xfc, ...Array.from({ length: 100 }, (_, at) => (at * 73 + 41) % 256)]);

interface Microphone {
  track: MediaStreamTrack;
  isOn: boolean;
  frames: number;
}

interface Call {
  connection: RTCPeerConnection;
  microphone?: Microphone;
  /** When each track last had sound. */
  heardAt: Map<string, number>;
  /** Tracks that the app has muted. */
  silenced: Set<string>;
  order: number;
}

const trackId = ({ id }: RTCRtpTransceiver) => `track-${id}`;
const senderId = ({ id }: RTCRtpTransceiver) => `sender-${id}`;
const isHeard = ({ offerDirection }: RTCRtpTransceiver) => offerDirection.includes('recv');
const rtpParameters = { transactionId: '', rtcp: { cname: '', reducedSize: false }, encodings: [], codecs: [] };
const parameters = { ...rtpParameters, headerExtensions: [] };

function describe(peerConnectionId: number, transceiver: RTCRtpTransceiver) {
  const { mid, direction, currentDirection, stopped: isStopped } = transceiver;
  const shared = { peerConnectionId, rtpParameters: parameters };
  const track = { id: trackId(transceiver), kind: 'audio', enabled: true, readyState: 'live', remote: true };
  return {
    id: senderId(transceiver),
    peerConnectionId,
    mid,
    direction,
    ...(currentDirection && { currentDirection }),
    isStopped,
    receiver: { ...shared, id: `receiver-${transceiver.id}`, track: { ...track, peerConnectionId } },
    sender: { ...shared, id: senderId(transceiver) },
  };
}

const updates = ({ connection }: Call) =>
  connection.getTransceivers().map((transceiver) => ({
    transceiverId: senderId(transceiver),
    mid: transceiver.mid,
    isStopped: transceiver.stopped,
    ...(transceiver.currentDirection && { currentDirection: transceiver.currentDirection }),
    senderRtpParameters: parameters,
    receiverRtpParameters: parameters,
  }));

export function webRtc({ emit, permissions }: Surroundings): OutsideModule {
  const calls = new Map<number, Call>();
  const microphones = new Map<string, Microphone>();
  const opus = new RTCRtpCodecParameters({ mimeType: 'audio/opus', clockRate: 48_000, channels: 2 });

  const callOf = (id: number) => {
    const call = calls.get(id);
    if (!call) throw new Error('PeerConnection not found');
    return call;
  };
  const transceiverOf = (id: number, sender: string) => {
    const found = callOf(id)
      .connection.getTransceivers()
      .find((one) => senderId(one) === sender);
    if (!found) throw new Error('Could not get sender');
    return found;
  };

  let speaking: ReturnType<typeof setInterval> | undefined;
  const speak = () => {
    for (const { connection, microphone } of calls.values()) {
      if (!microphone?.isOn || connection.connectionState !== 'connected') continue;
      const at = microphone.frames++;
      const header = new RtpHeader({ sequenceNumber: at % 65_536, timestamp: at * SAMPLES, payloadType: 96, ssrc: 1 });
      microphone.track.writeRtp(new RtpPacket(header, NOISE_PACKET));
    }
  };

  return {
    peerConnectionInit(_configuration: unknown, pcId: number) {
      const connection = new RTCPeerConnection({
        iceServers: [],
        codecs: { audio: [opus], video: [] },
        bundlePolicy: 'max-bundle',
      });
      calls.set(pcId, { connection, heardAt: new Map(), silenced: new Set(), order: 0 });
      const report = (event: string, field: string) => (state: string) => emit(event, { pcId, [field]: state });
      connection.connectionStateChange.subscribe(report('peerConnectionStateChanged', 'connectionState'));
      connection.signalingStateChange.subscribe(report('peerConnectionSignalingStateChanged', 'signalingState'));
      speaking ??= setInterval(speak, FRAME_MS);
    },
    async peerConnectionSetRemoteDescription(pcId: number, { type, sdp }: { type: 'offer'; sdp: string }) {
      const call = callOf(pcId);
      const { connection, heardAt } = call;
      const known = new Set(connection.getTransceivers());
      await connection.setRemoteDescription({ type, sdp });
      const added = connection.getTransceivers().filter((one) => !known.has(one));
      for (const one of added.filter(isHeard)) {
        one.receiver.track?.onReceiveRtp.subscribe(
          ({ payload }) => payload.length > SILENT_PACKET_BYTES && heardAt.set(trackId(one), Date.now()),
        );
        const transceiver = describe(pcId, one);
        const { receiver } = transceiver;
        emit('peerConnectionOnTrack', { pcId, streams: [], receiver, transceiverOrder: call.order++, transceiver });
      }
      return {
        sdpInfo: { type, sdp },
        transceiversInfo: updates(call),
        newTransceivers: added.map((one) => ({
          transceiverOrder: call.order++,
          transceiver: describe(pcId, one),
        })),
      };
    },
    async peerConnectionCreateAnswer(pcId: number) {
      const call = callOf(pcId);
      const { type, sdp } = await call.connection.createAnswer();
      return { sdpInfo: { type, sdp }, transceiversInfo: updates(call) };
    },
    async peerConnectionSetLocalDescription(pcId: number, description: { type: 'answer'; sdp: string }) {
      const call = callOf(pcId);
      await call.connection.setLocalDescription(description);
      const { type, sdp } = call.connection.localDescription!;
      return { sdpInfo: { type, sdp }, transceiversInfo: updates(call) };
    },
    transceiverSetDirection: (pcId: number, sender: string, direction: 'sendonly') =>
      transceiverOf(pcId, sender).setDirection(direction),
    async senderReplaceTrack(pcId: number, sender: string, track: string | null) {
      const microphone = microphones.get(track ?? '');
      callOf(pcId).microphone = microphone;
      await transceiverOf(pcId, sender).sender.replaceTrack(microphone?.track ?? null);
    },
    peerConnectionGetStats(pcId: number) {
      const { connection, heardAt, microphone } = callOf(pcId);
      const timestamp = Date.now();
      const heard = connection
        .getTransceivers()
        .filter(isHeard)
        .map((one) => {
          const isLoud = timestamp - (heardAt.get(trackId(one)) ?? 0) < SPEAKING_MS;
          const shared = { timestamp, type: 'inbound-rtp', id: one.id, trackIdentifier: trackId(one) };
          return [one.id, { ...shared, audioLevel: isLoud ? SPEAKING_LEVEL : 0 }];
        });
      const own = { timestamp, type: 'media-source', id: 'own', audioLevel: microphone?.isOn ? SPEAKING_LEVEL : 0 };
      return JSON.stringify([...heard, ...(microphone ? [['own', own]] : [])]);
    },
    peerConnectionClose: (pcId: number) => calls.get(pcId)?.connection.close(),
    peerConnectionDispose: (pcId: number) => void calls.delete(pcId),
    getUserMedia(_constraints: unknown, done: (stream: string, tracks: object[]) => void) {
      const id = randomUUID();
      microphones.set(id, { track: new MediaStreamTrack({ kind: 'audio' }), isOn: true, frames: 0 });
      const settings = { deviceId: 'audio', groupId: '' };
      done(randomUUID(), [{ id, kind: 'audio', enabled: true, readyState: 'live', remote: false, settings }]);
    },
    mediaStreamTrackSetEnabled(pcId: number, id: string, isOn: boolean) {
      const microphone = microphones.get(id);
      if (microphone) microphone.isOn = isOn;
      else if (isOn) calls.get(pcId)?.silenced.delete(id);
      else calls.get(pcId)?.silenced.add(id);
    },
    checkPermission() {
      const { status } = permissions.get('microphone');
      return status === 'undetermined' ? 'prompt' : status;
    },
    requestPermission: () => permissions.request('microphone').granted,
    countVoices: () =>
      [...calls.values()].flatMap(({ heardAt, silenced }) =>
        [...heardAt].filter(([id, at]) => Date.now() - at < SPEAKING_MS && !silenced.has(id)),
      ).length,
    stop() {
      clearInterval(speaking);
      for (const { connection } of calls.values()) void connection.close();
    },
  };
}
