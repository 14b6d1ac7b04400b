import { loadAsync } from 'expo-font';

/** The names under which the app asks for its serif type. */
interface SerifNames {
  MILLER_HEADLINE: string;
  MILLER_HEADLINE_BOLD: string;
  MILLER_TEXT: string;
  MILLER_TEXT_ITALIC: string;
}

export interface Fonts {
  /** Makes the app's type faces known. Text that is drawn before then takes the system's. */
  load(serif: SerifNames): void;
}

// Inter is built into the apps with all its weights (tools/native/withFonts.js): a family loaded here has one only.
export const fonts: Fonts = {
  load(serif) {
    const regular = require('@expo-google-fonts/source-serif-4/400Regular/SourceSerif4_400Regular.ttf');
    loadAsync({
      [serif.MILLER_TEXT]: regular,
      [serif.MILLER_HEADLINE]: regular,
      [serif.MILLER_TEXT_ITALIC]: require('@expo-google-fonts/source-serif-4/400Regular_Italic/SourceSerif4_400Regular_Italic.ttf'),
      [serif.MILLER_HEADLINE_BOLD]: require('@expo-google-fonts/source-serif-4/700Bold/SourceSerif4_700Bold.ttf'),
      RobotoMono: require('@expo-google-fonts/roboto-mono/400Regular/RobotoMono_400Regular.ttf'),
    }).catch(() => {});
  },
};
