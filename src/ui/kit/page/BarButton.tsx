import { Image, StyleSheet, type ImageSourcePropType } from 'react-native';
import { TouchableButton } from '../TouchableButton';

interface Props {
  label: string;
  icon: ImageSourcePropType;
  tint?: string;
  onPress(): void;
}

/** An icon in the bar of a page. */
export const BarButton = ({ label, icon, tint, onPress }: Props) => (
  <TouchableButton aria-label={label} style={styles.control} onPress={onPress}>
    <Image source={icon} alt="" resizeMode="contain" tintColor={tint} style={styles.icon} />
  </TouchableButton>
);

const styles = StyleSheet.create({
  control: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
});
