import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { withSheenAnimation } from '@/ui/kit/withSheenAnimation';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  headerHeight: number;
}

export function ListPlaceholder(props: Props) {
  const [Shining] = useState(() => withSheenAnimation(<Blocks {...props} />));
  return <Shining />;
}

function Blocks({ headerHeight }: Props) {
  const { Colors } = useTheme().Theme;
  const grey = { backgroundColor: Colors.EEEEEE };
  return (
    <>
      <View style={[grey, { height: headerHeight }]} />
      <View style={styles.items}>
        <View style={[grey, styles.item]} />
        <View style={[grey, styles.item]} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({ items: { padding: 12, gap: 12 }, item: { height: 160 } });
