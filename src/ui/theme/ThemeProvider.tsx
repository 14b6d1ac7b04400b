import { when } from 'mobx';
import { useEffect, useMemo, useState, type PropsWithChildren } from 'react';
import { Appearance, AppState, Platform } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ThemeSetting } from '@/core/events';
import { backdrop } from '@/platform/backdrop';
import { fonts } from '@/platform/fonts';
import { startPicture } from '@/platform/startPicture';
import { CacheManager } from '@/session/cache/CacheManager';
import { phase } from '@/session/phase';
import { setBarTheme } from './barStyle';
import { buildTheme } from './buildTheme';
import { ThemeContext, type Theme } from './useTheme';

type Scheme = Theme['themeName'];

/** Calls back with the scheme to use, now and whenever the user's or the device's setting changes. */
function followSetting(apply: (scheme: Scheme) => void) {
  const follow = (setting: ThemeSetting | null) => {
    const chosen = setting?.id === 'light' || setting?.id === 'dark' ? setting.id : undefined;
    // Also apply the scheme to the system's keyboards, dialogs and date pickers. Browsers don't support this.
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
    // Ignore changes in the background, where the system toggles the appearance to take screenshots of the app.
    Appearance.addChangeListener(() => AppState.currentState === 'active' && readAndFollow()),
    EventEmitterManager.addListener(null, Constants.THEME_SETTING_CHANGE, ([setting]) => follow(setting)),
    // The setting belongs to the user, so reset it on sign-out.
    EventEmitterManager.addListener(null, Constants.EVENTS.LOGGED_OUT, () => follow(null)),
  ];
  return () => {
    open = false;
    for (const subscription of subscriptions) subscription.remove();
  };
}

/**
 * Browsers load a font when some text needs it, but phones load all of them immediately. So on phones, this waits until
 * the user's data is being loaded or, if nobody is signed in, until the first screen has appeared, which doesn't need
 * these fonts.
 */
async function loadFonts() {
  if (Platform.OS !== 'web') await Promise.race([startPicture.hasLeft, when(() => phase.current === 'loading')]);
  fonts.load(Constants.FONTS);
}

export function ThemeProvider({ children }: PropsWithChildren) {
  const [current, setTheme] = useState(() => buildTheme(Appearance.getColorScheme()));

  useEffect(() => {
    void loadFonts();
    return followSetting((scheme) => {
      setBarTheme(scheme);
      // Reuse the theme if the scheme is unchanged, so that returning to the app re-renders nothing.
      setTheme((theme) => (theme.themeName === scheme ? theme : buildTheme(scheme)));
    });
  }, []);

  useEffect(() => backdrop.set(current.Colors.WHITE, current.themeName === 'dark'), [current]);

  const value = useMemo(() => ({ Theme: current }), [current]);
  return <ThemeContext value={value}>{children}</ThemeContext>;
}
