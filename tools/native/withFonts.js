// Embeds the font Inter in the phone apps, in the weights that they need. Other fonts are loaded at startup
// (src/platform/fonts.ts).
const withFonts = require('expo-font/app.plugin').default ?? require('expo-font/app.plugin');

const file = (face) => `node_modules/@expo-google-fonts/inter/${face}/Inter_${face}.ttf`;

const INTER = [
  { weight: 200, path: file('200ExtraLight') },
  { weight: 300, path: file('300Light') },
  { weight: 400, path: file('400Regular') },
  { weight: 400, path: file('400Regular_Italic'), style: 'italic' },
  { weight: 600, path: file('600SemiBold') },
  { weight: 700, path: file('700Bold') },
  { weight: 700, path: file('700Bold_Italic'), style: 'italic' },
];

/** Separate font families for single weights, which the text styles use on Android. */
const SINGLE = { Inter_thin: 200, Inter_light: 300, Inter_medium: 600, 'Inter-SemiBold': 600, 'Inter-Semibold': 600 };

const android = [
  { fontFamily: 'Inter', fontDefinitions: INTER },
  ...Object.entries(SINGLE).map(([fontFamily, weight]) => ({
    fontFamily,
    fontDefinitions: [{ ...INTER.find((face) => face.weight === weight), weight: 400 }],
  })),
];

module.exports = (config) =>
  withFonts(config, { android: { fonts: android }, ios: { fonts: INTER.map(({ path }) => path) } });
