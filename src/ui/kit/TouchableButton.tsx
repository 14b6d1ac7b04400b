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
import { pressKeys } from './pressKeys';

export interface TouchableButtonProps extends Omit<PressableProps, 'style' | 'children'> {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** How much of it stays visible while it is pressed. */
  activeOpacity?: number;
  ref?: Ref<View>;
}

/** Browsers know no `hitSlop`, so there a clear view behind the content reaches as far. */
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
 * Whatever can be pressed: it dims, or on Android shows the platform's ripple. Use this and not `TouchableOpacity`,
 * which keeps its `role` from screen readers on phones. What is smaller than 44 points takes the rest as `hitSlop`.
 * Phones know no pressed buttons: there `aria-pressed` is told as selected.
 */
export const TouchableButton = ({
  role = 'button',
  style,
  activeOpacity = 0.5,
  children,
  ...props
}: TouchableButtonProps) => (
  <Pressable
    role={role}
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
