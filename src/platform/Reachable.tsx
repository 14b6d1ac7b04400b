import { View, type ViewProps } from 'react-native';

export interface ReachableProps extends ViewProps {
  /** Something else lies over this part of the page, which may still show through. */
  covered: boolean;
  /** It is a whole screen, and so takes the keyboard from the one that it covers. */
  isScreen?: boolean;
}

/** What the keyboard reaches unless it is covered. On phones the navigator sees to that. */
export const Reachable = ({ covered: _covered, isScreen: _isScreen, ...props }: ReachableProps) => <View {...props} />;
