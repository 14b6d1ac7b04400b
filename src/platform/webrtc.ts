import { DeviceEventEmitter, PermissionsAndroid, Platform, type EmitterSubscription } from 'react-native';
import InCallManager from 'react-native-incall-manager';
import { mediaDevices, RTCPeerConnection as NativeConnection } from 'react-native-webrtc';
import { settle } from './settle';

/** WebRTC for the voice channel of live events, with the same types as in browsers. */
export interface WebRtc {
  connect(): RTCPeerConnection;
  /** Opens the microphone, which stays on until the track is stopped. */
  openMicrophone(): Promise<MediaStreamTrack>;
  /** Plays a voice until the returned function is called. */
  play(track: MediaStreamTrack): () => void;
  /**
   * Starts or ends the phone's call mode, which plays voices on a connected headset or the loudspeaker. Android then
   * calls `hold` with true when a phone call begins, and with false when it ends. iPhones interrupt the voices by
   * themselves.
   */
  setInCall(isInCall: boolean, hold?: (isOnHold: boolean) => void): void;
  setLoudspeaker(on: boolean): void;
}

/** Timeout for the system's dialogs, which users may leave open. */
const DIALOG_TIMEOUT_MS = 10 * 60_000;
const HEADSETS = PermissionsAndroid.PERMISSIONS.BLUETOOTH_CONNECT;

/** Whether the phone is in call mode. */
export const callMode = { isOn: false };

/** Codes of Android's event that tells which app may play sounds. */
const AUDIO_FOCUS = { returned: 1, lostForNow: -2 };
let focus: EmitterSubscription | undefined;

function followFocus(hold: (isOnHold: boolean) => void) {
  let isOnHold = false;
  return DeviceEventEmitter.addListener('onAudioFocusChange', ({ eventCode }: { eventCode: number }) => {
    if (eventCode === AUDIO_FOCUS.lostForNow) hold((isOnHold = true));
    if (eventCode !== AUDIO_FOCUS.returned || !isOnHold) return;
    // The phone call has ended the call mode, so voices would be quiet.
    InCallManager.stop();
    InCallManager.start({ media: 'video' });
    hold((isOnHold = false));
  });
}

async function startCall() {
  // Without this permission, Android doesn't route voices to wireless headsets.
  if (Platform.OS === 'android') await settle(() => PermissionsAndroid.request(HEADSETS), undefined, DIALOG_TIMEOUT_MS);
  // Use the mode for video calls, so that voices use the loudspeaker unless a headset is connected. Forcing the
  // loudspeaker would ignore the headset.
  if (callMode.isOn) InCallManager.start({ media: 'video' });
}

export const webrtc: WebRtc = {
  connect: () => new NativeConnection({ iceServers: [] }) as unknown as RTCPeerConnection,
  async openMicrophone() {
    const stream = await mediaDevices.getUserMedia({ audio: true });
    return stream.getAudioTracks()[0] as unknown as MediaStreamTrack;
  },
  // Received tracks play automatically.
  play: () => () => {},
  setInCall(on, hold) {
    callMode.isOn = on;
    focus?.remove();
    focus = on && hold ? followFocus(hold) : undefined;
    if (on) void startCall();
    else InCallManager.stop();
  },
  setLoudspeaker: (on) => InCallManager.setForceSpeakerphoneOn((on ? null : false) as boolean),
};
