import { useEffect, useMemo, useState, type PropsWithChildren } from 'react';
import { Appearance, AppState, Platform } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ThemeSetting } from '@/core/events';
import { backdrop } from '@/platform/backdrop';
import { fonts } from '@/platform/fonts';
import { CacheManager } from '@/session/cache/CacheManager';
import { setBarTheme } from './barStyle';
import { buildTheme } from './buildTheme';
import { ThemeContext, type Theme } from './useTheme';

type Scheme = Theme['themeName'];

/** Follows the user's setting and, while that says so, the device. Calls back with each scheme to draw in. */
function followSetting(apply: (scheme: Scheme) => void) {
  const follow = (setting: ThemeSetting | null) => {
    const chosen = setting?.id === 'light' || setting?.id === 'dark' ? setting.id : undefined;
    // The system's keyboards, dialogs and date wheels take the same theme. Browsers don't know this.
    if (Platform.OS !== 'web') Appearance.setColorScheme(chosen ?? 'unspecified');
    apply(chosen ?? Appearance.getColorScheme());
  };
  const readAndFollow = () =>
    void CacheManager.getItemWithPromise<ThemeSetting>(Constants.THEME_SETTING).then(
      (setting) => open && follow(setting),
    );

  let open = true;
  readAndFollow();
  const subscriptions = [
    AppState.addEventListener('change', (state) => state === 'active' && readAndFollow()),
    // In the background the system flips the appearance to take its snapshots. What counts is how it is on return.
    Appearance.addChangeListener(() => AppState.currentState === 'active' && readAndFollow()),
    EventEmitterManager.addListener(null, Constants.THEME_SETTING_CHANGE, ([setting]) => follow(setting)),
    // The choice goes with the user who made it.
    EventEmitterManager.addListener(null, Constants.EVENTS.LOGGED_OUT, () => follow(null)),
  ];
  return () => {
    open = false;
    for (const subscription of subscriptions) subscription.remove();
  };
}

/** Hands the theme to everything below. */
export function ThemeProvider({ children }: PropsWithChildren) {
  const [current, setTheme] = useState(() => buildTheme(Appearance.getColorScheme()));

  useEffect(() => {
    fonts.load(Constants.FONTS);
    return followSetting((scheme) => {
      setBarTheme(scheme);
      // The same scheme keeps its theme, so that a return to the app draws nothing anew.
      setTheme((theme) => (theme.themeName === scheme ? theme : buildTheme(scheme)));
    });
  }, []);

  useEffect(() => backdrop.set(current.Colors.WHITE, current.themeName === 'dark'), [current]);

  const value = useMemo(() => ({ Theme: current }), [current]);
  return <ThemeContext value={value}>{children}</ThemeContext>;
}
