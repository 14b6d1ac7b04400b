import { InteractionManager } from 'react-native';
import { watchBrowserBack } from './browserBack';
import { isComposing } from './composing';
import { onInjected, record } from './probe';
import type { BackSource, Shell } from './shell';

type BackHandler = (source: BackSource) => boolean;

/** In points. If something smaller covers the page, it is a browser toolbar, not the keyboard. */
const MIN_KEYBOARD_HEIGHT = 120;

/**
 * By default, lists render further rows only when the browser is idle, which never happens while the user keeps
 * scrolling. Setting a deadline makes them use a timer instead. They pause after working for this long.
 */
const IDLE_TIMEOUT_MS = 16;
InteractionManager.setDeadline(IDLE_TIMEOUT_MS);

const backHandlers: { run: BackHandler }[] = [];

function goBack(source: BackSource) {
  for (const { run } of backHandlers.slice().reverse()) if (run(source)) return true;
  return false;
}

/** The latest key press. */
let pressed: KeyboardEvent | undefined;
window.addEventListener('keydown', (event) => void (pressed = event), true);
// If Escape has already closed a toast or canceled the conversion of Japanese text, don't let it also close a dialog.
// This listener uses the capture phase, so that it runs before those of open dialogs.
const stopUsedEscape = (event: KeyboardEvent) => {
  const isUsed = !!pressed && (isComposing(pressed) || (pressed.key === 'Escape' && pressed.defaultPrevented));
  if (event.key === 'Escape' && isUsed) event.stopImmediatePropagation();
};
window.addEventListener('keyup', stopUsedEscape, true);

// Listen for "keyup", because open dialogs handle Escape on this event and stop it.
const onEscape = (event: KeyboardEvent) => {
  if (event.key === 'Escape' && !event.defaultPrevented && goBack('escape')) event.preventDefault();
};
window.addEventListener('keyup', onEscape);
watchBrowserBack(() => goBack('back'));

onInjected<BackSource>('back', goBack);
onInjected<'active' | 'background'>('appState', (state) => {
  Object.defineProperty(document, 'visibilityState', {
    value: state === 'active' ? 'visible' : 'hidden',
    configurable: true,
  });
  document.dispatchEvent(new Event('visibilitychange'));
});

/** After this long without input, the next input loads new data: the user may have used the app on another device. */
const MAX_IDLE_MS = 2 * 60_000;

// A window may stay visible while the user is away or offline. So using it again after a break or on another day counts
// as a return to the app, which then loads new data. The same applies to reconnecting.
const today = () => new Date().toDateString();
let lastDay = today();
let lastInputAt = Date.now();
const comeBack = () => {
  if (document.visibilityState === 'visible') document.dispatchEvent(new Event('visibilitychange'));
};
document.addEventListener('visibilitychange', () => {
  lastDay = today();
  lastInputAt = Date.now();
});
const onInput = () => {
  if (Date.now() - lastInputAt > MAX_IDLE_MS) comeBack();
  lastInputAt = Date.now();
};
// Don't listen for "pointerdown", because the new data could move a button before the user releases it.
for (const input of ['pointermove', 'pointerup', 'keydown', 'wheel'])
  window.addEventListener(input, onInput, { capture: true, passive: true });
window.addEventListener('focus', () => lastDay !== today() && comeBack());
window.addEventListener('online', comeBack);

export const shell: Shell = {
  lockPortrait: () => record('shell', 'lockPortrait'),
  lockLandscape: () => record('shell', 'lockLandscape'),
  onBack(run) {
    const entry = { run };
    backHandlers.push(entry);
    return () => {
      const at = backHandlers.indexOf(entry);
      if (at >= 0) backHandlers.splice(at, 1);
    };
  },
  onPageHide: (listener) => window.addEventListener('pagehide', listener),
  onReconnect() {},
  onKeyboard(listener) {
    let last = 0;
    const tell = (height: number) => {
      if (height === last) return;
      last = height;
      listener(height > 0, height);
    };
    const measure = () => {
      // Multiply by the scale, because zooming in with two fingers also shrinks the visual viewport.
      const { height, scale } = window.visualViewport ?? { height: window.innerHeight, scale: 1 };
      const covered = window.innerHeight - height * scale;
      tell(covered > MIN_KEYBOARD_HEIGHT ? Math.round(covered) : 0);
    };
    measure();
    window.visualViewport?.addEventListener('resize', measure);
    const stop = onInjected<number>('keyboard', tell);
    return () => {
      window.visualViewport?.removeEventListener('resize', measure);
      stop();
    };
  },
  wrapRoot: (Component) => Component, // Only gestures on phones need a root view.
  updateLabel: async () => null,
  animateNextLayout() {},
};
