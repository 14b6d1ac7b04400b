import type { Chance } from './chance';
import type { Palette } from './palettes';

export interface Canvas {
  width: number;
  height: number;
  colors: Palette;
  chance: Chance;
}

type Scene = (canvas: Canvas) => string;

const disc = (x: number, y: number, radius: number, fill: string, more = '') =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" ${more}/>`;
const box = (x: number, y: number, width: number, height: number, fill: string, more = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}" ${more}/>`;
const times = (count: number, draw: (at: number) => string) =>
  Array.from({ length: count }, (_, at) => draw(at)).join('');

function ridge({ width, height, chance }: Canvas, top: number, swing: number, fill: string) {
  const steps = 4;
  const step = width / steps;
  let path = `M0 ${height}V${top + chance.between(-swing, swing)}`;
  for (let at = 1; at <= steps; at += 1) {
    const y = top + chance.between(-swing, swing);
    path += `S${at * step - step / 2} ${y + chance.between(-swing, swing)} ${at * step} ${y}`;
  }
  return `<path d="${path}V${height}Z" fill="${fill}"/>`;
}

const hills: Scene = (canvas) => {
  const { width, height, colors, chance } = canvas;
  const sun = disc(width * chance.between(0.25, 0.75), height * chance.between(0.3, 0.42), width * 0.2, colors.accent);
  const layers = [colors.middle, colors.deep].map((fill, at) =>
    ridge(canvas, height * (0.52 + at * 0.16), height * 0.06, fill),
  );
  return (
    sun +
    ridge(canvas, height * 0.46, height * 0.07, colors.middle).replace('/>', ' opacity="0.45"/>') +
    layers.join('')
  );
};

const orbits: Scene = ({ width, height, colors, chance }) => {
  const [x, y] = [width * chance.between(0.35, 0.65), height * 0.42];
  const ring = (at: number) => {
    const radius = width * (0.17 + at * 0.12);
    const angle = chance.between(0, 6.28);
    const planet = disc(
      x + Math.cos(angle) * radius,
      y + Math.sin(angle) * radius,
      width * chance.between(0.015, 0.045),
      at % 2 ? colors.letters : colors.accent,
    );
    return disc(x, y, radius, 'none', `stroke="${colors.middle}" stroke-width="2"`) + planet;
  };
  const stars = times(60, () =>
    disc(chance.between(0, width), chance.between(0, height), chance.between(0.6, 2), colors.letters, 'opacity="0.6"'),
  );
  return stars + times(5, ring) + disc(x, y, width * 0.11, colors.accent);
};

const tiles: Scene = ({ width, height, colors, chance }) => {
  const size = width / 4;
  const fills = [colors.middle, colors.deep, colors.accent];
  const tile = (at: number) => {
    const [x, y] = [(at % 4) * size, Math.floor(at / 4) * size];
    const fill = chance.one(fills);
    const quarter = `<path transform="rotate(${chance.whole(4) * 90} ${x + size / 2} ${y + size / 2})" d="M${x} ${y}h${size}a${size} ${size} 0 0 1 ${-size} ${size}Z" fill="${fill}"/>`;
    return chance.whole(5) === 0 ? disc(x + size / 2, y + size / 2, size * 0.34, fill) : quarter;
  };
  return times(4 * Math.ceil((height * 0.64) / size), tile);
};

const skyline: Scene = ({ width, height, colors, chance }) => {
  const moon = disc(width * chance.between(0.2, 0.8), height * 0.24, width * 0.13, colors.accent);
  const row = (fill: string, base: number, count: number) =>
    times(count, (at) => {
      const tall = height * chance.between(0.12, 0.34);
      const wide = width / count;
      const windows = times(6, (window) =>
        chance.whole(3) === 0
          ? box(
              at * wide + wide * (window % 2 ? 0.58 : 0.22),
              base - tall + 14 + Math.floor(window / 2) * 26,
              wide * 0.16,
              10,
              colors.accent,
              'opacity="0.85"',
            )
          : '',
      );
      return box(at * wide, base - tall, wide + 1, height, fill) + windows;
    });
  return moon + row(colors.middle, height * 0.62, 7) + row(colors.deep, height * 0.74, 5);
};

