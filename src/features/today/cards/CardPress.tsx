import { Pressable, type PressableProps } from 'react-native';

/**
 * Makes the empty areas of a card pressable, as a shortcut to one of its buttons. Keyboards and screen readers skip it,
 * because screen readers can't reach buttons inside another button.
 */
export const CardPress = (props: PressableProps) => <Pressable accessible={false} tabIndex={-1} {...props} />;
