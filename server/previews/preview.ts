import type { Page } from './fetchPage';

const ENTITIES: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: ' ' };

const decoded = (text: string) =>
  text
    .replace(/&(?:#(\d+)|#x([\da-f]+)|(\w+));/gi, (whole, decimal, hex, name: string) => {
      const code = Number(decimal ?? (hex && `0x${hex}`));
      return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : (ENTITIES[name] ?? whole);
    })
    .trim();

function attributes(tag: string) {
  const found = tag.matchAll(/([\w:-]+)\s*=\s*(?:"([^"]*)"|'([^']*)')/g);
  return Object.fromEntries(
    [...found].map(([, name = '', one, other]) => [name.toLowerCase(), decoded(one ?? other ?? '')]),
  );
}

/** What a page says about itself for previews, else its title and description. */
export function previewOf({ url, html }: Page) {
  const facts = new Map<string, string>();
  for (const [tag] of html.matchAll(/<meta\b[^>]*>/gi)) {
    const { property, name, content } = attributes(tag);
    const key = (property ?? name ?? '').toLowerCase();
    if (content && !facts.has(key)) facts.set(key, content);
  }
  const title = facts.get('og:title') ?? decoded(/<title[^>]*>([^<]*)/i.exec(html)?.[1] ?? '');
  const description = facts.get('og:description') ?? facts.get('description');
  const picture = facts.get('og:image') ?? facts.get('twitter:image');
  return {
    ogTitle: title || new URL(url).hostname,
    ogUrl: url,
    ...(description && { ogDescription: description }),
    ...(picture && URL.canParse(picture, url) && { ogImage: { url: new URL(picture, url).href } }),
  };
}
