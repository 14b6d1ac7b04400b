const SIGNS: Readonly<Record<string, string>> = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  nbsp: ' ',
  ndash: '–',
  mdash: '—',
  lsquo: '‘',
  rsquo: '’',
  ldquo: '“',
  rdquo: '”',
  hellip: '…',
  bull: '•',
  copy: '©',
  reg: '®',
  trade: '™',
};
/** Combining characters by the ending of their entities, as in "&eacute;". */
const ACCENTS: Readonly<Record<string, string>> = {
  grave: '\u0300',
  acute: '\u0301',
  circ: '\u0302',
  tilde: '\u0303',
  uml: '\u0308',
  ring: '\u030a',
  cedil: '\u0327',
};
const MAX_CODE = 0x10ffff;

const ENTITY = /&(?:#(\d+)|#x([\da-f]+)|([a-z])(grave|acute|circ|tilde|uml|ring|cedil)|([a-z]+));/gi;
const PARAGRAPH_END = /\s*<\/(?:p|div|li|ul|ol|h[1-6]|blockquote)\s*>\s*/gi;
const LINE_BREAK = /\s*<br\s*\/?>[^\S\n]*/gi;
/** Only known tags, because "<" may also be part of the text. */
const TAG =
  /<\/?(?:p|div|li|ul|ol|h[1-6]|blockquote|hr|a|b|i|u|s|em|strong|small|su[bp]|span|font|center)(?:\s[^<>]*)?\/?>/gi;

/** Converts a description from a catalog to text. Some catalogs format theirs with HTML. Unescapes entities once. */
export const plainText = (html: string) =>
  html
    .replace(PARAGRAPH_END, '\n\n')
    .replace(LINE_BREAK, '\n')
    .replace(TAG, '')
    .trim()
    .replace(ENTITY, (found, decimal?: string, hex?: string, letter?: string, accent = '', name = '') => {
      if (letter) return (letter + ACCENTS[accent.toLowerCase()]).normalize('NFC');
      const code = decimal ? Number(decimal) : hex ? parseInt(hex, 16) : 0;
      return code && code <= MAX_CODE ? String.fromCodePoint(code) : (SIGNS[name] ?? found);
    });

/** Like `plainText`, but without line breaks, for places with room for only a few lines. */
export const plainLine = (html: string) => plainText(html).replace(/\s+/g, ' ');
