import { Platform, type TextStyle } from 'react-native';
import { Colors, type Palette } from './palettes';

const styles = <K extends string>(rows: Record<K, TextStyle>) => rows;

/** Returns the style of a font weight: `other` or, on Android, a font family that contains only this weight. */
const weighted = (androidFamily: string, other: TextStyle): TextStyle =>
  Platform.OS === 'android' ? { fontFamily: androidFamily } : other;

const sized = (size: number): TextStyle => ({
  fontSize: Platform.isTV ? size * 2 : size,
  ...(Platform.OS === 'android' && { lineHeight: size }),
});

/**
 * Returns the text styles in the colors of a palette. Weights have no font size, so combine them with a style that has
 * one.
 */
export function getThemedTextStyles(colors: Palette = Colors) {
  const fontWithFamilyAndSize = (fontFamily: string, size: number): TextStyle => ({
    ...sized(size),
    fontFamily,
    fontWeight: 'normal',
    color: colors.BLACK,
  });
  const defaultWithSize = (size: number) => fontWithFamilyAndSize('Inter', size);

  return {
    fontWithFamilyAndSize,
    defaultWithSize,
    ...styles({
      xxH1: defaultWithSize(54),
      xH1: defaultWithSize(34),
      h1: defaultWithSize(27),
      h1_5: defaultWithSize(24),
      h2: defaultWithSize(22),
      h3: defaultWithSize(20),
      h4: defaultWithSize(18),
      h5_5: defaultWithSize(17),
      h5: defaultWithSize(16),
      h6: defaultWithSize(15),
      regular: defaultWithSize(14),
      unlucky: defaultWithSize(13),
      small: defaultWithSize(12),
      mSmall: defaultWithSize(11),
      xSmall: defaultWithSize(10),
      xxSmall: defaultWithSize(9),

      weightBold: { fontFamily: 'Inter', fontWeight: 'bold' },
      weightMedium: weighted('Inter_medium', { fontFamily: 'Inter', fontWeight: '600' }),
      weightNormal: { fontWeight: 'normal' },
      weightLight: weighted('Inter_light', { fontWeight: '300' }),
      weightThin: weighted('Inter_thin', { fontWeight: '200' }),
      center: { textAlign: 'center' },
      italic: { fontFamily: 'Inter', fontStyle: 'italic' },
      light: { fontFamily: 'Inter', fontWeight: '300' },
      lightItalic: { fontFamily: 'Inter', fontWeight: '300', fontStyle: 'italic' },
      bold: { fontFamily: 'Inter', fontWeight: 'bold' },
      boldItalic: { fontFamily: 'Inter', fontWeight: 'bold', fontStyle: 'italic' },
      semiBold: weighted('Inter-SemiBold', { fontFamily: 'Inter', fontWeight: '600' }),
      semiBoldItalic: weighted('Inter-Semibold', { fontFamily: 'Inter', fontWeight: '600' }),
      robotoMono: { fontFamily: 'RobotoMono', fontWeight: 'normal' },

      spacingLarge: { marginBottom: 15 },
      spacingNormal: { marginBottom: 10 },
      spacingSmall: { marginBottom: 5 },
      link: { color: colors.DRAGONFRUIT },
      tabBarLabel: { fontSize: 13, textAlign: 'center', fontFamily: 'Inter' },
      tabBarLabelSmall: { fontSize: 11, textAlign: 'center', fontFamily: 'Inter' },
      subheader: { fontWeight: 'bold', color: colors.BLACK },
      subtleContent: { paddingTop: 5, paddingBottom: 5 },
      subtleContentText: { fontSize: 13, color: colors.BLACK },
      itemTitleText: { color: colors.BLACK, fontWeight: 'bold' },
      itemSubTitleText: { color: colors.BLACK_50, fontWeight: 'bold', fontSize: 12 },
    }),
  };
}

/**
 * Uses the colors of the theme at startup. Components use `useTheme().Theme.TextStyles`, which follows later changes.
 */
export const TextStyles = getThemedTextStyles();
