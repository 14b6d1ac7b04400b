import { StyleSheet, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PlusIcon } from '@/ui/icons/PlusIcon';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from '../TouchableButton';

/** Floats over a list and adds something to it. */
export function FloatingButton({ text, onPress }: { text: string; onPress(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  return (
    <TouchableButton style={[styles.pill, { bottom: bottom + 20, backgroundColor: Colors.BLACK }]} onPress={onPress}>
      <PlusIcon size={18} fill={Colors.WHITE} />
      <Text style={[TextStyles.h5, TextStyles.semiBold, { color: Colors.WHITE }]}>{text}</Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    alignSelf: 'center',
    minWidth: 160,
    height: 44,
    paddingHorizontal: 20,
    borderRadius: 22,
    flexDirection: 'row',
    gap: 6,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
