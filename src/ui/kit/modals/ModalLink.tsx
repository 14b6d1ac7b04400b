import { StyleSheet, Text, type StyleProp, type TextStyle } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from '../TouchableButton';

interface Props {
  text: string;
  textStyle?: StyleProp<TextStyle>;
  onPress(): void;
}

/** The secondary button of a modal, such as "Maybe later". */
export function ModalLink({ text, textStyle, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton style={styles.link} onPress={onPress}>
      <Text style={[TextStyles.h5, TextStyles.bold, { color: Colors.PRIMARY_BLUE }, textStyle]}>{text}</Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  link: { height: 44, paddingHorizontal: 24, alignItems: 'center', justifyContent: 'center' },
});
