import type { ReactNode, Ref } from 'react';
import {
  Platform,
  Pressable,
  View,
  type Insets,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { Device } from '@/core/Device';
import { pressKeys, spokenRole } from './pressKeys';

export interface TouchableButtonProps extends Omit<PressableProps, 'style' | 'children'> {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  activeOpacity?: number;
  ref?: Ref<View>;
}

/** Browsers don't support `hitSlop`, so a transparent view behind the content extends the touch target there. */
function Reach({ slop }: { slop: Insets | number }) {
  const {
    top = 0,
    bottom = 0,
    left = 0,
    right = 0,
  } = typeof slop === 'number' ? { top: slop, bottom: slop, left: slop, right: slop } : slop;
  return <View style={{ position: 'absolute', top: -top, bottom: -bottom, left: -left, right: -right }} />;
}

function pressedOnPhones(props: object) {
  const isPressed = (props as { 'aria-pressed'?: boolean })['aria-pressed'];
  return Platform.OS === 'web' || isPressed === undefined ? null : { 'aria-selected': isPressed };
}

/**
 * Use this for everything that can be pressed. It dims while pressed, or displays a ripple on Android. Unlike
 * `TouchableOpacity`, it passes its `role` to screen readers on phones. If it is smaller than 44 points, add `hitSlop`.
 * On phones, `aria-pressed` is replaced with `aria-selected`, because React Native only supports the latter.
 */
export const TouchableButton = ({
  role = 'button',
  style,
  activeOpacity = 0.5,
  children,
  ...props
}: TouchableButtonProps) => (
  <Pressable
    role={spokenRole(role)}
    android_ripple={{}}
    {...props}
    {...pressKeys({ ...props, role })}
    {...pressedOnPhones(props)}
    style={({ pressed }) => [style, pressed && !Device.isAndroid() && { opacity: activeOpacity }]}
  >
    {Platform.OS === 'web' && props.hitSlop ? <Reach slop={props.hitSlop} /> : null}
    {children}
  </Pressable>
);
