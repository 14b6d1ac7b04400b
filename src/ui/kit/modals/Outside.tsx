import { View, type ViewProps } from 'react-native';

interface Props extends ViewProps {
  onPress: () => void;
}

/**
 * The area around the content of a `Modal`. Pressing it closes the modal. It isn't a button, because a modal focuses
 * its first button. Keyboard users can press Escape.
 */
export const Outside = ({ onPress, ...props }: Props) => (
  <View aria-hidden onStartShouldSetResponder={() => true} onResponderRelease={onPress} {...props} />
);
