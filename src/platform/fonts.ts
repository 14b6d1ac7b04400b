import { loadAsync } from 'expo-font';

interface SerifNames {
  MILLER_HEADLINE: string;
  MILLER_HEADLINE_BOLD: string;
  MILLER_TEXT: string;
  MILLER_TEXT_ITALIC: string;
}

export interface Fonts {
  load(serif: SerifNames): void;
}

// Doesn't load Inter, which is built into the apps (tools/native/withFonts.js), because it needs several weights and a
// font that is loaded at runtime can have only one.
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
