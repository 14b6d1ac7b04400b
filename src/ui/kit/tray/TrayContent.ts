import type { ReactNode } from 'react';
import type { LayoutChangeEvent, ScrollViewProps } from 'react-native';
import type { ComposeEvent } from '@/core/events';
import type { RouteName, ScreenProps } from '@/nav/params';

interface TrayControls {
  /** Moves the tray to a snap point. 0 closes it. */
  snapTo(index: number): void;
  /** Closes this tray. Later calls have no effect. */
  close(): void;
  /** Hides or displays the strip with the drag handle. */
  setBare(isBare: boolean): void;
  /**
   * For a screen that handles its own scrolling: call this when it has opened, and set `scroll` on its scroll view, if
   * any. Users can then close the tray by pulling down the start of the content, not only its upper end.
   */
  followContent(): void;
  scroll: Pick<ScrollViewProps, 'scrollEventThrottle' | 'onScroll' | 'onScrollBeginDrag' | 'onScrollEndDrag'>;
  /** Lets the screen render an element above the tray's bottom edge, such as a `FloatingButton`. */
  float(view: ReactNode): void;
}

export interface TrayContentProps<N extends RouteName = RouteName> extends ScreenProps<N> {
  isEmbedded: true;
  tray: TrayControls;
  /** Set this as `onLayout` of the screen's outer view, so that the tray adapts to its height. */
  handleLayout(event: LayoutChangeEvent): void;
  /** Call this instead of `handleLayout` in screens that calculate their height themselves. */
  layoutHeight(height: number): void;
  /** App events that open and close the tray's comment field. */
  composeEvents: { show: ComposeEvent; close: ComposeEvent };
  ask?: object;
}

export interface TrayOverProps extends ScreenProps {
  /** Whether the opening transition has ended. */
  isOpen: boolean;
}

/** Configuration of a tray, set as default properties of its screen. */
export interface TraySettings {
  /** Accessible name of a screen without a heading. */
  label?: string;
  /** Space to leave below the screen's content, in points. */
  extraHeight?: number;
  /** Height of an additional, lower snap point, at which the tray opens. `true` means the default height. */
  snapShort?: number | boolean;
  /** Replaces all snap points with a single one, at this fraction of the screen's height. */
  reach?: number;
  /** Hides the strip with the drag handle from the start, for screens that render their own. */
  isBare?: boolean;
  /** Whether the screen handles its own scrolling and is as tall as the visible part of the tray. */
  scrollsItself?: boolean;
}
