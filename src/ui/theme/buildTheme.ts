import { ButtonStyles, ColorStyles, FormStyles, ShadowStyles } from './fixedStyles';
import { getThemedLayoutStyles, Layout } from './layoutStyles';
import { Colors, getColors } from './palettes';
import { getThemedTextStyles, TextStyles } from './textStyles';
import type { Theme } from './useTheme';
import { WalkthroughStyles } from './walkthroughStyles';

/** The theme of a scheme: its colours, texts and layouts, and the sheets that are the same in all. */
export function buildTheme(themeName: Theme['themeName']): Theme {
  const colors = getColors(themeName);
  const asAtStart = colors === Colors;
  return {
    Colors: colors,
    themeName,
    TextStyles: asAtStart ? TextStyles : getThemedTextStyles(colors),
    ShadowStyles,
    ButtonStyles,
    Layout: asAtStart ? Layout : getThemedLayoutStyles(colors),
    FormStyles,
    ColorStyles,
    WalkthroughStyles,
  };
}
