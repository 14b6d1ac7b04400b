import { Appearance } from 'react-native';
import { darkAccents, darkBrand, lightAccents, lightBrand } from './colors/brand';
import * as gradients from './colors/gradients';
import { darkNeutrals, lightNeutrals } from './colors/neutrals';
import { darkRoles, lightRoles } from './colors/semantic';
import { colorForCategory, sharedColors } from './colors/shared';
import * as tables from './colors/tables';

const shared = { ...sharedColors, ...gradients, ...tables, colorForCategory };

const light = { ...shared, ...lightBrand, ...lightAccents, ...lightNeutrals, ...lightRoles };

/** The optional colors exist only in the dark palette. */
export type Palette = Readonly<typeof light> & {
  readonly [K in 'KV_ORANGE_80' | 'PINK_80' | 'TEAL_80' | 'LIGHT_GREY']?: string;
};

export const DefaultColors: Palette = light;

export const DarkColors: Palette = { ...shared, ...darkBrand, ...darkAccents, ...darkNeutrals, ...darkRoles };

/** Returns the palette of a scheme. Defaults to the device's current one. */
export const getColors = (scheme: string | null | undefined = Appearance.getColorScheme()) =>
  scheme === 'dark' ? DarkColors : DefaultColors;

/**
 * The palette of the scheme that was active at startup. Components use `useTheme().Theme.Colors`, which follows later
 * changes.
 */
export const Colors = getColors();
