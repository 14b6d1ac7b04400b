import type { ReactElement, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface ToastOptions {
  /**
   * Despite its name, "center" (the default) is the top of the window. "flex-start" is below the header, and "flex-end"
   * is above the tab bar.
   */
  position?: 'center' | 'flex-start' | 'flex-end';
  /** How long the toast is fully visible, in milliseconds. Defaults to 3000. */
  duration?: number;
  /** Returns the content. It receives `dismissToast` as a prop. */
  renderBody?: () => ReactElement<{ dismissToast?: () => void }> | null;
  /** Text with a "Dismiss" button, instead of `renderBody`. */
  bodyText?: string;
  toastType?: string;
  origin?: string;
  /** Displays one line with an icon and an action, built from the next four fields. */
  isToday?: boolean;
  /** Text between two "**" is bold. */
  message?: string;
  actionText?: string;
  action?: () => void;
  icon?: ReactNode;
  /**
   * The toast closes when this observable condition turns false. For example, "Saved" disappears when the user unsaves
   * the item.
   */
  isStillTrue?: () => boolean;
  /** With "none", the default, touches pass through to the screen. */
  pointerEvents?: 'none' | 'auto';
  toastStyles?: StyleProp<ViewStyle>;
  /** Called when the toast appears. */
  callback?: () => void;
}
