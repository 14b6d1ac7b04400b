import type { Ref } from 'react';
import {
  Animated,
  Image,
  StyleSheet,
  Text,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { Constants } from '@/core/Constants';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchArea } from '@/ui/kit/touchArea';
import { useTheme } from '@/ui/theme/useTheme';
import { Callout } from './Callout';

/** Appearance of a round item button in its active and inactive states. */
export interface ItemActionLook {
  size?: number;
  activeIcon?: ImageSourcePropType;
  inactiveIcon?: ImageSourcePropType;
  /** Size of the icon relative to the circle. It varies because some icons include a margin. */
  iconScale?: number;
  activeIconColor?: string;
  inactiveIconColor?: string;
  activeBackgroundColor?: string;
  inactiveBackgroundColor?: string;
  showText?: boolean;
  activeText?: string;
  inactiveText?: string;
  /** Displays a pill with the text next to the icon. */
  inlineText?: boolean;
  enableShadow?: boolean;
  variant?: string;
  disableVariantStyleWhenActive?: boolean;
  showCallout?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle> | Animated.WithAnimatedObject<ViewStyle>;
  viewRef?: Ref<View>;
  onLayout?: ViewProps['onLayout'];
}

interface Props extends ItemActionLook {
  isActive: boolean;
  onPress(): void;
}

const { OUTLINE, ICON, DEFAULT } = Constants.ITEM_ACTION_VARIANTS;

export function ItemActionWrapper({ isActive, onPress, size = 48, ...look }: Props) {
  const { Colors, TextStyles, ShadowStyles } = useTheme().Theme;
  const {
    variant = DEFAULT,
    disableVariantStyleWhenActive = true,
    enableShadow = true,
    iconScale = 1,
    inlineText,
  } = look;
  const text = (isActive ? look.activeText : look.inactiveText) ?? 'Seen it';
  const icon = isActive ? look.activeIcon : look.inactiveIcon;
  const tint = isActive ? look.activeIconColor : look.inactiveIconColor;
  const ground = isActive ? look.activeBackgroundColor : look.inactiveBackgroundColor;
  const hasOutline = variant === OUTLINE && !(isActive && disableVariantStyleWhenActive);

  return (
    <View>
      <TouchableButton
        ref={look.viewRef}
        aria-label={text}
        aria-pressed={isActive}
        disabled={look.disabled}
        activeOpacity={Constants.ITEM_ACTION_OPACITY}
        style={[touchArea(8), styles.button]}
        onPress={onPress}
        onLayout={look.onLayout}
      >
        <Animated.View
          style={[
            styles.circle,
            { width: inlineText ? 91 : size, height: size, borderRadius: size / 2, backgroundColor: ground },
            enableShadow && ShadowStyles.defaultShadow,
            hasOutline && { borderWidth: StyleSheet.hairlineWidth, borderColor: Colors.C7C7CC },
            variant === ICON && styles.clear,
            look.style,
          ]}
        >
          {icon ? (
            <Image
              source={icon}
              alt=""
              resizeMode="contain"
              tintColor={tint}
              style={
                inlineText
                  ? { width: size - 10, height: size - 10 }
                  : { width: size * iconScale, height: size * iconScale }
              }
            />
          ) : null}
          {inlineText ? (
            <Text style={[TextStyles.regular, { color: isActive ? Colors.WHITE : Colors.BLACK }]}>{text}</Text>
          ) : null}
        </Animated.View>
        {look.showText && !inlineText ? <Text style={[TextStyles.small, styles.text]}>{text}</Text> : null}
      </TouchableButton>
      {look.showCallout ? <Callout /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center' },
  circle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  clear: { backgroundColor: 'transparent' },
  text: { marginTop: 6, lineHeight: 16, textAlign: 'center' },
});
