import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Dimensions, ScrollView, Text } from 'react-native';
import type { ScreenProps } from '@/nav/params';
import { BelowLayers } from '@/platform/BelowLayers';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { ImageModal } from './ImageModal';
import { Layer } from './Layer';
import { SmallCenteredModal } from './SmallCenteredModal';
import { TasteItModal } from './TasteItModal';
import { VideoModal } from './VideoModal';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: () => {},
}));

const value = { Theme: buildTheme('light') };

/** Renders a modal above another screen. Returns the keys of the screens that it closes. */
function open(Modal: unknown, params?: object) {
  const closed: string[] = [];
  const state = { key: 'stack', routes: [{ key: 'below' }, { key: 'modal' }] };
  const navigation = {
    getState: () => state,
    dispatch: ({ source }: { source: string }) => {
      closed.push(source);
      state.routes = state.routes.filter(({ key }) => key !== source);
    },
  };
  const Screen = Modal as ComponentType<ScreenProps>;
  render(
    <ThemeContext value={value}>
      <Screen navigation={navigation as never} route={{ key: 'modal', name: 'Modal', params: params as never }} />
    </ThemeContext>,
  );
  return closed;
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('closes a small message once, even if the user presses it before its time is up', () => {
  const callback = jest.fn();
  const onRender = jest.fn();
  const closed = open(SmallCenteredModal, { message: 'Saved', callback, onRender, timeToDisplay: 2 });
  fireEvent(screen.getByText('Saved'), 'layout');
  expect(onRender).toHaveBeenCalledTimes(1);
  act(() => void jest.advanceTimersByTime(1000));
  fireEvent.press(screen.getByRole('button'));
  expect([callback.mock.calls.length, closed]).toEqual([1, ['modal']]);
  act(() => void jest.advanceTimersByTime(5000));
  expect(closed).toEqual(['modal']);
});

test.each([
  ['pictures', ImageModal, { images: [] }],
  ['a video', VideoModal, undefined],
])('closes immediately without %s', (_what, Modal, params) => {
  expect(open(Modal, params)).toEqual(['modal']);
});

test('lets users with very large text scroll to the button of a card', () => {
  const window = Dimensions.get('window');
  const scrollersAt = (fontScale: number) => {
    act(() => Dimensions.set({ window: { ...window, fontScale } }));
    return screen.UNSAFE_queryAllByType(ScrollView).length;
  };
  open(TasteItModal);
  expect([scrollersAt(1), scrollersAt(3)]).toEqual([0, 1]);
  act(() => Dimensions.set({ window }));
});

test('hides the screens from screen readers while a layer on top of them is open', () => {
  const app = (isOpen: boolean) => (
    <>
      <BelowLayers>
        <Text>Screen</Text>
      </BelowLayers>
      <Layer isOpen={isOpen}>
        <Text>Sheet</Text>
      </Layer>
    </>
  );
  const readable = () =>
    ['Screen', 'Sheet'].filter((text) => screen.queryByText(text, { includeHiddenElements: false }));
  render(app(true));
  expect(readable()).toEqual(['Sheet']);
  screen.rerender(app(false));
  expect(readable()).toEqual(['Screen', 'Sheet']);
});
