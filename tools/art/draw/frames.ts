import { chance } from './backdrop';
import { spark } from './spark';
import type { Drawing } from './svg';

/** Draws one frame of a looping animation. `at` goes from 0 to 1. */
type Frame = (at: number) => Drawing;

const square = (size: number, body: string): Drawing => ({ width: size, height: size, body });

/** Returns a value that rises from 0 to 1 and falls again, once per loop. */
const pulse = (at: number) => Math.sin(Math.PI * (at % 1)) ** 2;

function twinkle(name: string, width: number, height: number, count: number, colors: string[]): Frame {
  const next = chance(name);
  const spots = Array.from({ length: count }, (_, i) => ({
    // Multiplying `i` by these constants distributes the sparkles evenly.
    x: (0.18 + 0.64 * ((0.3 + i * 0.7549) % 1)) * width,
    y: (0.18 + 0.64 * ((0.1 + i * 0.5698) % 1)) * height,
    r: Math.min(width, height) * (0.09 + 0.08 * next()),
    start: ((i * 2) % count) / count,
    color: colors[i % colors.length] ?? '#fff',
  }));
  return (at) => ({
    width,
    height,
    body: spots
      .map(({ x, y, r, start, color }) =>
        spark(x, y, r * pulse(at + start) + 0.01, color, Math.min(1, 1.6 * pulse(at + start))),
      )
      .join(''),
  });
}

const ring = (size: number, r: number, opacity: number, width: number) =>
  `<circle cx="${size / 2}" cy="${size / 2}" r="${r}" fill="none" stroke="#ff6f51" stroke-width="${width}" opacity="${opacity}"/>`;

export function ping(size: number): Frame {
  return (at) => {
    const rings = [0, 0.5].map((start) => {
      const part = (at + start) % 1;
      return ring(size, size * (0.14 + 0.33 * part), (1 - part) ** 1.5, size * 0.05 * (1 - 0.6 * part));
    });
    return square(size, rings.join(''));
  };
}

function spinner(size: number): Frame {
  const r = size * 0.38;
  const length = 2 * Math.PI * r;
  return (at) =>
    square(
      size,
      `<g fill="none" stroke-width="${size * 0.1}" stroke-linecap="round"><circle cx="${size / 2}" cy="${size / 2}" r="${r}" stroke="#ff6f51" opacity=".2"/>` +
        `<circle cx="${size / 2}" cy="${size / 2}" r="${r}" stroke="#ff6f51" stroke-dasharray="${length * 0.28} ${length}" transform="rotate(${at * 360 - 90} ${size / 2} ${size / 2})"/></g>`,
    );
}

interface Sequence {
  name: string;
  /** Path of a frame's file under src/images. */
  file: (frame: string) => string;
  /** Number in the name of the first file. */
  first: number;
  count: number;
  draw: Frame;
}

const warm = ['#ffb45c', '#ff6f51', '#fe4bb6'];

/** Animations that are stored as separate frames. */
export const sequences: Sequence[] = [
  {
    name: 'OnboardingSelectSparkles',
    file: (n) => `onboarding/select-sparkles/select-sparkles_${n}.png`,
    first: 0,
    count: 45,
    draw: twinkle('select', 50, 50, 5, warm),
  },
  {
    name: 'OnboardingProgressBarSpinner',
    file: (n) => `onboarding/progress-bar-spinner/progress-spin_${n}.png`,
    first: 1,
    count: 44,
    draw: spinner(32),
  },
  {
    name: 'OnboardingDoneSparkle',
    file: (n) => `onboarding/done-sparkle/blue-sparkle_${n}.png`,
    first: 1,
    count: 44,
    draw: twinkle('done', 60, 60, 6, ['#0a7cff', '#64b1ff', '#5ac3d2']),
  },
  {
    name: 'CalloutImages',
    file: (n) => `today/callout_animations/callout_ping_${n}_.png`,
    first: 0,
    count: 45,
    draw: ping(70),
  },
  {
    name: 'CrossCategorySparkles',
    file: (n) => `today/sparkle_animation/crosscat_sparkles${n}_.png`,
    first: 0,
    count: 95,
    draw: twinkle('categories', 120, 80, 12, ['#ff6f51', '#fe4bb6', '#0090ae', '#ffb45c']),
  },
];

export const framesOf = ({ file, first, count, draw }: Sequence) =>
  Array.from({ length: count }, (_, i) => ({
    file: file(String(first + i).padStart(2, '0')),
    drawing: draw(i / count),
  }));
