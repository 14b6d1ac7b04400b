import { Platform, Pressable, TouchableOpacity, type PressableProps, type TouchableOpacityProps } from 'react-native';

/** Dims when pressed; on Android it shows the platform's ripple. */
export const TouchableButton = (props: TouchableOpacityProps) =>
  Platform.OS === 'android' ? (
    <Pressable role="button" android_ripple={{}} {...(props as PressableProps)} />
  ) : (
    <TouchableOpacity role="button" {...props} />
  );
