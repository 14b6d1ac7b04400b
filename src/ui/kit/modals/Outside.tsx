import { View, type ViewProps } from 'react-native';

interface Props extends ViewProps {
  onPress: () => void;
}

/**
 * The ground beside what lies in a `Modal`; a touch on it closes that. Not a button: a modal gives the focus to its
 * first one, and the keyboard has Escape.
 */
export const Outside = ({ onPress, ...props }: Props) => (
  <View aria-hidden onStartShouldSetResponder={() => true} onResponderRelease={onPress} {...props} />
);
