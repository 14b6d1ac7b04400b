import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

export interface ProfileSettingsButtonProps {
  title: string;
  subtitle?: string;
  color?: string;
  subtitleColor?: string;
  style?: StyleProp<TextStyle>;
  disabled?: boolean;
  onPress?(): void;
}

/** A settings row. Without `onPress`, it is plain text. */
export function ProfileSettingsButton({
  title,
  subtitle,
  color,
  subtitleColor,
  style,
  disabled = false,
  onPress,
}: ProfileSettingsButtonProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const words = (
    <>
      <Text
        allowFontScaling={false}
        style={[TextStyles.h5, TextStyles.weightBold, { color: color ?? Colors.BLACK }, style]}
      >
        {title}
      </Text>
      {subtitle ? (
        <Text
          allowFontScaling={false}
          style={[TextStyles.regular, styles.subtitle, { color: subtitleColor ?? Colors.MEDIUM_GREY }]}
        >
          {subtitle}
        </Text>
      ) : null}
    </>
  );
  if (!onPress) return <View style={styles.row}>{words}</View>;
  return (
    <TouchableButton style={styles.row} disabled={disabled} onPress={onPress}>
      {words}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 60, justifyContent: 'center', flexShrink: 1 },
  subtitle: { marginTop: 5 },
});
