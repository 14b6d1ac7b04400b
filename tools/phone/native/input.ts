// Touches and key presses, as native views report them to React.
import { send } from './host';
import { after, now } from './timers';
import { asTouch, frameOf, sendEvent, setCommandListener, viewOf } from './views';

const PRESS_DURATION_MS = 60;

/** Tag of the focused field, or 0. */
let focused = 0;
let changes = 0;

export function focusField(tag: number) {
  if (focused === tag) return;
  const left = focused;
  focused = tag;
  send({ type: 'focus', tag });
  if (left) {
    sendEvent(left, 'topEndEditing', { target: left, text: viewOf(left)?.props.text ?? '' });
    sendEvent(left, 'topBlur', { target: left });
  }
  if (tag) sendEvent(tag, 'topFocus', { target: tag });
}

setCommandListener(({ tag }, command) => {
  if (command === 'focus') after(0, () => focusField(tag));
  if (command === 'blur') after(0, () => focused === tag && focusField(0));
});

export function press(tag: number, pageX: number, pageY: number) {
  const { width, height } = frameOf({ tag });
  const touch = {
    target: tag,
    identifier: 0,
    pageX,
    pageY,
    locationX: width / 2,
    locationY: height / 2,
    timestamp: now(),
    force: 0,
  };
  asTouch(() => sendEvent(tag, 'topTouchStart', { ...touch, touches: [touch], changedTouches: [touch] }));
  const end = { ...touch, timestamp: touch.timestamp + PRESS_DURATION_MS };
  after(PRESS_DURATION_MS, () =>
    asTouch(() => sendEvent(tag, 'topTouchEnd', { ...end, touches: [], changedTouches: [end] })),
  );
}

export function typeText(tag: number, text: string) {
  focusField(tag);
  sendEvent(tag, 'topChange', { target: tag, text, eventCount: ++changes });
  const end = { start: text.length, end: text.length };
  sendEvent(tag, 'topSelectionChange', { target: tag, selection: end });
}
