import { StyleSheet, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { Colors, type Palette } from './palettes';

const styles = <K extends string>(rows: Record<K, ViewStyle>) => rows;

export const getThemedLayoutStyles = (colors: Palette = Colors) =>
  styles({
    container: { flex: 1 },
    background: { flex: 1, backgroundColor: colors.WHITE },
    center: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    row: { flexDirection: 'row' },
    headerWrapper: { padding: 15 },
    sectionWrapper: { paddingVertical: 2 * Constants.PADDING },
    item: { padding: Constants.PADDING },
    // In the dark theme, only the border separates a sheet from the page.
    sheet: {
      backgroundColor: colors.WHITE,
      borderColor: colors.ITEM_OUTLINE,
      borderTopWidth: StyleSheet.hairlineWidth,
      borderTopLeftRadius: 16,
      borderTopRightRadius: 16,
    },
  });

/** Uses the colors of the theme at startup. Components use `useTheme().Theme.Layout`, which follows later changes. */
export const Layout = getThemedLayoutStyles();
