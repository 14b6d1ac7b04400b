import type { WebRtc } from './webrtc';

/** Plays a sound. If the browser doesn't allow that yet, plays it after the next press. */
function playWhenAllowed(audio: HTMLAudioElement) {
  const again = () => void audio.play().catch(() => {});
  audio.play().catch(() => document.addEventListener('pointerdown', again, { once: true }));
  return () => document.removeEventListener('pointerdown', again);
}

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
    const stopWaiting = playWhenAllowed(audio);
    return () => {
      stopWaiting();
      audio.srcObject = null;
    };
  },
  setInCall: () => {},
  setLoudspeaker: () => {},
};
