import { StatusBar } from 'react-native';

export type BarStyle = 'default' | 'light-content' | 'dark-content';

export interface StatusBarControl {
  setBarStyle(style: BarStyle): void;
  setHidden(hidden: boolean): void;
  setBackgroundColor(color: string): void;
  setTranslucent(translucent: boolean): void;
}

export const statusBar: StatusBarControl = {
  setBarStyle: (style) => StatusBar.setBarStyle(style, true),
  setHidden: (hidden) => StatusBar.setHidden(hidden, 'fade'),
  setBackgroundColor: (color) => StatusBar.setBackgroundColor(color),
  setTranslucent: (translucent) => StatusBar.setTranslucent(translucent),
};
