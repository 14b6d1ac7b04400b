import { StyleSheet, View } from 'react-native';
import { Loader } from '@/ui/kit/Loader';
import { DefaultColors } from '@/ui/theme/palettes';

/** Holds a genre's place until its titles are there. */
export const NewTodayLoadingCard = () => (
  <View style={styles.page}>
    <Loader color={DefaultColors.WHITE} />
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: DefaultColors.PITCH_BLACK_40 } });
