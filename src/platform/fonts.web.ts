import { Asset } from 'expo-asset';
import type { Fonts } from './fonts';

interface Face {
  weight?: number;
  italic?: boolean;
  latin: number;
  /** File for less common Latin letters, such as "ł". Loaded when the first one is rendered. */
  extended?: number;
}

const INTER: Face[] = [
  {
    weight: 300,
    latin: require('@fontsource/inter/files/inter-latin-300-normal.woff2'),
    extended: require('@fontsource/inter/files/inter-latin-ext-300-normal.woff2'),
  },
  {
    weight: 400,
    latin: require('@fontsource/inter/files/inter-latin-400-normal.woff2'),
    extended: require('@fontsource/inter/files/inter-latin-ext-400-normal.woff2'),
  },
  {
    weight: 500,
    latin: require('@fontsource/inter/files/inter-latin-500-normal.woff2'),
    extended: require('@fontsource/inter/files/inter-latin-ext-500-normal.woff2'),
  },
  {
    weight: 600,
    latin: require('@fontsource/inter/files/inter-latin-600-normal.woff2'),
    extended: require('@fontsource/inter/files/inter-latin-ext-600-normal.woff2'),
  },
  {
    weight: 700,
    latin: require('@fontsource/inter/files/inter-latin-700-normal.woff2'),
    extended: require('@fontsource/inter/files/inter-latin-ext-700-normal.woff2'),
  },
  { weight: 400, italic: true, latin: require('@fontsource/inter/files/inter-latin-400-italic.woff2') },
  { weight: 700, italic: true, latin: require('@fontsource/inter/files/inter-latin-700-italic.woff2') },
];

const SERIF: Face = {
  latin: require('@fontsource/source-serif-4/files/source-serif-4-latin-400-normal.woff2'),
  extended: require('@fontsource/source-serif-4/files/source-serif-4-latin-ext-400-normal.woff2'),
};
const SERIF_BOLD: Face = {
  latin: require('@fontsource/source-serif-4/files/source-serif-4-latin-700-normal.woff2'),
  extended: require('@fontsource/source-serif-4/files/source-serif-4-latin-ext-700-normal.woff2'),
};
const SERIF_ITALIC: Face = {
  latin: require('@fontsource/source-serif-4/files/source-serif-4-latin-400-italic.woff2'),
};
const MONO: Face = { latin: require('@fontsource/roboto-mono/files/roboto-mono-latin-400-normal.woff2') };

const EXTENDED_LETTERS = 'U+0100-02AF,U+1E00-1EFF,U+20A0-20AB,U+20AD-20C0';

/**
 * Returns the CSS rule for a font file. The browser loads the file when some text needs it. In the meantime, it hides
 * the text for up to three seconds rather than showing it in another font.
 */
function rule(family: string, { weight = 400, italic }: Face, file: number, letters?: string) {
  return `@font-face{font-family:"${family}";font-weight:${weight};font-style:${italic ? 'italic' : 'normal'};
    font-display:block;src:url("${Asset.fromModule(file).uri}") format("woff2"),local("Helvetica Neue"),local("Arial");
    ${letters ? `unicode-range:${letters}` : ''}}`;
}

// The rule for the extended letters comes last, because browsers check later rules first. Otherwise, they would also
// load the Latin file for these letters.
const rules = (family: string, face: Face) =>
  rule(family, face, face.latin) + (face.extended ? rule(family, face, face.extended, EXTENDED_LETTERS) : '');

let loaded = false;

export const fonts: Fonts = {
  load(serif) {
    if (loaded || typeof document === 'undefined') return;
    loaded = true;
    const style = document.createElement('style');
    style.textContent = [
      ...INTER.map((face) => rules('Inter', face)),
      rules(serif.MILLER_TEXT, SERIF),
      rules(serif.MILLER_HEADLINE, SERIF),
      rules(serif.MILLER_HEADLINE_BOLD, SERIF_BOLD),
      rules(serif.MILLER_TEXT_ITALIC, SERIF_ITALIC),
      rules('RobotoMono', MONO),
    ].join('\n');
    document.head.append(style);
  },
};
