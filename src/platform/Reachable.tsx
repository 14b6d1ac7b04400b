import { View, type ViewProps } from 'react-native';

export interface ReachableProps extends ViewProps {
  /** Something else lies over this part of the page, which may still show through. */
  covered: boolean;
}

/** What the keyboard reaches unless it is covered. On phones the navigator sees to that. */
export const Reachable = ({ covered: _covered, ...props }: ReachableProps) => <View {...props} />;
