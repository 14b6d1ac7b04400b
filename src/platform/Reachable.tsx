import { useContext } from 'react';
import { View, type ViewProps } from 'react-native';
import { CoveredContext } from './fixScrolls';

export interface ReachableProps extends ViewProps {
  /**
   * Whether the user can't use this content now, for example because a dialog or another tab is in front of it. It may
   * still be visible.
   */
  covered: boolean;
  /** Whether this is a whole screen, which takes focus from the screen that it covers. */
  isScreen?: boolean;
  /** Name of the screen until its heading has loaded. */
  name?: string;
  /** Whether `name` is the header's title. If so, the screen keeps this name instead of taking it from a heading. */
  isNamed?: boolean;
  /** Whether this replaces another part of the page, from which it takes focus. */
  isPage?: boolean;
}

/** Content that is focusable unless it is covered. On phones, the navigator takes care of that. */
export function Reachable({ covered, isScreen: _s, name: _n, isNamed: _i, isPage: _p, ...props }: ReachableProps) {
  const isCovered = useContext(CoveredContext) || covered;
  return (
    <CoveredContext value={isCovered}>
      <View {...props} />
    </CoveredContext>
  );
}
