import { ActivityIndicator, StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  text: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  disabled?: boolean;
  /** Shows a loader and disables the button. */
  isBusy?: boolean;
  textOnly?: boolean;
}

export function EditButton({ text, onPress, style, disabled = false, isBusy = false, textOnly }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const isOff = disabled && !isBusy;
  const color = textOnly ? Colors.PRIMARY_BLUE : isOff ? Colors.BLACK_50 : DefaultColors.WHITE;
  const pill = [
    styles.pill,
    { backgroundColor: Colors.PRIMARY_BLUE },
    style,
    isOff && { backgroundColor: Colors.CTA_BACKGROUND },
  ];
  return (
    <TouchableButton
      aria-label={text}
      aria-busy={isBusy}
      disabled={disabled || isBusy}
      hitSlop={textOnly ? 10 : undefined}
      style={textOnly ? styles.plain : pill}
      onPress={onPress}
    >
      {isBusy ? (
        <ActivityIndicator size="small" color={color} />
      ) : (
        <Text allowFontScaling={false} style={[TextStyles.h5_5, TextStyles.bold, styles.text, { color }]}>
          {text}
        </Text>
      )}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  pill: { height: 48, width: 300, maxWidth: '100%', borderRadius: 24, alignSelf: 'center', justifyContent: 'center' },
  plain: { minHeight: 28, alignSelf: 'center', justifyContent: 'center' },
  text: { lineHeight: 20, textAlign: 'center' },
});
