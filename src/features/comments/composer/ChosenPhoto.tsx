import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { CloseXIcon } from '@/ui/icons/CloseXIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  image: string;
  size?: number;
  onRemove(): void;
  style?: StyleProp<ViewStyle>;
}

export function ChosenPhoto({ image, size = 40, onRemove, style }: Props) {
  const { Colors } = useTheme().Theme;
  const square = { width: size, height: size };
  return (
    <View style={[square, style]}>
      <ZephrinImage source={{ uri: image }} alt="Your photo" resizeMode="contain" style={[square, styles.photo]} />
      <TouchableButton
        aria-label="Remove the photo"
        hitSlop={10}
        style={[styles.remove, { backgroundColor: Colors.WHITE }]}
        onPress={onRemove}
      >
        <CloseXIcon size={12} fill={Colors.BLACK} />
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({
  photo: { borderRadius: 4 },
  remove: {
    position: 'absolute',
    top: -8,
    left: -8,
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
