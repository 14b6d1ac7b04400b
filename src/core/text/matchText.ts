const APOSTROPHES = /['’‘ʼ`´]/g;
/** Periods within initials, which most people leave out: "JRR Tolkien" for "J.R.R. Tolkien". */
const INITIALS = /\b([a-z])\. ?(?=[a-z]\b)/g;
/** Accents, and the Arabic marks that most people leave out. */
const MARKS = /[\u0300-\u036f\u064b-\u0655]/g;
/** Spaces, punctuation and symbols, including those outside ASCII. */
const SIGNS = /[\0-/:-@[-`{-¿\u2000-\u2bff\u3000-\u303f]+/g;
/** Letters that Unicode normalization doesn't split into a base letter and an accent. */
const SPECIAL: Record<string, string> = { æ: 'ae', œ: 'oe', ø: 'o', ß: 'ss', ł: 'l', đ: 'd', ı: 'i' };

/**
 * Normalizes text for searching: lowercase words without accents, apostrophes or punctuation, separated by single
 * spaces, with "and" for "&".
 */
export function searchable(text: string) {
  const lower = text.toLowerCase().replace(APOSTROPHES, '').replace(INITIALS, '$1').replaceAll('&', ' and ');
  // Skip the slow normalization for the many titles without accents.
  const plain = /^[\0-~]*$/.test(lower)
    ? lower
    : lower
        .normalize('NFKD')
        .replace(MARKS, '')
        .replace(/[æœøßłđı]/g, (letter) => SPECIAL[letter]!);
  return plain.replace(SIGNS, ' ').trim();
}

/** Words that mean the same in titles. */
const SAME_WORDS = [
  '0 zero',
  '1 one',
  '2 two ii',
  '3 three iii',
  '4 four iv',
  '5 five',
  '6 six vi',
  '7 seven vii',
  '8 eight viii',
  '9 nine ix',
  '10 ten',
  '11 eleven xi',
  '12 twelve xii',
  'dr doctor',
  'mr mister',
  'vs versus',
  'vol volume',
].map((line) => line.split(' '));

/** Returns one form for all words that mean the same: "2" for "two" and "ii". */
export const usualForm = (word: string) => SAME_WORDS.find((words) => words.includes(word))?.[0] ?? word;

/** Returns other forms of the word that titles may contain: "comedy" for "comedies", "two" and "ii" for "2". */
function otherForms(word: string) {
  const same = SAME_WORDS.find((words) => words.includes(word));
  if (same) return same.filter((other) => other !== word);
  return /.{5}s$/.test(word) ? [word.replace(/ies$/, 'y').replace(/s$/, '')] : [];
}

const ARTICLES = ['the ', 'a ', 'an '];
const ARTICLE = /^(the|an?) /;

/**
 * Whether the word is an abbreviation of the title, such as "bttf" for "Back to the Future". If the word has at least
 * four letters, it may cover only the beginning of the title.
 */
function isAbbreviation(word: string, title: string, from = 0): boolean {
  let at = from;
  for (const letter of word) {
    if (at < 0 || title[at] !== letter) {
      const afterArticle = from ? 0 : ARTICLES.find((article) => title.startsWith(article))?.length;
      return !!afterArticle && isAbbreviation(word, title, afterArticle);
    }
    at = title.indexOf(' ', at) + 1 || -1;
  }
  return word.length > 3 || (at < 0 && word.length > 1);
}

/** How well something matches. Lower is better. */
export enum Match {
  Equal,
  Start,
  Title,
  /** Matches the initials, such as "bttf" in "Back to the Future". */
  Initials,
  /** Contains the typed words next to each other, such as the full name of an author. */
  Phrase,
  About,
  /** Matches only with a typo. `bestMatches` removes it if anything matches better. */
  Slip,
  AboutSlip,
  /** The title is only the beginning of the typed text, such as "Sherlock" if the user typed "Sherlock Holmes". */
  Part,
  /**
   * Matches only within a word, such as "alen" in "Talented". Ranks below typos, because the user may have meant
   * "Alien".
   */
  Within,
}

/**
 * Returns a function that tells how well something matches what the user typed, such as "spider man" or "amelei". Pass
 * it a title and other text about that title, both converted by `searchable`. Call `matcherFor` once for each search.
 */
export function matcherFor(typed: string): (title: string, about?: string) => Match | null {
  const wanted = searchable(typed)
    .replace(/\bscifi\b/, 'sci fi')
    .replace(/\brom ?coms?\b/, 'rom com');
  if (!wanted) return () => null;
  const words = wanted.split(' ');
  const formsOf = new Map(words.map((word) => [word, otherForms(word)]));
  const has = (text: string) => (word: string) =>
    text.includes(word) || !!formsOf.get(word)?.some((form) => ` ${text} `.includes(` ${form} `));
  const joined = words.join('');
  const bare = wanted.replace(ARTICLE, '');
  // Stop looking for typos after a better match, because `bestMatches` would remove them anyway.
  let forgives = true;
  const starts = words.flatMap((word) => [word, ...formsOf.get(word)!]);
  const begins = (text: string) => starts.some((word) => text.startsWith(word) || text.includes(` ${word}`));
  const exact = (title: string, all: string) => {
    if (title === wanted) return Match.Equal;
    if (title.startsWith(wanted)) return Match.Start;
    const isInTitle = words.every(has(title));
    if (isInTitle && begins(title)) return Match.Title;
    if (words.length === 1 && isAbbreviation(wanted, title)) return Match.Initials;
    if (isInTitle) return Match.Within;
    // "Wall-E" may be typed as "walle", "Spider-Man" as "spiderman".
    const compact = title.replaceAll(' ', '');
    if (compact.includes(joined)) return compact.startsWith(joined) ? Match.Title : Match.Within;
    const hasWord = has(all);
    if (!words.every((word) => hasWord(word) || (words.length > 1 && isAbbreviation(word, title)))) return null;
    if (words.length > 1 && ` ${all}`.includes(` ${wanted}`)) return Match.Phrase;
    return begins(all) ? Match.About : Match.Within;
  };
  return (title, about = '') => {
    const all = `${title} ${about}`;
    const match = exact(title, all);
    if (match !== null && match < Match.Slip) forgives = false;
    if (match !== null || !forgives) return match;
    const holds = (text: string) => {
      const own = text.split(' ');
      return words.every((word) => text.includes(word) || own.some((other) => isSlip(word, other)));
    };
    if (holds(title)) return Match.Slip;
    const name = title.replace(ARTICLE, '');
    // `isSlip` doesn't allow typos in words with fewer than four letters. So also compare the whole text, which finds
    // the titles meant by "teh last of us", "no country for old man" and "ana karenina".
    const isNearly = () =>
      joined.length > (words.length > 1 ? 5 : 7) &&
      (isSlip(joined, title.replaceAll(' ', '')) || isSlip(bare.replaceAll(' ', ''), name.replaceAll(' ', '')));
    if (holds(all) || isNearly()) return Match.AboutSlip;
    return name.length > 4 && bare.startsWith(`${name} `) ? Match.Part : null;
  };
}

/**
 * Returns the matching things, best first. If any match is better than `Slip`, removes those ranked `Slip`, `AboutSlip`
 * or `Part`.
 */
export function bestMatches<Thing>(found: readonly { thing: Thing; match: Match | null }[]): Thing[] {
  const hits = found.filter(({ match }) => match !== null) as { thing: Thing; match: Match }[];
  const isFound = hits.some(({ match }) => match < Match.Slip);
  const shown = isFound ? hits.filter(({ match }) => match < Match.Slip || match === Match.Within) : hits;
  return shown.sort((one, other) => one.match - other.match).map(({ thing }) => thing);
}

/**
 * Whether a typed word is a misspelled `word`: one wrong, missing, extra or swapped letter, or two in long words. A
 * typed word of at least five letters may be just the beginning of `word`.
 */
function isSlip(typed: string, word: string) {
  const allowed = Math.min(2, Math.floor(typed.length / 4));
  if (!allowed || word.length < typed.length - allowed || /\d/.test(typed)) return false;
  // Compare the beginnings first: most words differ there, and a full comparison is slow.
  const [first, second] = typed;
  if (first !== word[0] && first !== word[1] && second !== word[0] && second !== word[1]) return false;
  const isPart = typed.length > 4;
  if (!isPart && word.length > typed.length + allowed) return false;
  const end = Math.min(word.length, typed.length + allowed);
  let before: number[] = [];
  let last = Array.from({ length: end + 1 }, (_, at) => at);
  for (let row = 1; row <= typed.length; row++) {
    const next = [row];
    for (let at = 1; at <= end; at++) {
      const isSame = typed[row - 1] === word[at - 1];
      let cost = Math.min(last[at]! + 1, next[at - 1]! + 1, last[at - 1]! + (isSame ? 0 : 1));
      const isSwapped = row > 1 && at > 1 && typed[row - 1] === word[at - 2] && typed[row - 2] === word[at - 1];
      if (isSwapped) cost = Math.min(cost, before[at - 2]! + 1);
      next.push(cost);
    }
    if (Math.min(...next) > allowed) return false;
    before = last;
    last = next;
  }
  return (isPart ? Math.min(...last) : last[end]!) <= allowed;
}
