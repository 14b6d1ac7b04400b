import { Image, StyleSheet, type ImageSourcePropType } from 'react-native';
import { touchSquare } from '@/ui/kit/touchArea';
import { TouchableButton } from '../TouchableButton';

interface Props {
  label: string;
  icon: ImageSourcePropType;
  tint?: string;
  /** Side length of the icon, including its transparent margin. */
  size?: number;
  onPress(): void;
}

export const BarButton = ({ label, icon, tint, size = 40, onPress }: Props) => (
  <TouchableButton aria-label={label} style={styles.control} onPress={onPress}>
    <Image source={icon} alt="" resizeMode="contain" tintColor={tint} style={{ width: size, height: size }} />
  </TouchableButton>
);

const styles = StyleSheet.create({
  control: touchSquare,
});
