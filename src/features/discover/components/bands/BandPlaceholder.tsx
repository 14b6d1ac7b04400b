import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { withSheenAnimation } from '@/ui/kit/withSheenAnimation';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  itemWidth: number;
  itemHeight: number;
  /**
   * Height of what the band displays besides its title and cards, such as a "See All" button. Without it, everything
   * below the band would move once the band has loaded.
   */
  extraHeight?: number;
}

export function BandPlaceholder(props: Props) {
  const [Shining] = useState(() => withSheenAnimation(<Boxes {...props} />));
  return (
    <View role="status" aria-label="Loading" style={styles.clip}>
      <Shining />
    </View>
  );
}

function Boxes({ itemWidth, itemHeight, extraHeight }: Props) {
  const { Colors } = useTheme().Theme;
  const grey = { backgroundColor: Colors.EEEEEE };
  return (
    <View style={[styles.block, { marginBottom: extraHeight }]}>
      <View style={[styles.title, grey]} />
      <View style={styles.row}>
        {[0, 1, 2].map((at) => (
          <View key={at} style={[grey, styles.box, { width: itemWidth, height: itemHeight }]} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  clip: { overflow: 'hidden' },
  block: { paddingTop: 30, paddingBottom: 16 },
  title: { width: 170, height: 18, marginHorizontal: Constants.PAGE_SIDE, marginBottom: 30 },
  row: { flexDirection: 'row', gap: 8, marginLeft: Constants.PAGE_SIDE },
  box: { flexShrink: 0 },
});
