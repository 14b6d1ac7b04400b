import type { GestureResponderEvent, ViewStyle } from 'react-native';

/**
 * Styles and functions for an area that can be dragged. Most do nothing on phones, because a list inside the area takes
 * over the gesture when it scrolls.
 */
export const dragArea = {
  style: {} as ViewStyle,
  /** Style for the area's parent. Clips content that extends beyond the parent. */
  frame: { overflow: 'hidden' } as ViewStyle,
  /** Whether something else handles the drag: a list that scrolls, or text that is being selected. */
  isTaken: (_event: GestureResponderEvent): boolean => false,
  /** Call this after a drag. Prevents a click on the element under the mouse. */
  swallowClick() {},
};
