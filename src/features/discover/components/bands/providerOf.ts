interface Provider {
  /** Colors of the card's gradient, from the top left to the bottom right corner. */
  colors: [string, string];
  /** Whether the gradient is so light that white icons can't be seen on it. */
  isPale?: boolean;
  /** Whether the logo is always tinted white. */
  isWhite?: boolean;
  /** Whether the logo is tinted white in the `NEW_STREAMING` band. */
  isWhiteWhenNew?: boolean;
}

const WHITE: Provider = { colors: ['rgba(255, 255, 255, 0.7)', 'rgba(255, 255, 255, 0.7)'], isPale: true };
const dark: [string, string] = ['rgba(0, 0, 0, 0.7)', 'rgba(0, 0, 0, 0.7)'];

/** Providers by a word in the list's title. The first match wins. */
const PROVIDERS: [word: string, Provider][] = [
  ['netflix', WHITE],
  ['hulu', { colors: ['rgba(51, 199, 130, 0.7)', 'rgba(184, 247, 144, 0.7)'], isWhiteWhenNew: true }],
  ['hbo', { colors: ['rgba(0, 59, 87, 0.7)', 'rgba(0, 125, 177, 0.7)'], isWhite: true }],
  ['amazon', { colors: ['rgba(36, 119, 183, 0.7)', 'rgba(2, 166, 227, 0.7)'], isWhite: true }],
  ['disney', { colors: ['rgba(0, 8, 44, 0.7)', 'rgba(0, 41, 216, 0.7)'] }],
  ['youtube', WHITE],
  ['apple', WHITE],
  ['imdb', { colors: dark }],
  ['roku', { colors: ['rgba(108, 60, 151, 0.75)', 'rgba(108, 60, 151, 0.75)'] }],
  ['tubi', { colors: ['rgba(255, 39, 70, 0.75)', 'rgba(255, 80, 26, 0.75)'] }],
  ['pluto', { colors: dark }],
];

export const providerOf = (title: string): Provider =>
  PROVIDERS.find(([word]) => title.toLowerCase().includes(word))?.[1] ?? WHITE;
