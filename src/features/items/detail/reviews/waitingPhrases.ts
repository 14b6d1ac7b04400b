const PHRASES = [
  ['Gathering the gossip...', 'almost there!'],
  ['Brewing a perfect blend of opinions...', 'hang tight!'],
  ['Summing up the buzz...', 'just a sec!'],
  ['Reading the room...', 'reviews incoming!'],
  ['Piecing together the praise...', 'and the critiques'],
  ['Review roundup in progress...', 'hold tight!'],
  ['Sifting through the chatter...', 'almost ready!'],
  ['Compiling insights...', 'good things come to those who wait!'],
] as const;

export const PHRASE_MS = 4900;
const LETTER_MS = 60;
/** Start times of each line's typing, fade-in and fade-out, in milliseconds since the phrase began. */
const LINES = [
  { typed: 0, shown: 500, faded: 3500 },
  { typed: 1300, shown: 1600, faded: 4300 },
];
const SHOW_MS = 500;
const FADE_MS = 600;

const clampToOne = (part: number) => Math.min(1, Math.max(0, part));

export const randomPhrase = () => Math.floor(Math.random() * PHRASES.length);

export function nextPhrase(before: number, drawn = randomPhrase()) {
  if (drawn !== before) return drawn;
  return drawn === 0 || drawn === PHRASES.length - 1 ? PHRASES.length - 1 - drawn : drawn + 1;
}

/** Returns the text typed so far and the opacity of both lines, `ms` after the phrase started. */
export const phraseAt = (phrase: number, ms: number) =>
  LINES.map(({ typed, shown, faded }, at) => ({
    text: PHRASES[phrase]![at]!.slice(0, Math.max(0, Math.floor((ms - typed) / LETTER_MS) + 1)),
    opacity: clampToOne((ms - shown) / SHOW_MS) - clampToOne((ms - faded) / FADE_MS),
  }));
