import type { ReactNode } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import type { ComposeEvent } from '@/core/events';
import type { RouteName, ScreenProps } from '@/nav/params';

/** What a screen can do with the tray in which it is shown. */
interface TrayControls {
  /** Moves the tray to one of its resting places; 0 closes it. */
  snapTo(index: number): void;
  /** Closes this tray and nothing else, once. */
  close(): void;
  /** Leaves out the strip with the grab bar, or shows it again. */
  setBare(isBare: boolean): void;
  /** Lets something of the screen float over the tray's lower edge, such as a `FloatingButton`. */
  float(view: ReactNode): void;
}

/** What a tray gives the screen in it. */
export interface TrayContentProps<N extends RouteName = RouteName> extends ScreenProps<N> {
  isEmbedded: true;
  tray: TrayControls;
  /** For the `onLayout` of the screen's outer view: the tray makes room for it. */
  handleLayout(event: LayoutChangeEvent): void;
  /** The same for a height that the screen has worked out itself. */
  layoutHeight(height: number): void;
  /** The bus events that open and close the tray's comment field. */
  composeEvents: { show: ComposeEvent; close: ComposeEvent };
  ask?: object;
}

/** What a tray gives what floats over it. */
export interface TrayOverProps extends ScreenProps {
  /** The tray has come up. */
  isOpen: boolean;
}

/** How a tray is set up; given as the default properties of the screen in it. */
export interface TraySettings {
  /** Names the tray for screen readers where the screen has no heading. */
  label?: string;
  /** Added to the height that the screen reports. */
  extraHeight?: number;
  /** A lower resting place, at which the tray opens: its height, or true for the usual one. */
  snapShort?: number | boolean;
  /** The only place where the tray rests, as a part of the screen's height. */
  reach?: number;
  /** Leaves out the strip with the grab bar from the start: the screen draws its own. */
  isBare?: boolean;
  /** The screen scrolls by itself, and is as high as what shows of the tray. */
  scrollsItself?: boolean;
}
