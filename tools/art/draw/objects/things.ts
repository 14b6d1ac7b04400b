import { spark } from '../spark';
import { clip } from '../svg';
import { box, dot, ink, line, lit, paper, shape, shine, star, white } from './shape';
import type { Thing } from './shape';

const bookmark: Thing = (t) =>
  shape('M22 14A9 9 0 0 1 31 5H69A9 9 0 0 1 78 14V90A5 5 0 0 1 70 94L50 79L30 94A5 5 0 0 1 22 90Z', lit(t)) +
  shine('M31 18V34', 4.5) +
  star(50, 42, 16, white);

const lock: Thing = (t) =>
  line('M31 46V31a19 19 0 0 1 38 0V46', ink, 9) +
  box(16, 42, 68, 50, 13, lit(t)) +
  shine('M26 54V64', 4.5) +
  dot(50, 62, 7, white) +
  line('M50 62V76', white, 6);

const gift: Thing = (t) =>
  line('M50 30C36 30 24 22 30 13C36 5 48 14 50 30C52 14 64 5 70 13C76 22 64 30 50 30Z', t.deep, 7) +
  box(14, 44, 72, 48, 8, lit(t)) +
  box(7, 29, 86, 20, 7, t.light) +
  box(42, 29, 16, 63, 0, t.deep);

const list: Thing = (t) => {
  const row = (y: number, w: number, on: boolean) =>
    dot(32, y, 6, on ? t.base : paper) +
    (on ? line(`M29.500 ${y}l2 2l3.500-4`, white, 2.2) : '') +
    box(44, y - 3, w, 6, 3, paper);
  return (
    box(15, 10, 70, 84, 12, white) +
    box(34, 4, 32, 14, 7, lit(t)) +
    row(36, 28, true) +
    row(54, 22, true) +
    row(72, 28, false)
  );
};

const lens: Thing = (t) =>
  line('M64 64L86 86', t.deep, 14) +
  dot(41, 41, 30, white, 'opacity=".75"') +
  dot(41, 41, 30, 'none', `stroke="${lit(t)}" stroke-width="11"`) +
  line('M27 38a15 15 0 0 1 10-11', t.light, 4.5, 'opacity=".8"');

const sparkle: Thing = (t) => spark(42, 56, 38, lit(t)) + spark(80, 24, 16, t.light) + spark(80, 80, 10, t.base);

const calendar: Thing = (t) => {
  const days = [0, 1, 2, 3, 4, 5, 6, 7].map((i) =>
    box(21 + (i % 4) * 15.5, 49 + Math.floor(i / 4) * 17, 10, 10, 3.5, i === 5 ? t.base : paper),
  );
  return (
    `<g clip-path="${clip(box(9, 14, 82, 78, 13, white))}">${box(9, 14, 82, 78, 0, white)}${box(9, 14, 82, 25, 0, lit(t))}</g>` +
    line('M31 8V21M69 8V21', ink, 7) +
    days.join('')
  );
};

const trophy: Thing = (t) =>
  line('M28 20H16C14 36 20 44 32 46M72 20H84C86 36 80 44 68 46', t.deep, 7) +
  line('M50 58V76', t.deep, 10) +
  shape('M25 10H75V34a25 25 0 0 1-50 0Z', lit(t)) +
  box(20, 6, 60, 10, 5, t.light) +
  box(28, 76, 44, 15, 6, ink) +
  star(50, 35, 13, white);

const bottle: Thing = (t) =>
  `<g transform="rotate(18 50 50)">${box(40, 1, 20, 16, 4, '#dc9a4e')}` +
  shape(
    'M38 12H62V28C62 36 75 40 75 53V86A11 11 0 0 1 64 97H36A11 11 0 0 1 25 86V53C25 40 38 36 38 28Z',
    lit(t),
    'opacity=".9"',
  ) +
  `${box(37, 50, 26, 36, 5, white)}${line('M43 60H57M43 68H57M43 76H52', paper, 3.5)}${shine('M31 56V80', 4)}</g>`;

const sun: Thing = (t) => {
  const rays = Array.from(
    { length: 8 },
    (_, i) => `<g transform="rotate(${i * 45} 50 50)">${line('M50 7V16', t.base, 8)}</g>`,
  );
  return rays.join('') + dot(50, 50, 24, lit(t)) + shine('M37 46a14 14 0 0 1 8-9', 4);
};

const moon: Thing = (t) =>
  shape('M58 8A42 42 0 1 0 92 66A36 36 0 0 1 58 8Z', lit(t)) +
  spark(76, 26, 11, '#ffd980') +
  spark(90, 46, 6, '#ffd980');

const crown: Thing = (t) =>
  shape(
    'M10 28L31 46L50 14L69 46L90 28L83 74H17Z',
    lit(t),
    `stroke="${t.base}" stroke-width="7" stroke-linejoin="round"`,
  ) +
  box(14, 74, 72, 14, 6, t.deep) +
  dot(50, 58, 6, white) +
  dot(31, 60, 4, white) +
  dot(69, 60, 4, white);

const tick: Thing = (t) =>
  dot(50, 50, 42, lit(t)) + shine('M21 37a32 32 0 0 1 15-15') + line('M32 51L45 64L69 38', white, 10);

const parcel: Thing = (t) =>
  shape('M14 42L3 28H42L50 42Z', t.light) +
  shape('M86 42L97 28H58L50 42Z', t.light) +
  box(26, 14, 18, 34, 3, '#ffb45c') +
  box(46, 8, 20, 40, 3, white) +
  line('M51 16H61', paper, 4) +
  box(12, 40, 76, 52, 8, lit(t)) +
  box(43, 40, 14, 20, 0, white, 'opacity=".55"');

const compass: Thing = (t) =>
  dot(50, 50, 43, lit(t)) +
  dot(50, 50, 32, white) +
  `<g transform="rotate(38 50 50)">${shape('M50 23L59 50H41Z', t.base)}${shape('M50 77L59 50H41Z', '#c4c4cc')}</g>` +
  dot(50, 50, 4, white);

const pin: Thing = (t) =>
  '<ellipse cx="50" cy="92" rx="20" ry="5" fill="#262833" opacity=".14"/>' +
  shape('M50 92C46 92 17 60 17 37A33 33 0 0 1 83 37C83 60 54 92 50 92Z', lit(t)) +
  shine('M28 36a22 22 0 0 1 12-18') +
  dot(50, 37, 13, white);

const dish: Thing = (t) =>
  dot(50, 22, 7, t.deep) +
  shape('M12 68a38 40 0 0 1 76 0Z', lit(t)) +
  shine('M24 58a27 27 0 0 1 16-19', 5) +
  box(4, 68, 92, 11, 5.5, t.deep) +
  line('M34 88H66', ink, 6);

export const things = {
  bookmark,
  lock,
  gift,
  list,
  lens,
  sparkle,
  calendar,
  trophy,
  bottle,
  sun,
  moon,
  crown,
  tick,
  box: parcel,
  compass,
  pin,
  dish,
};
