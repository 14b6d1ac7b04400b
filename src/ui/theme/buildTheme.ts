import { ButtonStyles, ColorStyles, FormStyles, ShadowStyles } from './fixedStyles';
import { getThemedLayoutStyles, Layout } from './layoutStyles';
import { Colors, getColors } from './palettes';
import { getThemedTextStyles, TextStyles } from './textStyles';
import type { Theme } from './useTheme';
import { WalkthroughStyles } from './walkthroughStyles';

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
