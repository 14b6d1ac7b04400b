import { chance } from './chance';
import { fit, letters } from './letters';
import { drawingOf, emojiIn, still } from './motifs';
import { PALETTES } from './palettes';
import { scene } from './scenes';

const SIZES: Record<string, [number, number]> = {
  horizontal: [1200, 630],
  /** The proportions of the preview in the app's share tray. */
  list: [1200, 758],
  square: [1080, 1080],
  vertical: [1080, 1920],
};

const EMOJI = /\p{Extended_Pictographic}|\p{Regional_Indicator}|\u20e3/u;
const MAX_THINGS = 3;

/**
 * Symbols such as "✓" and "★", with the letter before them. The app's fonts lack these symbols, and a single one would
 * make the renderer draw the whole line in a system font.
 */
const SYMBOLS = /(?<=([\p{L}\p{N}]?))(?:(?![\0-\u00ff№™−])[\p{So}\p{Sm}])+\s*/gu;

/**
 * Draws the picture for a shared link: large text below a drawing. Emoji in the text become part of the drawing,
 * because the fonts lack them.
 */
export function drawShareCard(shape: string, words: string, by = 'Korvanta') {
  const [width, height] = SIZES[shape] ?? [1200, 630];
  const luck = chance(`share ${words}`);
  const colors = luck.one(PALETTES);
  const foot = height * 0.5;
  const signs = emojiIn(words);
  const text = signs
    .filter((sign) => !EMOJI.test(sign))
    .join('')
    .replace(SYMBOLS, (_symbols, letter: string) => (letter ? ' ' : ''));
  const things = Array.from(new Set(signs.filter((sign) => EMOJI.test(sign) && drawingOf(sign)))).slice(0, MAX_THINGS);
  const { size, lines } = fit(text, width - 160, height - foot - 170, 96);
  const rows = lines.map((line, at) =>
    letters(
      line,
      80,
      foot + 40 + size * (0.9 + at * 1.08),
      size,
      colors.letters,
      'font-family="Inter ExtraBold" letter-spacing="-1"',
    ),
  );
  const name = letters(by, 80, height - 56, 34, colors.letters, 'font-family="Inter ExtraBold" opacity="0.75"');
  const art = things.length
    ? still({ width, height: foot, colors, chance: luck }, things.join(''))
    : scene({ width, height: height * 0.76, colors, chance: luck }, []);
  const ground = (y: number) => `<rect y="${y}" width="${width}" height="${height}" fill="${colors.ground}"/>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${ground(0)}${art}${ground(foot)}${rows.join('')}${name}</svg>`;
}
