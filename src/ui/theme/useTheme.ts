import { createContext, useContext } from 'react';
import type { ButtonStyles, ColorStyles, FormStyles, ShadowStyles } from './fixedStyles';
import type { getThemedLayoutStyles } from './layoutStyles';
import type { Palette } from './palettes';
import type { getThemedTextStyles } from './textStyles';
import type { WalkthroughStyles } from './walkthroughStyles';

export interface Theme {
  readonly Colors: Palette;
  readonly themeName: string | null | undefined;
  readonly TextStyles: ReturnType<typeof getThemedTextStyles>;
  readonly ShadowStyles: typeof ShadowStyles;
  readonly ButtonStyles: typeof ButtonStyles;
  readonly Layout: ReturnType<typeof getThemedLayoutStyles>;
  readonly FormStyles: typeof FormStyles;
  readonly ColorStyles: typeof ColorStyles;
  readonly WalkthroughStyles: typeof WalkthroughStyles;
}

export interface Themed {
  Theme: Theme;
}

/** Empty outside the provider, so components that use the theme must be inside it. */
export const ThemeContext = createContext({} as Themed);

export const useTheme = () => useContext(ThemeContext);
