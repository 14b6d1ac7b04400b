import { LinkifyIt } from 'linkify-it';

interface Place {
  /** The words in the text, and where they stand. */
  text: string;
  start: number;
  end: number;
}

interface FoundLink extends Place {
  type: 'url' | 'email';
  /** The address to open, with its scheme. */
  url: string;
}

/** What a text offers to press: addresses, phone numbers, and phrases that the caller has named. */
export type Pressable = FoundLink | (Place & { type: 'phone'; url: string }) | (Place & { type: 'phrase' });

// Web addresses and e-mail only: others would lead out of the app's control.
// The app's own addresses end in ".example" where no others are set.
const finder = new LinkifyIt({ fuzzyLink: true, urlAuth: true })
  .add('ftp:', null)
  .add('//', null)
  .tlds('example', true);

/** With a country's code, or as people write them in North America; never a part of a longer number. */
const PHONE =
  /(?<![\w+.,/-]|\d[ (])(?:\+[1-9](?:[ .()-]{0,2}\d){7,14}|(?:1[ .-]?)?(?:\([2-9]\d\d\) ?|[2-9]\d\d[ .-]?)[2-9]\d\d[ .-]?\d{4})(?![\w/-]|[ .,]\d)/g;

const find = (text: string): FoundLink[] =>
  (finder.match(text) ?? []).map(({ schema, url, raw, index, lastIndex }) => ({
    type: schema === 'mailto:' ? 'email' : 'url',
    url,
    text: raw,
    start: index,
    end: lastIndex,
  }));

const findPhones = (text: string): Pressable[] =>
  Array.from(text.matchAll(PHONE), ({ 0: match, index: start }) => ({
    type: 'phone',
    url: `tel:${match.replace(/[^+\d]/g, '')}`,
    text: match,
    start,
    end: start + match.length,
  }));

function findPhrase(text: string, phrase: string) {
  const found: Pressable[] = [];
  for (let start = text.indexOf(phrase); phrase && start >= 0; start = text.indexOf(phrase, start + phrase.length)) {
    found.push({ type: 'phrase', text: phrase, start, end: start + phrase.length });
  }
  return found;
}

/** Finds in a text what leads somewhere. */
export const linkFinder = {
  /** Web and e-mail addresses. */
  find,
  /** Phone numbers and the given phrases too, in the order of the text. Where two overlap, a phrase comes first. */
  findAll(text: string, phrases: string[] = []) {
    const all = [...phrases.flatMap((phrase) => findPhrase(text, phrase)), ...find(text), ...findPhones(text)];
    const apart = all.filter(
      ({ start, end }, index) => !all.slice(0, index).some((other) => start < other.end && other.start < end),
    );
    return apart.sort((one, other) => one.start - other.start);
  },
};
