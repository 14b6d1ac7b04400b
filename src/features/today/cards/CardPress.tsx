import { Pressable, type PressableProps } from 'react-native';

/**
 * Makes the empty areas of a card pressable, as a shortcut to one of its buttons. Keyboards and screen readers use the
 * button itself: if the card were also a button, screen readers couldn't reach the buttons inside it.
 */
export const CardPress = (props: PressableProps) => <Pressable accessible={false} tabIndex={-1} {...props} />;
