const APOSTROPHES = /['’‘ʼ`´]/g;
/** Accents, and the Arabic marks that most people leave out. */
const MARKS = /[\u0300-\u036f\u064b-\u0655]/g;
/** All characters up to "¿" except ASCII letters and digits, plus dashes, quotation marks and symbols. */
const SIGNS = /[\0-/:-@[-`{-¿\u2000-\u2bff\u3000-\u303f]+/g;
/** Letters that Unicode normalization doesn't split into a base letter and an accent. */
const SPECIAL: Record<string, string> = { æ: 'ae', œ: 'oe', ø: 'o', ß: 'ss', ł: 'l', đ: 'd', ı: 'i' };

/**
 * Normalizes text for searching: lowercase letters and digits without accents or apostrophes, separated by single
 * spaces, with "and" for "&".
 */
export function searchable(text: string) {
  const lower = text.toLowerCase().replace(APOSTROPHES, '').replaceAll('&', ' and ');
  // Skip the slow normalization for the many titles without accents.
  const plain = /^[\0-~]*$/.test(lower)
    ? lower
    : lower
        .normalize('NFKD')
        .replace(MARKS, '')
        .replace(/[æœøßłđı]/g, (letter) => SPECIAL[letter]!);
  return plain.replace(SIGNS, ' ').trim();
}

const NUMBERS = 'zero one two three four five six seven eight nine ten eleven twelve'.split(' ');

/** Returns another form of the word that titles may contain: "comedy" for "comedies", "two" for "2", "2" for "two". */
function otherForm(word: string) {
  if (/.{5}s$/.test(word)) return word.replace(/ies$/, 'y').replace(/s$/, '');
  const number = NUMBERS.indexOf(word);
  return number < 0 ? NUMBERS[Number(word)] : String(number);
}

/** How well something matches. Lower is better. */
export enum Match {
  Equal,
  Start,
  Title,
  About,
  /** Matches only with a typo. `bestMatches` removes it if anything matches better. */
  Slip,
  AboutSlip,
  /** Matches only within a word, such as "alen" in "Talented". The user may have meant "Alien". */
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
  const otherForms = new Map(words.map((word) => [word, otherForm(word)]));
  const has = (text: string) => (word: string) =>
    text.includes(word) || (!!otherForms.get(word) && ` ${text} `.includes(` ${otherForms.get(word)} `));
  const joined = words.join('');
  // Stop looking for typos after a better match, because `bestMatches` would remove them anyway.
  let forgives = true;
  const starts = [...words, ...otherForms.values()].filter((word) => word !== undefined);
  const begins = (text: string) => starts.some((word) => text.startsWith(word) || text.includes(` ${word}`));
  const exact = (title: string, all: string) => {
    if (title === wanted) return Match.Equal;
    if (title.startsWith(wanted)) return Match.Start;
    if (words.every(has(title))) return begins(title) ? Match.Title : Match.Within;
    // "Wall-E" may be typed as "walle", "Spider-Man" as "spiderman".
    const compact = title.replaceAll(' ', '');
    if (compact.includes(joined)) return compact.startsWith(joined) ? Match.Title : Match.Within;
    if (!words.every(has(all))) return null;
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
    return holds(title) ? Match.Slip : holds(all) ? Match.AboutSlip : null;
  };
}

/** Sorts by how well things match. Removes matches with typos if anything matches better. */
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
