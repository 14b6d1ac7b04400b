import { Image, StyleSheet, Text } from 'react-native';
import { startImages } from '@/ui/art/startImages';
import { TouchableButton, type TouchableButtonProps } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props extends Pick<TouchableButtonProps, 'disabled' | 'style'> {
  text: string;
  icon: 'FacebookLoginIcon' | 'GoogleLoginIcon' | 'AppleLogo' | 'EmailLoginIcon';
  color: string;
  /** Whether the text is white, for dark backgrounds. */
  light?: boolean;
  busy?: boolean;
  onPress?: () => void;
}

export function SignInPill({ text, icon, color, light = false, busy = false, disabled, style, onPress }: Props) {
  const { TextStyles } = useTheme().Theme;
  return (
    <TouchableButton
      aria-label={text}
      aria-busy={busy}
      activeOpacity={0.7}
      disabled={disabled}
      style={[styles.pill, { backgroundColor: color }, style, disabled && styles.off]}
      onPress={onPress}
    >
      <Image source={startImages[icon]} alt="" style={styles.icon} />
      <Text
        allowFontScaling={false}
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[TextStyles.h6, TextStyles.semiBold, styles.text, { color: light ? 'white' : DefaultColors['4F4A4A'] }]}
      >
        {text}
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  pill: { height: 40, borderRadius: 20, flexDirection: 'row', alignItems: 'center', paddingLeft: 32 },
  off: { opacity: 0.5 },
  icon: { width: 20, height: 20 },
  text: { flexShrink: 1, marginHorizontal: 20, lineHeight: undefined },
});
