import { View, type ViewProps } from 'react-native';

export interface ReachableProps extends ViewProps {
  /** Something else lies over this part of the page, which may still show through. */
  covered: boolean;
  /** It is a whole screen, and so takes the keyboard from the one that it covers. */
  isScreen?: boolean;
  /** What the screen is called until a heading of its own says more. */
  name?: string;
  /** That name stands in its header, and stays. */
  isNamed?: boolean;
  /** It comes in another part's place, and takes the keyboard from that. */
  isPage?: boolean;
}

/** What the keyboard reaches unless it is covered. On phones the navigator sees to that. */
export function Reachable({ covered: _c, isScreen: _s, name: _n, isNamed: _i, isPage: _p, ...props }: ReachableProps) {
  return <View {...props} />;
}
