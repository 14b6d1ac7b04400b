import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** Adds a back button and extends the band under the status bar, for a page without a header. */
  onBack?(): void;
  /** A `SearchField` with `isOnBand`, and optional buttons next to it. */
  children: ReactNode;
}

const BACK = 44;

export function SearchBand({ onBack, children }: Props) {
  const { Colors } = useTheme().Theme;
  const { width } = useWindowDimensions();
  // In a wide window, the back button fits next to the column.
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
  // Aligns the centers of the field and the back button, which is 4 points shorter.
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
