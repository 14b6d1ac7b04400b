import { StyleSheet, Text } from 'react-native';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

/** The way past the main answer of a small modal. */
export function ModalLink({ text, onPress }: { text: string; onPress(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton style={styles.link} onPress={onPress}>
      <Text style={[TextStyles.h5, TextStyles.bold, { color: Colors.PRIMARY_BLUE }]}>{text}</Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  link: { height: 44, marginTop: 6, paddingHorizontal: 24, alignItems: 'center', justifyContent: 'center' },
});
