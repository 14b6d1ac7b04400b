import { record } from './probe';
import type { StatusBarControl } from './statusBar';

function setThemeColor(color: string) {
  let meta = document.querySelector<HTMLMetaElement>('meta[name="theme-color"]');
  if (!meta) {
    meta = document.createElement('meta');
    meta.name = 'theme-color';
    document.head.append(meta);
  }
  meta.content = color;
}

export const statusBar: StatusBarControl = {
  setBarStyle: (style) => record('statusBar', 'setBarStyle', style),
  setHidden: (hidden) => record('statusBar', 'setHidden', hidden),
  setBackgroundColor(color) {
    record('statusBar', 'setBackgroundColor', color);
    setThemeColor(color);
  },
  setTranslucent: (translucent) => record('statusBar', 'setTranslucent', translucent),
};
