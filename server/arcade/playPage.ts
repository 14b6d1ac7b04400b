import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { CatalogItem } from '../data/types';
import { escapeText } from '../pictures/letters';

interface Facts {
  ticket: string;
  seconds: number;
  origin: string;
  titles: CatalogItem[];
}

const template = readFileSync(join(__dirname, 'play.html'), 'utf8');

/**
 * Returns a game's page. The player's ticket is part of the page, because in browsers, the frame that displays it has
 * no storage and no URL of its own.
 */
export function playPage({ titles, ...facts }: Facts) {
  const names = [...new Set(titles.map((item) => item.title))].sort();
  const options = names.map((name) => `<option value="${escapeText(name).replaceAll('"', '&quot;')}">`).join('');
  const json = JSON.stringify(facts).replaceAll('<', '\\u003c');
  return template
    .replace('<!--titles-->', () => options)
    .replace('<!--facts-->', () => `<script>window.facts=${json}</script>`);
}
