import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { PlainEvent } from '@/core/events';
import { TAB_NAMES } from '@/nav/tabNames';
import { shell } from '@/platform/shell';
import { focus } from '@/session/focus';
import { processState } from '@/session/processState';
import { buildTheme } from '@/ui/theme/buildTheme';
import { DefaultColors } from '@/ui/theme/palettes';
import { ThemeContext } from '@/ui/theme/useTheme';
import { ActionTabBar } from './ActionTabBar';

const { EVENTS, NAV, ONBOARDING_EVENTS, TODAY_SESSION } = Constants;
const emit = (name: PlainEvent) => act(() => EventEmitterManager.emit(null, name));

let goTo: (name: string) => void;
let setKeyboard: (open: boolean) => void = () => {};

function Tabs() {
  const [index, setIndex] = useState(0);
  const navigate = (name: string) => setIndex(TAB_NAMES.indexOf(name as never));
  useEffect(() => void (goTo = navigate));
  const bar = {
    state: { index, routes: TAB_NAMES.map((name) => ({ key: name, name })) },
    navigation: { navigate },
  };
  return <ActionTabBar {...(bar as unknown as BottomTabBarProps)} />;
}

const tab = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => fireEvent.press(tab(name));
const inFront = () =>
  ['Home', 'Friends', 'My Stuff'].find((name) => screen.queryByRole('button', { name, selected: true }));
const colorOf = (label: string) => {
  const styles = [screen.getByText(label).props.style].flat(3) as { color?: string }[];
  return styles.findLast((style) => style?.color)?.color;
};
const pips = () => screen.queryAllByTestId('pip').length;

const draw = () =>
  render(
    <ThemeContext value={{ Theme: buildTheme('light') }}>
      <Tabs />
    </ThemeContext>,
  );

const presses: unknown[] = [];
EventEmitterManager.addListener(null, NAV.TAB_ON_PRESS, ([name]) => presses.push(name));

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(shell, 'onKeyboard').mockImplementation((listener) => {
    setKeyboard = (open) => act(() => listener(open, open ? 300 : 0));
    return () => {};
  });
  setKeyboard = () => {};
  presses.length = 0;
  focus.tab = 'Today';
  draw();
});

test('opens the pressed tab and emits an event, even if the tab is already open', () => {
  press('Friends');
  press('Friends');
  expect([inFront(), focus.tab, presses]).toEqual(['Friends', 'Friends', ['Friends', 'Friends']]);
});

test('is dark only on Today', () => {
  expect([colorOf('Home'), colorOf('Asks')]).toEqual([DefaultColors.WHITE, DefaultColors.WHITE_70]);
  act(() => goTo('Asks'));
  expect(colorOf('Asks')).toBe(DefaultColors.BLACK);
  act(() => goTo('Today'));
  expect(colorOf('Home')).toBe(DefaultColors.WHITE);
});

test('ignores presses during the walkthrough of Today', () => {
  emit(EVENTS.SHOW_SAVES_TAB_PIP);
  emit(ONBOARDING_EVENTS.TODAY_WALKTHROUGH_START);
  press('My Stuff');
  expect([inFront(), presses, pips()]).toEqual(['Home', [], 1]);
  emit(ONBOARDING_EVENTS.TODAY_WALKTHROUGH_END);
  press('My Stuff');
  expect([inFront(), pips()]).toEqual(['My Stuff', 0]);
});

test.each([
  ['android', 0],
  ['ios', 5],
] as const)('hides the tabs while the keyboard is open, but only on Android (%s: %i tabs)', (os, tabs) => {
  screen.unmount();
  jest.replaceProperty(Platform, 'OS', os);
  draw();
  setKeyboard(true);
  expect(screen.queryAllByRole(/tab|button/)).toHaveLength(tabs);
  setKeyboard(false);
  expect(screen.queryAllByRole(/tab|button/)).toHaveLength(5);
});

test('points at My Stuff once after the first save on Today', () => {
  processState.firstSave = true;
  emit(TODAY_SESSION.SHOW);
  act(() => jest.advanceTimersByTime(3000));
  expect(processState.firstSave).toBe(true);
  act(() => jest.advanceTimersByTime(3000));
  expect(processState.firstSave).toBe(false);
});
