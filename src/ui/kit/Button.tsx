import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  StyleSheet,
  Text,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from './TouchableButton';

export interface ButtonProps {
  text?: string;
  icon?: ReactNode;
  iconStyle?: StyleProp<ViewStyle>;
  rightIcon?: ReactNode;
  rightIconStyle?: StyleProp<ViewStyle>;
  backgroundStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
  /** Replaces the text with a spinner while the button is disabled. */
  showActivityWhenDisabled?: boolean;
  /** A count or short text in a bubble on the right. */
  notification?: string | number;
  onPress?: () => void;
  'aria-label'?: string;
}

export function ZephrinButton(props: ButtonProps) {
  const { text, icon, rightIcon, disabled = false, notification } = props;
  const { ButtonStyles, TextStyles, Colors } = useTheme().Theme;
  const busy = disabled && !!props.showActivityWhenDisabled;

  return (
    <TouchableButton
      aria-label={props['aria-label'] ?? text}
      aria-busy={busy}
      activeOpacity={0.7}
      disabled={disabled}
      onPress={() => props.onPress?.()}
    >
      <View
        style={[
          styles.box,
          ButtonStyles.background,
          !!(icon || rightIcon) && styles.row,
          props.backgroundStyle,
          { opacity: disabled ? 0.2 : 1 },
        ]}
      >
        {icon ? <View style={[styles.icon, props.iconStyle]}>{icon}</View> : null}
        {text && !busy ? (
          <Text allowFontScaling={false} style={[ButtonStyles.text, styles.text, props.textStyle]}>
            {text}
          </Text>
        ) : null}
        {notification ? (
          <View style={[styles.bubble, { backgroundColor: Colors.BLACK_15 }]}>
            <Text style={[TextStyles.regular, { color: Colors.WHITE }]}>{notification}</Text>
          </View>
        ) : null}
        {rightIcon ? <View style={[styles.icon, props.rightIconStyle]}>{rightIcon}</View> : null}
      </View>
      {/* The spinner is outside the faded box, or it would fade too. */}
      {busy ? <ActivityIndicator size="small" color={Colors.BLACK} style={StyleSheet.absoluteFill} /> : null}
    </TouchableButton>
  );
}

export { ZephrinButton as Button };

const styles = StyleSheet.create({
  box: { minHeight: 44, borderRadius: 8, justifyContent: 'center' },
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { marginRight: 20 },
  // White in both themes, because the background is blue in both.
  text: { fontFamily: 'Inter', color: DefaultColors.WHITE },
  bubble: {
    position: 'absolute',
    right: 10,
    alignSelf: 'center',
    borderRadius: 100,
    minWidth: 24,
    paddingHorizontal: 8,
    paddingVertical: 2,
    alignItems: 'center',
  },
});
