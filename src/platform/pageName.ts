/** The app's name, which is the initial title of the page. */
const APP = globalThis.document?.title;
const CHANGES = { subtree: true, childList: true, characterData: true, attributeFilter: ['aria-selected'] };
const UPDATE_DELAY_MS = 100;

/**
 * Returns the first match that isn't hidden. Main tabs that the user has left remain in the page as hidden elements.
 */
const firstShown = (part: HTMLElement, selector: string) =>
  Array.from(part.querySelectorAll(selector)).find((one) => {
    const hidden = one.closest('[aria-hidden="true"]');
    return !hidden || hidden.contains(part);
  });

/**
 * Returns the name of a part of the page: its heading (except headings of cards), otherwise the given name, otherwise
 * the selected tab or the heading of a card, whichever comes first.
 */
export const nameOf = (part: HTMLElement, otherwise?: string) =>
  firstShown(part, 'h1:not([role="button"] *)')?.textContent ||
  otherwise ||
  firstShown(part, '[aria-selected="true"], h1')?.textContent;

/** Keeps the label of an element up to date until the returned function is called. */
export function followName(part: HTMLElement, read: () => string | null | undefined, tell?: (name: string) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const call = () => {
    timer = undefined;
    const name = read();
    if (!name) return;
    if (part.getAttribute('aria-label') !== name) part.setAttribute('aria-label', name);
    tell?.(name);
  };
  call();
  const observer = new MutationObserver(() => void (timer ??= setTimeout(call, UPDATE_DELAY_MS)));
  observer.observe(part, CHANGES);
  return () => {
    clearTimeout(timer);
    observer.disconnect();
  };
}

export const nameWindow = (name: string) => void (document.title = `${name} · ${APP}`);
