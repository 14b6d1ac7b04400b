import { View, type ViewProps } from 'react-native';

export interface ReachableProps extends ViewProps {
  /** Something else lies over this part of the page, which may still show through. */
  covered: boolean;
  /** It is a whole screen, and so takes the keyboard from the one that it covers. */
  isScreen?: boolean;
  /** It comes in another part's place, and takes the keyboard from that. */
  isPage?: boolean;
}

/** What the keyboard reaches unless it is covered. On phones the navigator sees to that. */
export const Reachable = ({ covered: _c, isScreen: _s, isPage: _p, ...props }: ReachableProps) => <View {...props} />;
