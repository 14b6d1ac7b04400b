import { Pressable, type PressableProps } from 'react-native';

/**
 * Makes a card's free areas pressable, as a shortcut to one of its buttons. Keyboards and screen readers skip it,
 * because a button that contains others would hide them.
 */
export const CardPress = (props: PressableProps) => <Pressable accessible={false} tabIndex={-1} {...props} />;
