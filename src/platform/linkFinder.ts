import { LinkifyIt } from 'linkify-it';

interface Place {
  text: string;
  start: number;
  end: number;
}

interface FoundLink extends Place {
  type: 'url' | 'email';
  /** The URL to open, with its scheme. */
  url: string;
}

/** A pressable part of the text: a URL, an email address, a phone number or a phrase given by the caller. */
export type Pressable = FoundLink | (Place & { type: 'phone'; url: string }) | (Place & { type: 'phrase' });

// Finds only web and email addresses, because other schemes could open any app. The app's own domains end in ".example"
// unless others are configured.
const finder = new LinkifyIt({ fuzzyLink: true, urlAuth: true })
  .add('ftp:', null)
  .add('//', null)
  .tlds('example', true);

/** Matches numbers with a country code or in North American notation, but never part of a longer number. */
const PHONE =
  /(?<![\w+.,/-]|\d[ (])(?:\+[1-9](?:[ .()-]{0,2}\d){7,14}|(?:1[ .-]?)?(?:\([2-9]\d\d\) ?|[2-9]\d\d[ .-]?)[2-9]\d\d[ .-]?\d{4})(?![\w/-]|[ .,]\d)/g;

/**
 * These match the end of one sentence and the start of the next if the space between them is missing, which looks like
 * a domain: "it.So" in "I loved it.So did Ben". If the second word isn't capitalized, it must be a common English one.
 * Some of these words are also real top-level domains, so "nrk.no" counts as a link only with "www." or a path.
 */
const CAPITALIZED_WORD = /^[^/:.@]*[^A-Z/:.@]\.[A-Z][a-z]+$/;
const COMMON_WORD = /^[^/:.@]+\.(so|it|is|in|no|my|to|me|be|us|am|pm|as|at|do|by|an|im|id|ps)$/i;
const isSpaceMissing = (found: string) => CAPITALIZED_WORD.test(found) || COMMON_WORD.test(found);

const find = (text: string): FoundLink[] =>
  (finder.match(text) ?? [])
    .filter(({ raw }) => !isSpaceMissing(raw))
    .map(({ schema, url, raw, index, lastIndex }) => ({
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

export const linkFinder = {
  find,
  /** Finds links, phone numbers and the given phrases, in order of appearance. If two overlap, a phrase wins. */
  findAll(text: string, phrases: string[] = []) {
    const all = [...phrases.flatMap((phrase) => findPhrase(text, phrase)), ...find(text), ...findPhones(text)];
    const apart = all.filter(
      ({ start, end }, index) => !all.slice(0, index).some((other) => start < other.end && other.start < end),
    );
    return apart.sort((one, other) => one.start - other.start);
  },
};
