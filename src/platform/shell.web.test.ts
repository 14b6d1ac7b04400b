import { shell } from './shell';

/** Waits until the browser has reached the path and the app has reacted. */
const arriveAt = async (path: string) => {
  for (let tries = 0; tries < 100 && location.pathname !== path; tries++)
    await new Promise((done) => setTimeout(done, 10));
  await new Promise((done) => setTimeout(done, 50));
};

test('runs only the latest handler that accepts Escape, and none that have been removed', () => {
  const ran: string[] = [];
  const stopLower = shell.onBack((from) => ran.push(`lower ${from}`) > 0);
  const stopUpper = shell.onBack(() => ran.push('upper') > 0);
  const passing = shell.onBack(() => false);
  const escape = () => window.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', cancelable: true }));
  escape();
  stopUpper();
  stopUpper();
  escape();
  stopLower();
  passing();
  escape();
  expect(ran).toEqual(['upper', 'lower escape']);
});

test.each([
  ['has closed a toast', { key: 'Escape' }, (event: Event) => event.preventDefault()],
  ['cancels the conversion of Japanese text', { key: 'Process', isComposing: true }, () => {}],
])('closes nothing when Escape %s', (_name, pressed, use) => {
  const close = jest.fn(() => true);
  const stop = shell.onBack(close);
  const press = (init: KeyboardEventInit) => {
    document.dispatchEvent(new KeyboardEvent('keydown', { ...init, bubbles: true, cancelable: true }));
    document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true, cancelable: true }));
  };
  document.addEventListener('keyup', close); // as dialogs do
  document.addEventListener('keydown', use);
  press(pressed);
  expect(close).not.toHaveBeenCalled();
  document.removeEventListener('keydown', use);
  press({ key: 'Escape' });
  expect(close).toHaveBeenCalledTimes(2);
  document.removeEventListener('keyup', close);
  stop();
});

test('closes overlays on the browser’s Back without changing the screen', async () => {
  const navigator = jest.fn();
  history.pushState({ id: 1 }, '', '/list');
  history.pushState({ id: 2 }, '', '/detail');
  window.addEventListener('popstate', navigator);
  const user = History.prototype;

  let open = true;
  const stop = shell.onBack(() => {
    const used = open;
    open = false;
    return used;
  });
  user.back.call(history);
  await arriveAt('/list');
  await arriveAt('/detail');
  expect([location.pathname, navigator.mock.calls.length]).toEqual(['/detail', 0]);

  open = true;
  history.go(-1); // The navigator itself goes back, which must not call the handlers.
  await arriveAt('/list');
  expect([location.pathname, navigator.mock.calls.length, open]).toEqual(['/list', 1, true]);
  stop();
  window.removeEventListener('popstate', navigator);
});

test('distinguishes a keyboard from a page that is zoomed in, even for new listeners', () => {
  const viewport = Object.assign(new EventTarget(), { height: innerHeight / 2, scale: 2 });
  Object.defineProperty(window, 'visualViewport', { configurable: true, value: viewport });
  const listener = jest.fn();
  shell.onKeyboard(listener);
  expect(listener).not.toHaveBeenCalled();

  viewport.height = 0.6 * (innerHeight / 2);
  viewport.dispatchEvent(new Event('resize'));
  const later = jest.fn();
  shell.onKeyboard(later);
  for (const one of [listener, later]) expect(one).toHaveBeenCalledWith(true, Math.round(0.4 * innerHeight));
  Reflect.deleteProperty(window, 'visualViewport');
});

test('counts input after a break as a return to the app', () => {
  const returned = jest.fn();
  document.addEventListener('visibilitychange', returned);
  const now = Date.now();
  const clock = jest.spyOn(Date, 'now');
  const returnsAfter = (minutes: number[]) =>
    minutes.map((minute) => {
      clock.mockReturnValue(now + minute * 60_000);
      window.dispatchEvent(new Event('pointermove'));
      return returned.mock.calls.length;
    });
  expect(returnsAfter([1, 2, 10, 10, 11, 20])).toEqual([0, 0, 1, 1, 1, 2]);
  clock.mockRestore();
});
