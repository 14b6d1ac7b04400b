import { Appearance } from 'react-native';
import { darkAccents, darkBrand, lightAccents, lightBrand } from './colors/brand';
import * as gradients from './colors/gradients';
import { darkNeutrals, lightNeutrals } from './colors/neutrals';
import { darkRoles, lightRoles } from './colors/semantic';
import { colorForCategory, sharedColors } from './colors/shared';
import * as tables from './colors/tables';

const shared = { ...sharedColors, ...gradients, ...tables, colorForCategory };

const light = { ...shared, ...lightBrand, ...lightAccents, ...lightNeutrals, ...lightRoles };

/** A palette: colours by name, tables of colours, and two functions. Four names exist in the dark one only. */
export type Palette = Readonly<typeof light> & {
  readonly [K in 'KV_ORANGE_80' | 'PINK_80' | 'TEAL_80' | 'LIGHT_GREY']?: string;
};

export const DefaultColors: Palette = light;

export const DarkColors: Palette = { ...shared, ...darkBrand, ...darkAccents, ...darkNeutrals, ...darkRoles };

/** The palette of a scheme; without one, of the device's present appearance. */
export const getColors = (scheme: string | null | undefined = Appearance.getColorScheme()) =>
  scheme === 'dark' ? DarkColors : DefaultColors;

/** The palette chosen at start. It does not follow later changes; what is on screen takes `useTheme().Theme.Colors`. */
export const Colors = getColors();
