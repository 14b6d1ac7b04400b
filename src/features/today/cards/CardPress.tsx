import { Pressable, type PressableProps } from 'react-native';

/**
 * Lets a touch on a card's free places do what one of its buttons does. Keyboards and screen readers use that button:
 * a button that holds others would hide them.
 */
export const CardPress = (props: PressableProps) => <Pressable accessible={false} tabIndex={-1} {...props} />;
