import type { WebRtc } from './webrtc';

/** Browsers allow sound after one of these events. On touch screens, `pointerdown` isn't enough. */
const GESTURES = ['pointerup', 'keydown'] as const;

export const webrtc: WebRtc = {
  connect: () => new RTCPeerConnection({ iceServers: [] }),
  async openMicrophone() {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
    const [track] = stream.getAudioTracks();
    if (!track) throw new Error('There is no microphone.');
    return track;
  },
  play(track) {
    const audio = new Audio();
    audio.srcObject = new MediaStream([track]);
    const resume = () => {
      if (audio.paused) audio.play().catch(() => {});
    };
    resume();
    // If the browser doesn't allow sound yet, or has paused it for a phone call, the voice starts with the next press.
    for (const gesture of GESTURES) document.addEventListener(gesture, resume, true);
    return () => {
      for (const gesture of GESTURES) document.removeEventListener(gesture, resume, true);
      audio.srcObject = null;
    };
  },
  setInCall: () => {},
  setLoudspeaker: () => {},
};
