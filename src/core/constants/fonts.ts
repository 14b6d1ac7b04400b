import { Platform } from 'react-native';

const face = (name: string) => (Platform.OS === 'ios' ? `${name}-Roman` : name);

/** Registered names of the serif fonts. */
export const FONTS = {
  MILLER_HEADLINE: face('KorvantaHeadline'),
  MILLER_TEXT: face('KorvantaText'),
  MILLER_TEXT_ITALIC: 'KorvantaText-Italic',
  MILLER_HEADLINE_BOLD: 'KorvantaHeadline-Bold',
} as const;
