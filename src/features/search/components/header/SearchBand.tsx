import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** Makes the band the bar of its page: it reaches under the status bar and begins with the way back. */
  onBack?(): void;
  /** A `SearchField` with `isOnBand`, and what stands beside it. */
  children: ReactNode;
}

const BACK = 44;

/** Grey band in which the catalogue is searched. */
export function SearchBand({ onBack, children }: Props) {
  const { Colors } = useTheme().Theme;
  const { width } = useWindowDimensions();
  // In a wide window the arrow has room beside the column.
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
  // The field is 4 higher than a bar, and has its middle where that has it.
  top: { paddingTop: Constants.STATUS_BAR_HEIGHT - 2 },
  back: { position: 'absolute', top: Constants.STATUS_BAR_HEIGHT, left: 0 },
  row: {
    ...Columns.grid,
    flexDirection: 'row',
    paddingHorizontal: Constants.PAGE_SIDE,
    // The arrow lies below it, so that its wide touch area leaves the field alone.
    pointerEvents: 'box-none',
  },
  besideBack: { paddingLeft: BACK },
});
