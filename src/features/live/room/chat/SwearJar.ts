import { BadWords } from './BadWords';

/** Called for each bad word in a text. Return false to stop the search. */
type Visitor = (word: string, index: number, categories: string[]) => boolean | void;

/** Names and titles that contain a bad word. */
const HARMLESS =
  /\b(kick[- ]ass|jackass forever|behind the bastards|bastard out of carolina|pussy galore|alan cumming|carrie coon)\b/gi;

export const SwearJar = {
  badWords: BadWords,

  scan(text: string, visitor: Visitor) {
    const rest = text.replace(HARMLESS, (name) => ' '.repeat(name.length));
    for (const { 0: word, index } of rest.matchAll(/\w+/g)) {
      const key = word.toLowerCase();
      const categories = Object.hasOwn(BadWords, key) && BadWords[key];
      if (categories && visitor(word, index, categories) === false) return;
    }
  },

  profane(text: string) {
    let found = false;
    SwearJar.scan(text, () => {
      found = true;
      return false;
    });
    return found;
  },

  scorecard(text: string) {
    const counts: Record<string, number> = {};
    SwearJar.scan(text, (_word, _index, categories) => {
      for (const kind of categories) counts[kind] = (counts[kind] ?? 0) + 1;
    });
    return counts;
  },

  censor(text: string) {
    let clean = text;
    SwearJar.scan(text, (word, index) => {
      clean = clean.slice(0, index) + '*'.repeat(word.length) + clean.slice(index + word.length);
    });
    return clean;
  },
};
