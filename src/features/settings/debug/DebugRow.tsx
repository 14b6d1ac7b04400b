import { ActivityIndicator, StyleSheet, Text } from 'react-native';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  text: string;
  /** Whether the row is selected: the next press runs its action. */
  highlighted: boolean;
  isBusy: boolean;
  onPress: () => void;
}

export function DebugRow({ text, highlighted, isBusy, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton aria-pressed={highlighted} aria-busy={isBusy} style={styles.row} onPress={onPress}>
      {isBusy ? (
        <ActivityIndicator aria-label="Loading" size="small" color={Colors.BLACK} style={styles.busy} />
      ) : (
        <Text style={[TextStyles.regular, styles.text, highlighted && { color: Colors.PRIMARY_BLUE }]}>{text}</Text>
      )}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 36, justifyContent: 'center' },
  text: { lineHeight: 19 },
  busy: { alignSelf: 'flex-start' },
});
