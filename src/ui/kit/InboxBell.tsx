import { useId } from 'react';
import { Image, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { navigate } from '@/nav/navigationRef';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { touchSquare } from '@/ui/kit/touchArea';
import { DefaultColors } from '@/ui/theme/palettes';
import { Badge, useUnreadCount } from './Badge';
import { TouchableButton } from './TouchableButton';

export function InboxBell({ color, style }: { color: string; style?: StyleProp<ViewStyle> }) {
  const count = useUnreadCount();
  const badgeId = useId();
  return (
    <TouchableButton
      aria-label="Inbox"
      // Screen readers skip the badge within the button. Browsers read the first of these properties, phones the
      // second.
      aria-describedby={badgeId}
      accessibilityValue={count ? { text: `${count} unread` } : undefined}
      style={[styles.touch, style]}
      onPress={() => navigate('Inbox')}
    >
      <Image source={ZephrinImages.BellProfileIcon} alt="" tintColor={color} style={styles.picture} />
      <Badge id={badgeId} noText size={9} gradients={DefaultColors.GRADIENTS.RASPBERRY} style={styles.dot} />
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  touch: touchSquare,
  picture: { width: 24, height: 24 },
  dot: { position: 'absolute', top: 9, right: 10 },
});
