import { act, render } from '@testing-library/react-native';
import { Appearance, AppState } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { CacheManager } from '@/session/cache/CacheManager';
import { DarkColors, DefaultColors } from './palettes';
import { ThemeProvider } from './ThemeProvider';
import { type Theme, useTheme } from './useTheme';

const device = { scheme: 'light' as 'light' | 'dark', appState: 'active' };
let themes: Theme[] = [];

function Probe() {
  themes.push(useTheme().Theme);
  return null;
}

const last = () => themes[themes.length - 1] as Theme;

/** Renders the provider with a stored setting, and returns functions that simulate changes on the device. */
async function start(stored?: string) {
  const listeners: Record<string, (value: string) => void> = {};
  const on = (name: string) => (listener: (value: never) => void) => {
    listeners[name] = listener as never;
    return { remove() {} } as never;
  };
  jest.spyOn(Appearance, 'getColorScheme').mockImplementation(() => device.scheme);
  jest.spyOn(Appearance, 'addChangeListener').mockImplementation(on('scheme'));
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => on('appState')(listener));
  Object.defineProperty(AppState, 'currentState', { get: () => device.appState, configurable: true });
  CacheManager.removeItem(Constants.THEME_SETTING);
  if (stored) CacheManager.setItem(Constants.THEME_SETTING, { id: stored, name: stored });

  themes = [];
  render(
    <ThemeProvider>
      <Probe />
    </ThemeProvider>,
  );
  await act(async () => {}); // waits for the provider to read the stored setting
  return {
    turn: (scheme: 'light' | 'dark') =>
      act(async () => {
        device.scheme = scheme;
        listeners.scheme?.(scheme);
      }),
    go: (appState: string) =>
      act(async () => {
        device.appState = appState;
        listeners.appState?.(appState);
      }),
    choose: (id: string) =>
      act(async () => EventEmitterManager.emit(null, Constants.THEME_SETTING_CHANGE, { id, name: id })),
  };
}

beforeEach(() => Object.assign(device, { scheme: 'light', appState: 'active' }));

test('follows the device if there is no setting, and also updates the text colors', async () => {
  const { turn } = await start();
  expect(last().Colors).toBe(DefaultColors);
  await turn('dark');
  expect(last().Colors).toBe(DarkColors);
  expect(last().TextStyles.h5.color).toBe(DarkColors.BLACK);
  expect(last().Layout.background.backgroundColor).toBe(DarkColors.WHITE);
  expect(last().ShadowStyles.image.shadowColor).toBe(DefaultColors.ITEM_SHADOW);
});

test('keeps the selected scheme whatever the device does', async () => {
  const { turn, go } = await start('dark');
  expect(last().themeName).toBe('dark');
  await turn('light');
  await go('active');
  expect(last().themeName).toBe('dark');
});

test("applies a change made in the background when the user returns, and doesn't re-render if nothing has changed", async () => {
  const { turn, go } = await start();
  await go('background');
  await turn('dark');
  expect(last().themeName).toBe('light');
  await go('active');
  expect(last().themeName).toBe('dark');

  const drawn = themes.length;
  await go('background');
  await go('active');
  expect(themes).toHaveLength(drawn);
});

test("switches immediately when the user changes the setting, and back to the device's current scheme", async () => {
  const { choose, turn } = await start('light');
  await turn('dark');
  await choose('dark');
  expect(last().themeName).toBe('dark');
  await choose('light');
  expect(last().themeName).toBe('light');
  await choose('default');
  expect(last().themeName).toBe('dark');
});

test('resets the setting when the session ends, and ignores an invalid setting', async () => {
  const { choose } = await start('{');
  expect(last()).toMatchObject({ themeName: 'light', Colors: DefaultColors });
  await choose('dark');
  await act(async () => EventEmitterManager.emit(null, Constants.EVENTS.LOGGED_OUT));
  expect(last().themeName).toBe('light');
});
