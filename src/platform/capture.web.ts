import type { Capture } from './capture';
import { download } from './download';
import { record } from './probe';
import { settle, within } from './settle';

/** Images that take longer are omitted. */
const IMAGE_TIMEOUT_MS = 10_000;
const DECODE_TIMEOUT_MS = 500;

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));

const isWaiting = (element: HTMLElement) =>
  !!element.querySelector('[role=progressbar]') ||
  [...element.querySelectorAll('img')].some(({ complete }) => !complete);

/** Waits until all images in an element have loaded and faded in, and no spinner is left. */
async function arrived(element: HTMLElement) {
  const end = Date.now() + IMAGE_TIMEOUT_MS;
  do {
    const pictures = [...element.querySelectorAll('img')];
    for (const picture of pictures) picture.loading = 'eager'; // Lazy images outside the window would never load.
    // Don't wait long for an image that never loads: the app may replace it, and the loop then waits for the new one.
    await settle(() => Promise.allSettled(pictures.map((picture) => picture.decode())), [], DECODE_TIMEOUT_MS);
    await settle(nextFrame, undefined, 1000); // Wait for content that depends on the images.
    const fading = element.getAnimations({ subtree: true }).filter((one) => one instanceof CSSTransition);
    await settle(() => Promise.allSettled(fading.map(({ finished }) => finished)), [], end - Date.now());
  } while (isWaiting(element) && Date.now() < end);
}

export const capture: Capture = {
  async png(view, width) {
    const element = view as unknown as HTMLElement | null;
    if (!element?.offsetWidth) throw new Error('There is nothing to draw.');
    await arrived(element);
    const { snapdom } = await within(import('@zumer/snapdom'), 30_000);
    // Include styles that were added at runtime, and break lines in the same places as on the screen.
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
      if (error.name === 'AbortError') return false; // The user closed the sheet.
    }
    download(content, 'korvanta.png');
    return true;
  },
};
