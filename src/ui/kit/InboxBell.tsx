import { Image, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { navigate } from '@/nav/navigationRef';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { touchSquare } from '@/ui/kit/touchArea';
import { DefaultColors } from '@/ui/theme/palettes';
import { Badge } from './Badge';
import { TouchableButton } from './TouchableButton';

export const InboxBell = ({ color, style }: { color: string; style?: StyleProp<ViewStyle> }) => (
  <TouchableButton aria-label="Inbox" style={[styles.touch, style]} onPress={() => navigate('Inbox')}>
    <Image source={ZephrinImages.BellProfileIcon} alt="" tintColor={color} style={styles.picture} />
    <Badge noText size={9} gradients={DefaultColors.GRADIENTS.RASPBERRY} style={styles.dot} />
  </TouchableButton>
);

const styles = StyleSheet.create({
  touch: touchSquare,
  picture: { width: 24, height: 24 },
  dot: { position: 'absolute', top: 9, right: 10 },
});
