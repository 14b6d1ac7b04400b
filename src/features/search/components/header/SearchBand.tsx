import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** Makes the band the header of its page: it extends under the status bar and starts with a back button. */
  onBack?(): void;
  /** A `SearchField` with `isOnBand`, and optional buttons next to it. */
  children: ReactNode;
}

const BACK = 44;

/** Gray band for searching the catalog. */
export function SearchBand({ onBack, children }: Props) {
  const { Colors } = useTheme().Theme;
  const { width } = useWindowDimensions();
  // In a wide window the back button fits beside the column.
  const isNarrow = width < Constants.GRID_WIDTH + 2 * BACK;
  return (
    <View style={[styles.band, onBack && styles.top, { backgroundColor: Colors.EEEEEE }]}>
      {onBack ? <View style={styles.back}>{NavigationHeaders.backIcon(onBack)}</View> : null}
      <View style={[styles.row, onBack && isNarrow && styles.besideBack]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { paddingVertical: 12 },
  // Centers the field, which is 4 points taller than a header, on the header's center line.
  top: { paddingTop: Constants.STATUS_BAR_HEIGHT - 2 },
  back: { position: 'absolute', top: Constants.STATUS_BAR_HEIGHT, left: 0 },
  row: {
    ...Columns.grid,
    flexDirection: 'row',
    paddingHorizontal: Constants.PAGE_SIDE,
    // Lets touches through to the back button underneath.
    pointerEvents: 'box-none',
  },
  besideBack: { paddingLeft: BACK },
});
