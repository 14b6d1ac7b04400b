import { shapes } from './glyph';
import { spark } from './spark';
import { linear, place, shadow } from './svg';
import type { Drawing } from './svg';
import { tones } from './tones';
import type { ToneName } from './tones';

const tiers = {
  newcomer: { tone: 'teal', icon: 'seedling/f' },
  enthusiast: { tone: 'orange', icon: 'flame/f' },
  expert: { tone: 'grape', icon: 'star/f' },
  legend: { tone: 'gold', icon: 'trophy/f' },
  elite: { tone: 'ink', icon: 'crown/f' },
} as const satisfies Record<string, { tone: ToneName; icon: string }>;

export type Tier = keyof typeof tiers;

const trimOf = (tier: Tier, tone: ToneName) => tones[tier === 'elite' ? 'gold' : tone];

/** Draws a rosette with the tier's symbol. With `off`, it is gray, for tiers that the user hasn't reached. */
export function badge(tier: Tier, size: number, off = false): Drawing {
  const { tone, icon } = tiers[tier];
  const paint = tones[off ? 'grey' : tone];
  const trim = trimOf(tier, off ? 'grey' : tone);
  const [edge, ink] = tier === 'elite' ? [trim.base, trim.light] : ['#fff', '#fff'];
  const ribbon = (x: number, turn: number) =>
    `<path transform="rotate(${turn} 50 50)" fill="${trim.deep}" d="M${x} 62h17v32l-8.500-7-8.500 7z"/>`;
  const petals = Array.from(
    { length: 12 },
    (_, i) =>
      `<circle cx="${50 + 31 * Math.cos((i * Math.PI) / 6)}" cy="${42 + 31 * Math.sin((i * Math.PI) / 6)}" r="9"/>`,
  ).join('');
  const face =
    `<g fill="${paint.base}">${petals}<circle cx="50" cy="42" r="33"/></g>` +
    `<circle cx="50" cy="42" r="28" fill="${linear([paint.light, paint.base], 60)}"/>` +
    `<circle cx="50" cy="42" r="28" fill="none" stroke="${edge}" stroke-opacity="${tier === 'elite' ? 1 : 0.55}" stroke-width="2"/>`;
  const sign = place(shapes(icon, ink), 24, 50, 42, 32);
  const body = `${ribbon(26, 14)}${ribbon(57, -14)}<g filter="${shadow(1.5, 1.5, 0.25)}">${face}</g>${sign}`;
  return { width: size, height: size, body: place(body, 100, size / 2, size / 2, size) };
}

export function sparkles(tier: Tier, width: number, height: number): Drawing {
  const paint = trimOf(tier, tiers[tier].tone);
  const second = tier === 'elite' ? tones.ink.wash : paint.light;
  const spots = [
    [0.08, 0.3, 0.07],
    [0.18, 0.72, 0.045],
    [0.27, 0.12, 0.04],
    [0.73, 0.1, 0.05],
    [0.85, 0.66, 0.055],
    [0.93, 0.28, 0.075],
    [0.06, 0.9, 0.03],
    [0.95, 0.92, 0.035],
  ];
  const body = spots.map(([x = 0, y = 0, r = 0], i) =>
    spark(x * width, y * height, r * width, i % 2 ? second : paint.base),
  );
  return { width, height, body: body.join('') };
}
