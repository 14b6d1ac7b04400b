import { sign } from '../../art/draw/brand';
import { textBox } from '../../art/draw/render';
import { place } from '../../art/draw/svg';
import type { Drawing } from '../../art/draw/svg';

// The product's name in white capitals, with its symbol instead of the K.

const type = (spacing: number) => `font-family="Inter" font-weight="800" letter-spacing="${spacing}"`;
/** Height of capitals at font size 100. */
const CAPS = 72.7;
/** Position and size of the symbol within its box, which is 100 wide and has margins. */
const SIGN = { left: 14, top: 12, width: 72, height: 76 };

/** Draws text with its left edge at `x` and the top of its capitals at `y`. */
function letters(text: string, x: number, y: number, caps: number, spacing = 2) {
  const scale = caps / CAPS;
  const box = textBox(text, type(spacing));
  const at = `translate(${x - box.x * scale} ${y + caps}) scale(${scale})`;
  return {
    body: `<text transform="${at}" font-size="100" fill="#fff" ${type(spacing)}>${text}</text>`,
    width: box.width * scale,
  };
}

function capital(x: number, y: number, caps: number) {
  const scale = caps / SIGN.height;
  const body = place(sign('#fff'), 100, x + (50 - SIGN.left) * scale, y + (50 - SIGN.top) * scale, 100 * scale);
  return { body, width: SIGN.width * scale };
}

function word(rest: string, x: number, y: number, caps: number) {
  const first = capital(x, y, caps);
  const others = letters(rest, x + first.width + caps * 0.13, y, caps);
  return { body: first.body + others.body, width: first.width + caps * 0.13 + others.width };
}

export function oneLine(width: number, height: number): Drawing {
  const caps = (width - 4) / word('ORVANTA', 0, 0, 1).width;
  return { width, height, body: word('ORVANTA', 2, (height - caps) / 2, caps).body };
}

/**
 * Draws the name on two lines of equal length, "KORV" and "ANTA". The splash animation on the welcome screen later
 * moves them side by side. There, the V and the A overlap by a few pixels, because their slanted sides fit together.
 */
export function twoLines(width: number, height: number): Drawing {
  const margin = 9;
  const caps = (width - 2 * margin) / word('ORV', 0, 0, 1).width;
  const top = (height / 2 - caps) / 2;
  const missing = width - 2 * margin - letters('ANTA', 0, 0, caps).width;
  const spacing = 2 + ((missing / 3) * CAPS) / caps;
  const lower = letters('ANTA', margin, height / 2 + top, caps, spacing);
  return { width, height, body: word('ORV', margin, top, caps).body + lower.body };
}
