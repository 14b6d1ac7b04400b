import { StyleSheet, Text } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from '../TouchableButton';

/** The way past a modal's main button: "Maybe later". */
export function ModalLink({ text, onPress }: { text: string; onPress(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton style={styles.link} onPress={onPress}>
      <Text style={[TextStyles.h5, TextStyles.bold, { color: Colors.PRIMARY_BLUE }]}>{text}</Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  link: { height: 44, paddingHorizontal: 24, alignItems: 'center', justifyContent: 'center' },
});
