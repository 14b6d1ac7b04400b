import { StyleSheet, Text, View } from 'react-native';
import { useRetryOnReturn } from '@/nav/useReturn';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  text: string;
  action?: string;
  onPress?: () => void;
  /**
   * For a failed request: adds a "Try again" button, and also retries when the user returns to the screen or the app.
   */
  onRetry?: () => void;
}

export function Notice({ text, onRetry, action = onRetry && 'Try again', onPress = onRetry }: Props) {
  useRetryOnReturn(onRetry);
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.notice}>
      <Text style={[TextStyles.h5, styles.text, { color: Colors.BLACK_65 }]}>{text}</Text>
      {action ? (
        <TouchableButton style={[styles.button, { backgroundColor: Colors.CTA_BACKGROUND }]} onPress={onPress}>
          <Text style={[TextStyles.h5, TextStyles.semiBold]}>{action}</Text>
        </TouchableButton>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', gap: 20, paddingHorizontal: 32, paddingVertical: 48 },
  text: { textAlign: 'center' },
  button: { height: 48, borderRadius: 8, paddingHorizontal: 24, justifyContent: 'center' },
});
