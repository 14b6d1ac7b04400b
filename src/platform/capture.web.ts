import type { Capture } from './capture';
import { download } from './download';
import { record } from './probe';
import { settle, within } from './settle';

/** A poster that takes longer than this is left out. */
const PATIENCE_MS = 10_000;
const LOOK_MS = 500;

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));

const isWaiting = (element: HTMLElement) =>
  !!element.querySelector('[role=progressbar]') ||
  [...element.querySelectorAll('img')].some(({ complete }) => !complete);

/** Waits until the pictures in an element have come and faded in, and no spinner stands in for one. */
async function arrived(element: HTMLElement) {
  const end = Date.now() + PATIENCE_MS;
  do {
    const pictures = [...element.querySelectorAll('img')];
    for (const picture of pictures) picture.loading = 'eager'; // outside the window a lazy one never comes
    // One that never comes may be taken out meanwhile, so this looks again.
    await settle(() => Promise.allSettled(pictures.map((picture) => picture.decode())), [], LOOK_MS);
    await settle(nextFrame, undefined, 1000); // what is drawn when they are there
    const fading = element.getAnimations({ subtree: true }).filter((one) => one instanceof CSSTransition);
    await settle(() => Promise.allSettled(fading.map(({ finished }) => finished)), [], end - Date.now());
  } while (isWaiting(element) && Date.now() < end);
}

export const capture: Capture = {
  async png(view, width) {
    const element = view as unknown as HTMLElement | null;
    if (!element?.offsetWidth) throw new Error('There is nothing to draw.');
    await arrived(element);
    const { snapdom } = await import('@zumer/snapdom');
    // Styles are added while the app runs, and lines are to break where they do on the screen.
    const options = { width, dpr: 1, invalidate: true, reconcile: true };
    const canvas = await within(snapdom.toCanvas(element, options), 30_000);
    return canvas.toDataURL('image/png');
  },
  async shareImage(address, title = 'Korvanta') {
    record('capture', 'shareImage', title);
    const content = await (await fetch(address)).blob();
    const files = [new File([content], 'korvanta.png', { type: content.type })];
    if (navigator.canShare?.({ files })) {
      const error = await navigator.share({ files, title }).then(
        () => null,
        (reason: Error) => reason,
      );
      if (!error) return true;
      if (error.name === 'AbortError') return false; // closed without sharing
    }
    download(content, 'korvanta.png');
    return true;
  },
};
