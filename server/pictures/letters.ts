const WIDTHS: [RegExp, number][] = [
  [/[ijlI.,:;'’!|]/, 0.33],
  [/[ frt()-]/, 0.42],
  [/[mwMW&]/, 0.98],
  [/[A-ZÀ-Þ\d]/, 0.75],
];

const widthOf = (text: string) =>
  [...text].reduce((sum, sign) => sum + (WIDTHS.find(([signs]) => signs.test(sign))?.[1] ?? 0.64), 0);

/** Breaks text into lines with a maximum width in ems. */
function wrap(text: string, width: number) {
  const lines: string[] = [];
  for (const word of text.trim().split(/\s+/)) {
    const longer = `${lines.at(-1) ?? ''} ${word}`.trim();
    if (lines.length > 0 && widthOf(longer) <= width) lines[lines.length - 1] = longer;
    else lines.push(word);
  }
  return lines;
}

/** Returns the largest font size at which the text fits the box, and its lines. */
export function fit(text: string, width: number, height: number, largest: number) {
  for (let size = largest; ; size -= 2) {
    const lines = wrap(text, width / size);
    const fits = lines.length * size * 1.04 <= height && lines.every((line) => widthOf(line) * size <= width);
    if (fits || size <= 14) return { size, lines };
  }
}

export const escapeText = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

/**
 * Draws a line of text. For bold text, pass `font-family="Inter ExtraBold"` in `more`: weights are separate families.
 */
export const letters = (text: string, x: number, y: number, size: number, fill: string, more = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${fill}" ${more}>${escapeText(text)}</text>`;
