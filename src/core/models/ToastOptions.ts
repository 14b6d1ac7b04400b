import type { ReactElement, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** What "showToast" carries. */
export interface ToastOptions {
  /** "center" is the very top of the window, "flex-start" below the status bar, "flex-end" above the tabs. */
  position?: 'center' | 'flex-start' | 'flex-end';
  /** How long it stands between fading in and fading out, in milliseconds. */
  duration?: number;
  /** Builds the body, which is also given `dismissToast`. */
  renderBody?: () => ReactElement<{ dismissToast?: () => void }> | null;
  /** Without a body of its own: a text with a link to dismiss it. */
  bodyText?: string;
  toastType?: string;
  origin?: string;
  /** One line with a check mark and an action, made from the four members below. */
  isToday?: boolean;
  /** What stands between two "**" is bold. */
  message?: string;
  actionText?: string;
  action?: () => void;
  icon?: ReactNode;
  /** Observed: the toast goes as soon as this is false, since its "Undo" would also undo what came later. */
  isStillTrue?: () => boolean;
  /** "none" lets every touch through to the screen beneath. */
  pointerEvents?: 'none' | 'auto';
  toastStyles?: StyleProp<ViewStyle>;
  /** Runs once, when the toast begins to show. */
  callback?: () => void;
}
