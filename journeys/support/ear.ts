import type { BrowserContext, Page } from 'playwright-core';

/** As a text, as it runs in the page: notes the loudest sound on each track that comes over a connection. */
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

/** Lets the pages of a context measure what they hear. Before they open. */
export const giveEars = (context: BrowserContext) => context.addInitScript({ content: EAR });

/** Whether anything is heard within some seconds: the browser's stand-in for a microphone beeps once a second. */
export async function hears(page: Page, ms = 2500) {
  for (const end = Date.now() + ms; Date.now() < end; await page.waitForTimeout(20)) {
    if ((await page.evaluate<number>('window.__loudness()')) > 0.01) return true;
  }
  return false;
}

/** Whether nothing more is heard before long. On a busy machine the last of a voice is still played for a while. */
export async function fallsSilent(page: Page, ms = 10_000) {
  for (const end = Date.now() + ms; Date.now() < end;) if (!(await hears(page))) return true;
  return false;
}
