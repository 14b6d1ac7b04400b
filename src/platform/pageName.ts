/** What the window is called until a screen names it. */
const APP = globalThis.document?.title;
const CHANGES = { subtree: true, childList: true, characterData: true, attributeFilter: ['aria-selected'] };
const SOON_MS = 100;

/** Main tabs that were visited stay in the page, hidden. */
const firstShown = (part: HTMLElement, selector: string) =>
  Array.from(part.querySelectorAll(selector)).find((one) => {
    const hidden = one.closest('[aria-hidden="true"]');
    return !hidden || hidden.contains(part);
  });

/** Its own heading, not that of a card which opens something; else what it is called otherwise, or its chosen tab. */
export const nameOf = (part: HTMLElement, otherwise?: string) =>
  firstShown(part, 'h1:not([role="button"] *)')?.textContent ||
  otherwise ||
  firstShown(part, '[aria-selected="true"], h1')?.textContent;

/** Calls a part of the page by its name, also when that comes later or changes, until the returned function is called. */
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
  const observer = new MutationObserver(() => void (timer ??= setTimeout(call, SOON_MS)));
  observer.observe(part, CHANGES);
  return () => {
    clearTimeout(timer);
    observer.disconnect();
  };
}

/** Calls the window as the screen in front. */
export const nameWindow = (name: string) => void (document.title = `${name} · ${APP}`);
