import type { GestureResponderEvent, ViewStyle } from 'react-native';

/**
 * What an area needs that follows the finger itself. On phones nothing: a list inside takes the finger when it scrolls.
 */
export const dragArea = {
  style: {} as ViewStyle,
  /** For what the area moves in: it cuts off what lies outside. */
  frame: { overflow: 'hidden' } as ViewStyle,
  /** Whether the finger lies on something of its own movement: a list that scrolls, a text that is being marked. */
  isTaken: (_event: GestureResponderEvent): boolean => false,
  /** Call it when a drag has ended: what lies under the mouse then was not clicked. */
  swallowClick() {},
};
