import type { Capture } from './capture';
import { download } from './download';
import { record } from './probe';
import { within } from './settle';

export const capture: Capture = {
  async png(view, width) {
    const element = view as unknown as HTMLElement | null;
    if (!element?.offsetWidth) throw new Error('There is nothing to draw.');
    const { default: draw } = await import('html2canvas');
    const options = { scale: width / element.offsetWidth, useCORS: true, backgroundColor: null, logging: false };
    return (await within(draw(element, options), 30_000)).toDataURL('image/png');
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
