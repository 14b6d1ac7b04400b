import { PermissionsAndroid, Platform } from 'react-native';
import InCallManager from 'react-native-incall-manager';
import { mediaDevices, RTCPeerConnection as NativeConnection } from 'react-native-webrtc';
import { settle } from './settle';

/** What the voice of live events needs of the platform's calls. The forms are those of browsers. */
export interface WebRtc {
  connect(): RTCPeerConnection;
  /** The microphone, which is on from then until the track is stopped. */
  openMicrophone(): Promise<MediaStreamTrack>;
  /** Plays a voice until the returned function is called. */
  play(track: MediaStreamTrack): () => void;
  /** Begins and ends the system's own handling of a call. */
  setInCall(isInCall: boolean): void;
  setLoudspeaker(on: boolean): void;
}

/** People take their time over a question of the system. */
const QUESTION_MS = 10 * 60_000;
const HEADSETS = PermissionsAndroid.PERMISSIONS.BLUETOOTH_CONNECT;
let isInCall = false;

async function startCall() {
  // Without it Android keeps the voices from wireless headsets. The system asks once, and knows the answer later.
  if (Platform.OS === 'android') await settle(() => PermissionsAndroid.request(HEADSETS), undefined, QUESTION_MS);
  // As in a video call, voices come from the loudspeaker unless a headset is connected. Forced, it would ignore the headset.
  if (isInCall) InCallManager.start({ media: 'video' });
}

export const webrtc: WebRtc = {
  connect: () => new NativeConnection({ iceServers: [] }) as unknown as RTCPeerConnection,
  async openMicrophone() {
    const stream = await mediaDevices.getUserMedia({ audio: true });
    return stream.getAudioTracks()[0] as unknown as MediaStreamTrack;
  },
  // What arrives is played by itself.
  play: () => () => {},
  setInCall(on) {
    isInCall = on;
    if (on) void startCall();
    else InCallManager.stop();
  },
  setLoudspeaker: (on) => InCallManager.setForceSpeakerphoneOn((on ? null : false) as boolean),
};
