import type { Ref } from 'react';
import { Pressable, type PressableProps, type StyleProp, type View, type ViewStyle } from 'react-native';
import { Device } from '@/core/Device';

export interface TouchableButtonProps extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
  /** How much of it stays visible while it is pressed. */
  activeOpacity?: number;
  ref?: Ref<View>;
}

/**
 * Whatever can be pressed: it dims, or on Android shows the platform's ripple. Use this and not `TouchableOpacity`,
 * which keeps its `role` from screen readers on phones.
 */
export const TouchableButton = ({ style, activeOpacity = 0.5, ...props }: TouchableButtonProps) => (
  <Pressable
    role="button"
    android_ripple={{}}
    {...props}
    style={({ pressed }) => [style, pressed && !Device.isAndroid() && { opacity: activeOpacity }]}
  />
);
