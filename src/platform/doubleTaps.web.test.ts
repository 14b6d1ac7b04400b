import { ignoreStrayTaps } from './doubleTaps';

test('ignores the click of a tap that began on another screen', () => {
  let screen = 'Sheet';
  ignoreStrayTaps(() => {
    const before = screen;
    return () => screen === before;
  });
  const onClick = jest.fn();
  document.body.addEventListener('click', onClick);
  const tap = (change?: () => void) => {
    document.body.dispatchEvent(new TouchEvent('touchstart', { bubbles: true, touches: [{} as Touch] }));
    change?.();
    document.body.dispatchEvent(new TouchEvent('touchend', { bubbles: true }));
    for (const type of ['mousedown', 'click'])
      document.body.dispatchEvent(new MouseEvent(type, { bubbles: true, detail: 1 }));
    return onClick.mock.calls.length;
  };
  expect(tap()).toBe(1);
  expect(tap(() => (screen = 'Form'))).toBe(1); // the touch has closed the sheet, so the click would hit the form
  expect(tap()).toBe(2);
});
