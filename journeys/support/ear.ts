import type { BrowserContext, Page } from 'playwright-core';

/** Runs in the page. Adds `__loudness()`, which returns the current volume of the incoming audio. */
const EAR = `{
  const Connection = window.RTCPeerConnection;
  const ears = [];
  window.RTCPeerConnection = class extends Connection {
    constructor(...given) {
      super(...given);
      this.addEventListener('track', ({ track }) => {
        const sound = (window.__sound ??= new AudioContext());
        const ear = sound.createAnalyser();
        sound.createMediaStreamSource(new MediaStream([track])).connect(ear);
        ears.push(ear);
      });
    }
  };
  window.__loudness = () => Math.max(0, ...ears.map((ear) => {
    const wave = new Float32Array(ear.fftSize);
    ear.getFloatTimeDomainData(wave);
    return Math.max(...wave.map(Math.abs));
  }));
}`;

/** Makes the pages of a context measure incoming audio. Call it before they open. */
export const giveEars = (context: BrowserContext) => context.addInitScript({ content: EAR });

/** Whether audio arrives within a few seconds. The browser's fake microphone beeps once a second. */
export async function hears(page: Page, ms = 2500) {
  for (const end = Date.now() + ms; Date.now() < end; await page.waitForTimeout(20)) {
    if ((await page.evaluate<number>('window.__loudness()')) > 0.01) return true;
  }
  return false;
}

/** Whether audio stops within `ms` milliseconds. On a busy machine, buffered sound continues for a while. */
export async function fallsSilent(page: Page, ms = 10_000) {
  for (const end = Date.now() + ms; Date.now() < end;) if (!(await hears(page))) return true;
  return false;
}
