import { record } from './probe';
import { settle } from './settle';

/** Copies text without the clipboard API, which is missing on pages without https and in some browsers. */
function copyBySelection(text: string) {
  const box = document.createElement('textarea');
  box.value = text;
  box.style.cssText = 'position:fixed;opacity:0';
  const focused = document.activeElement as HTMLElement | null;
  document.body.append(box);
  box.select();
  const copied = document.execCommand?.('copy') ?? false;
  box.remove();
  focused?.focus();
  return copied;
}

export const clipboard = {
  async copy(text: string) {
    record('clipboard', 'copy', text);
    const copied = await settle(() => navigator.clipboard.writeText(text).then(() => true), false);
    return copied || copyBySelection(text);
  },
};
