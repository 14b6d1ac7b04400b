import { companion } from './brand';
import { shapes } from './glyph';
import { object } from './object';
import { linear, place } from './svg';
import type { Drawing } from './svg';
import { tones } from './tones';
import { fit } from './words';

const ink = '#262833';
const orange = linear(['#ff8e1b', '#fb6761'], 20);
const card = (x: number, y: number, w: number, h: number, r: number, fill = '#fff') =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" fill="${fill}"/>`;

export function tabs(names: string[], icons: string[] = []): Drawing {
  const [width, height] = [375, 93];
  const widths = names.map((name, i) => name.length * 8.2 + 26 + (icons[i] ? 20 : 0));
  let x = (width - widths.reduce((sum, w) => sum + w, 0) - 8 * (names.length - 1)) / 2;
  const pills = names.map((name, i) => {
    const [w, color, icon] = [widths[i] ?? 0, i ? ink : '#fff', icons[i]];
    const mark = icon ? place(shapes(icon, color), 24, x + 22, height / 2, 17) : '';
    const text = fit(name, x + (icon ? 34 : 12), height / 2 - 5.5, w - (icon ? 45 : 24), 11, color, { weight: 600 });
    const pill = card(x, height / 2 - 18, w, 36, 18, i ? '#f0f0f3' : orange) + mark + text;
    x += w + 8;
    return pill;
  });
  return { width, height, body: card(4, 10, width - 8, height - 20, 20) + pills.join('') };
}

/** Draws the action buttons of Home's cards, one of them highlighted. */
export function rail(chosen: number): Drawing {
  const [width, height] = [76, 222];
  const actions = ['bookmark', 'star', 'message-circle', 'share-2'].map((icon, i) => {
    const y = 32 + i * 52.5;
    const disc = i === chosen ? `<circle cx="38" cy="${y}" r="25" fill="${orange}"/>` : '';
    return disc + `<g opacity="${i === chosen ? 1 : 0.55}">${place(shapes(icon, '#fff'), 24, 38, y, 30)}</g>`;
  });
  return { width, height, body: card(6, 0, 64, height, 32, 'rgba(28,28,34,0.82)') + actions.join('') };
}

/** Draws a search field that contains Vesk's symbol and the given text. */
export function prompt(text: string): Drawing {
  const [width, height] = [300, 64];
  const body =
    card(0, 4, width, 56, 28) +
    place(companion(100, { round: 0.5 }).body, 100, 30, 32, 38) +
    fit(text, 58, 26.5, 196, 11, ink, { weight: 600, align: 'left' }) +
    place(shapes('search', '#a3a3ab'), 24, 272, 32, 22);
  return { width, height, body };
}

/** Draws the steps toward the referral gift, with the completed ones highlighted. */
export function steps(done: number): Drawing {
  const [width, height, gap] = [300, 64, 78];
  const at = (i: number) => 32 + i * gap;
  const track = card(at(0), 28, 3 * gap, 8, 4, '#e5e5ea') + (done ? card(at(0), 28, done * gap, 8, 4, orange) : '');
  const stops = [0, 1, 2].map((i) => {
    const mark =
      i < done
        ? place(shapes('check', '#fff', 3), 24, at(i), 32, 24)
        : fit(`${i + 1}`, at(i) - 10, 25, 20, 14, '#8e8e93');
    return `<circle cx="${at(i)}" cy="32" r="20" fill="${i < done ? orange : '#e5e5ea'}"/>${mark}`;
  });
  return {
    width,
    height,
    body: track + stops.join('') + place(object('gift', tones[done === 3 ? 'orange' : 'grey']), 100, at(3), 30, 54),
  };
}

export function askingPhone(width: number, height: number): Drawing {
  const bubble = (y: number, w: number, left: boolean, color: string) =>
    card(left ? 12 : width - 12 - w, y, w, 24, 10, color) +
    card((left ? 12 : width - 12 - w) + 8, y + 9, w - 16, 5, 2.5, 'rgba(255,255,255,0.85)');
  const screen =
    card(0, 0, width, height, 17, '#343747') +
    card(5, 5, width - 10, height - 10, 12.5, linear(['#dff3f6', '#ffece4'], 80)) +
    card(width / 2 - 11, 10, 22, 5, 2.5, '#343747');
  const body =
    place(object('question', tones.orange), 100, width / 2, 50, 50) +
    bubble(88, 48, true, '#5ac3d2') +
    bubble(118, 42, false, '#fe4bb6') +
    bubble(148, 52, true, '#ffa235');
  return { width, height, body: screen + body };
}
