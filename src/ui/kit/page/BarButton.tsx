import { Image, StyleSheet, type ImageSourcePropType } from 'react-native';
import { touchSquare } from '@/ui/kit/touchArea';
import { TouchableButton } from '../TouchableButton';

interface Props {
  label: string;
  icon: ImageSourcePropType;
  tint?: string;
  /** Side of the icon: the clear margin in its picture counts. */
  size?: number;
  onPress(): void;
}

/** An icon in the bar of a page. */
export const BarButton = ({ label, icon, tint, size = 40, onPress }: Props) => (
  <TouchableButton aria-label={label} style={styles.control} onPress={onPress}>
    <Image source={icon} alt="" resizeMode="contain" tintColor={tint} style={{ width: size, height: size }} />
  </TouchableButton>
);

const styles = StyleSheet.create({
  control: touchSquare,
});
