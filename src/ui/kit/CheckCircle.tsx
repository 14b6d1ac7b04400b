import { StyleSheet, View } from 'react-native';

/** A filled round with a check mark, 20 points across. */
export const CheckCircle = ({ color }: { color: string }) => (
  <View aria-hidden style={[styles.round, { backgroundColor: color }]}>
    <View style={styles.mark} />
  </View>
);

const styles = StyleSheet.create({
  round: { width: 20, height: 20, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  mark: {
    width: 6,
    height: 10,
    marginTop: -2,
    borderColor: 'white',
    borderRightWidth: 2,
    borderBottomWidth: 2,
    transform: [{ rotate: '45deg' }],
  },
});
