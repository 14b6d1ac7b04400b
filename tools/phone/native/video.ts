import type { SharedObject } from './expoClasses';
import { isIOS } from './host';
import { after, clearTimer, timerGlobals } from './timers';

/** Assumed length of all clips. */
const CLIP_LENGTH_S = 30;
const UPDATE_INTERVAL_S = 0.25;

type SharedClass = new () => SharedObject;

/** Simulates the playback of `expo-video`: its events and their timing. */
export const withPlayer = (Base: SharedClass) =>
  class VideoPlayer extends Base {
    loop = false;
    private place = 0;
    private clock = 0;
    private isLoaded = false;

    constructor(source?: object | null) {
      super();
      if (source) this.load(source);
    }

    private load(videoSource: object) {
      this.place = 0;
      after(30, () => {
        const tracks = { availableVideoTracks: [], availableSubtitleTracks: [], availableAudioTracks: [] };
        this.isLoaded = true;
        this.emit('sourceLoad', { videoSource, duration: CLIP_LENGTH_S, ...tracks });
        this.emit('statusChange', { status: 'readyToPlay', oldStatus: 'loading', error: null });
      });
    }
    async replaceAsync(source: object) {
      this.load(source);
    }
    get duration() {
      return this.isLoaded ? CLIP_LENGTH_S : 0;
    }
    get playing() {
      return this.clock !== 0;
    }
    get currentTime() {
      return this.place;
    }
    set currentTime(place: number) {
      this.place = Math.max(0, Math.min(place, CLIP_LENGTH_S));
    }
    play() {
      if (!this.clock) this.clock = timerGlobals.setInterval(() => this.advance(), UPDATE_INTERVAL_S * 1000);
    }
    pause() {
      clearTimer(this.clock);
      this.clock = 0;
    }
    override release() {
      this.pause();
    }

    private advance() {
      if (!this.isLoaded || this.place === CLIP_LENGTH_S) return;
      this.currentTime += UPDATE_INTERVAL_S;
      const live = { currentLiveTimestamp: null, currentOffsetFromLive: null };
      this.emit('timeUpdate', { currentTime: this.place, bufferedPosition: CLIP_LENGTH_S, ...live });
      if (this.place < CLIP_LENGTH_S) return;
      this.emit('playToEnd');
      if (this.loop) this.place = 0;
      else if (isIOS) this.pause();
    }
  };
