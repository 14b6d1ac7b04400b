import type { ReactElement, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** Arguments of the "showToast" event. */
export interface ToastOptions {
  /** "center" is the top of the window, "flex-start" below the status bar, "flex-end" above the tabs. */
  position?: 'center' | 'flex-start' | 'flex-end';
  /** Time between fading in and fading out, in milliseconds. */
  duration?: number;
  /** Returns the content. It receives `dismissToast` as a prop. */
  renderBody?: () => ReactElement<{ dismissToast?: () => void }> | null;
  /** Simple content: text with a link to dismiss the toast. */
  bodyText?: string;
  toastType?: string;
  origin?: string;
  /** Simple content: one line with a check mark and an action, built from the next four fields. */
  isToday?: boolean;
  /** Text between two "**" is bold. */
  message?: string;
  actionText?: string;
  action?: () => void;
  icon?: ReactNode;
  /** The toast observes this and closes when it returns false, since "Undo" would also undo later changes. */
  isStillTrue?: () => boolean;
  /** With "none", touches reach the screen below. */
  pointerEvents?: 'none' | 'auto';
  toastStyles?: StyleProp<ViewStyle>;
  /** Called once, when the toast appears. */
  callback?: () => void;
}
