import { StyleSheet } from 'react-native';
import { Gradient } from '@/platform/Gradient';
import { DefaultColors } from '@/ui/theme/palettes';

/** Darkens the right edge of a picture, so that the white action icons stay visible. */
export const RailShade = () => (
  <Gradient
    colors={[DefaultColors.PITCH_BLACK_0, DefaultColors.PITCH_BLACK_40]}
    start={{ x: 0, y: 0.5 }}
    end={{ x: 1, y: 0.5 }}
    style={styles.shade}
  />
);

const styles = StyleSheet.create({
  shade: { position: 'absolute', top: 0, bottom: 0, right: 0, width: 160, pointerEvents: 'none' },
});
