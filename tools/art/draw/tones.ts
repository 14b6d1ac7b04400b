/** Shades of one color, used by the illustrations. */
export interface Tone {
  /** Highlights. */
  light: string;
  base: string;
  /** Edges and inner sides. */
  deep: string;
  /** Background of pictures for the dark theme. */
  night: string;
  /** Background of all other pictures. Drawn with `WASH_OPACITY`, it looks pale on light pages and dim on dark ones. */
  wash: string;
}

export const WASH_OPACITY = 0.16;

const tone = (light: string, base: string, deep: string, night: string, wash = base): Tone => ({
  light,
  base,
  deep,
  night,
  wash,
});

/** Colors from the app's palette: one per category, and some for everything else. */
export const tones = {
  orange: tone('#ffb45c', '#ff6f51', '#d94a32', '#4a2b27'),
  pink: tone('#ff8fd0', '#fe4bb6', '#c3228a', '#4a2440'),
  teal: tone('#5ac3d2', '#0090ae', '#0b6480', '#173a44'),
  grape: tone('#c78bee', '#9649cb', '#66269a', '#382449'),
  gold: tone('#ffd980', '#ffa235', '#dc7a10', '#473519'),
  blue: tone('#64b1ff', '#0a7cff', '#0756b8', '#1b3350'),
  green: tone('#86dfa0', '#23b567', '#14824a', '#173f2a'),
  red: tone('#ff8a96', '#ff415a', '#c21f3a', '#4a2228'),
  grey: tone('#d1d1d6', '#a3a3ab', '#77777f', '#38383c'),
  ink: tone('#5d6072', '#343747', '#1c1c26', '#2c2c33', '#8587a6'),
};

export type ToneName = keyof typeof tones;
