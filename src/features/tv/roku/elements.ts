const ENTITIES: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'" };

const plain = (text: string) =>
  text
    .replace(/&(?:#(\d{1,7})|#x([\da-f]{1,6})|(\w+));/gi, (whole, decimal, hex, name) => {
      const code = decimal ? Number(decimal) : parseInt(hex, 16);
      if (name) return ENTITIES[name] ?? whole;
      return code <= 0x10ffff ? String.fromCodePoint(code) : whole;
    })
    .trim();

export interface Element {
  name: string;
  attributes: Record<string, string>;
  text: string;
}

/** Returns the innermost elements of a player's XML response, which contain only text. */
export const elementsOf = (xml: string): Element[] =>
  Array.from(xml.matchAll(/<([\w:.-]+)((?:\s[^<>]*)?)>([^<]*)<\/\1\s*>/g), ([, name = '', given = '', text = '']) => ({
    name,
    attributes: Object.fromEntries(
      Array.from(given.matchAll(/([\w:.-]+)\s*=\s*(?:"([^"]*)"|'([^']*)')/g), ([, key, double, single]) => [
        key,
        plain(double ?? single ?? ''),
      ]),
    ),
    text: plain(text),
  }));