const arches: Scene = ({ width, height, colors }) => {
  const fills = [colors.deep, colors.middle, colors.accent, colors.ground, colors.middle, colors.deep];
  const base = height * 0.66;
  return (
    fills
      .map((fill, at) => {
        const radius = width * (0.46 - at * 0.075);
        return `<path d="M${width / 2 - radius} ${base}v${-radius * 0.5}a${radius} ${radius} 0 0 1 ${radius * 2} 0v${radius * 0.5}Z" fill="${fill}"/>`;
      })
      .join('') + box(0, base, width, height, colors.ground)
  );
};

const leaves: Scene = ({ width, height, colors, chance }) => {
  const leaf = (at: number) => {
    const long = width * chance.between(0.28, 0.5);
    const turn = chance.between(-70, 70);
    const [x, y] = [width * (0.1 + (at % 5) * 0.2), height * 0.68 - Math.floor(at / 5) * height * 0.12];
    const fill = chance.one([colors.middle, colors.deep, colors.accent]);
    return `<g transform="translate(${x} ${y}) rotate(${turn})"><path d="M0 0Q${long * 0.3} ${-long * 0.5} 0 ${-long}Q${-long * 0.3} ${-long * 0.5} 0 0Z" fill="${fill}"/><path d="M0 0V${-long * 0.9}" stroke="${colors.ground}" stroke-width="2"/></g>`;
  };
  return disc(width * 0.5, height * 0.34, width * 0.24, colors.accent, 'opacity="0.5"') + times(15, leaf);
};

const beams: Scene = ({ width, height, colors, chance }) => {
  const [x, y] = [width * chance.between(0.3, 0.7), height * 0.5];
  const ray = (at: number) => {
    const [from, to] = [(at * Math.PI) / 9, (at * Math.PI) / 9 + 0.17];
    const far = height * 1.3;
    return `<path d="M${x} ${y}L${x + Math.cos(from) * far} ${y + Math.sin(from) * far}L${x + Math.cos(to) * far} ${y + Math.sin(to) * far}Z" fill="${colors.middle}" opacity="0.55"/>`;
  };
  return times(18, ray) + disc(x, y, width * 0.24, colors.deep) + disc(x, y, width * 0.16, colors.accent);
};

const waves: Scene = ({ width, height, colors, chance }) => {
  const count = 15;
  const wide = width / (count * 1.5);
  return times(count, (at) => {
    const tall = height * (0.08 + 0.34 * Math.abs(Math.sin(at * 0.7 + chance.between(0, 0.9))));
    const fill = at % 4 === 1 ? colors.accent : at % 2 ? colors.middle : colors.deep;
    return box(wide * 0.5 + at * wide * 1.5, height * 0.36 - tall / 2, wide, tall, fill, `rx="${wide / 2}"`);
  });
};

const CHOICES: Record<string, readonly Scene[]> = {
  space: [orbits, orbits, hills, beams],
  sound: [waves, beams, tiles],
  city: [skyline, skyline, arches, tiles, beams],
  any: [hills, tiles, arches, leaves, beams, skyline],
};

/** Draws a random scene that suits the category and genres. */
export function scene(canvas: Canvas, words: readonly string[]) {
  const has = (...wanted: string[]) => wanted.some((word) => words.includes(word));
  const kind = has('Podcasts')
    ? 'sound'
    : has('Outer Space', 'Alien')
      ? 'space'
      : has('Crime', 'Dark Crime', 'Whodunit')
        ? 'city'
        : 'any';
  return canvas.chance.one(CHOICES[kind] ?? [hills])(canvas);
}
