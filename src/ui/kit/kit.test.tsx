import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef, type ReactElement } from 'react';
import { Image, Text, type GestureResponderEvent } from 'react-native';
import { APP_EVENTS, EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { promptQueue } from '@/nav/promptQueue';
import { CachedImage } from '@/platform/CachedImage';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { AlphabetFlatList, type AlphabetList } from './AlphabetFlatList';
import { Avatar } from './Avatar';
import { Button } from './Button';
import { applyOverrides } from './header/applyOverrides';
import { MarkdownSimple } from './MarkdownSimple';
import { ModalLayer } from './ModalLayer';
import { ItemPoster } from './poster/ItemPoster';
import { SheetMotion } from './tray/SheetMotion';
import { ZephrinImage } from './ZephrinImage';

const value = { Theme: buildTheme('light') };
const show = (element: ReactElement) => render(<ThemeContext value={value}>{element}</ThemeContext>);

test('displays a spinner on a busy button, which ignores presses and keeps its accessible name', () => {
  const onPress = jest.fn();
  show(<Button text="Send" disabled showActivityWhenDisabled onPress={onPress} />);
  const button = screen.getByRole('button', { name: 'Send' });
  fireEvent.press(button);
  expect(onPress).not.toHaveBeenCalled();
  expect(button).toBeBusy();
  expect(screen.queryByText('Send')).toBeNull();
});

test.each([
  ['2 of **5** saved', ['2 of ', '5', ' saved']],
  ['**Books** added', ['', 'Books', ' added']],
  ['plain', ['plain']],
  ['open **end', ['open ', 'end']],
])('splits %p into runs and highlights every other one', (text, runs) => {
  show(
    <MarkdownSimple separator="**" separatorStyle="em" styles={{ em: { fontWeight: 'bold' } }}>
      {text}
    </MarkdownSimple>,
  );
  expect(screen.getByText(runs.join(''))).toBeTruthy();
  const bold = screen.UNSAFE_getAllByType(Text).filter(({ props }) => JSON.stringify(props.style).includes('bold'));
  expect(bold.map(({ props }) => props.children)).toEqual(runs.filter((_, index) => index % 2 === 1));
});

test("applies the navigator's colors without changing the screen's header options", () => {
  const own = { title: 'A', headerStyle: [{ padding: 1 }], headerTitleStyle: { fontSize: 14 } };
  const theme = { colors: { background: 'black', text: 'white' } };
  expect(applyOverrides(own, theme)).toEqual({
    title: 'A',
    headerStyle: [{ padding: 1 }, { backgroundColor: 'black' }],
    headerTintColor: 'white',
    headerTitleStyle: { fontSize: 14, color: 'white' },
  });
  expect(own.headerStyle).toHaveLength(1);
  expect(applyOverrides(undefined, theme).headerStyle).toEqual({ backgroundColor: 'black' });
});

test('ignores a jump to a letter without a section', () => {
  const list = createRef<AlphabetList>();
  const onPressLetter = jest.fn();
  const data = [{ title: 'B', data: ['Bea'] }];
  const renderItem = ({ item }: { item: string }) => <Text>{item}</Text>;
  show(<AlphabetFlatList ref={list} data={data} renderItem={renderItem} onPressLetter={onPressLetter} />);
  list.current?.onPressLetter('C');
  expect(onPressLetter).not.toHaveBeenCalled();
});

const placeholder = { uri: 'file:///cover.png' };
const web = { uri: 'https://example.com/a.jpg' };

test('displays the placeholder until a remote picture has loaded, and if it fails to load', () => {
  const onError = jest.fn();
  show(<ZephrinImage testID="picture" source={web} defaultSource={placeholder} onError={onError} />);
  const placeholders = () => screen.UNSAFE_queryAllByType(Image).filter(({ props }) => props.source === placeholder);
  expect(placeholders()).toHaveLength(1);
  fireEvent(screen.getByTestId('picture'), 'loadEnd');
  expect(placeholders()).toHaveLength(0);
  fireEvent(screen.getByTestId('picture'), 'error', { nativeEvent: { error: 'gone' } });
  expect(placeholders()).toHaveLength(1);
  expect(onError).toHaveBeenCalledTimes(1);
});

test.each([null, undefined, true, {}, { uri: 3 }])('renders nothing for an image with the source %p', (source) => {
  show(<ZephrinImage source={source} />);
  expect(screen.toJSON()).toBeNull();
});

test.each([
  ['poster', <ItemPoster key="poster" item={{ title: 'Heat', image: web.uri }} showTitleOnPlaceholder />, 'Heat'],
  ['photo', <Avatar key="photo" user={{ _id: 'ann', firstName: 'Ann', profileImageURL: web.uri }} size={24} />, 'A'],
])(
  'replaces the placeholder of a %s when the picture becomes available after a failure',
  async (_, element, placeholder) => {
    jest.useFakeTimers();
    jest.spyOn(Image, 'prefetch').mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce(true);
    show(element);
    fireEvent(screen.UNSAFE_getByType(CachedImage), 'error', {});
    await act(() => jest.advanceTimersByTimeAsync(6000)); // still offline
    expect(screen.getByText(placeholder, { includeHiddenElements: true })).toBeTruthy();
    await act(() => jest.advanceTimersByTimeAsync(10_000));
    expect(screen.queryByText(placeholder, { includeHiddenElements: true })).toBeNull();
    expect(screen.UNSAFE_getByType(CachedImage).props.source).toEqual(web);

    // When the user returns to the app, the picture is requested again immediately.
    jest.spyOn(Image, 'prefetch').mockResolvedValueOnce(true);
    fireEvent(screen.UNSAFE_getByType(CachedImage), 'error', {});
    expect(screen.getByText(placeholder, { includeHiddenElements: true })).toBeTruthy();
    EventEmitterManager.emit(null, APP_EVENTS.RESUME);
    await act(() => jest.advanceTimersByTimeAsync(0));
    expect(screen.queryByText(placeholder, { includeHiddenElements: true })).toBeNull();
    jest.useRealTimers();
  },
);

test('closes a modal when a link opens a page, unless the modal contains unsent text, and delays prompts while it is open', () => {
  const onClose = jest.fn();
  const modal = (staysOnLink: boolean) => (
    <ModalLayer staysOnLink={staysOnLink} onClose={onClose}>
      <Text>Filter</Text>
    </ModalLayer>
  );
  const { rerender, unmount } = render(modal(true));
  EventEmitterManager.emit(null, EVENTS.LINK_OPENED);
  expect([onClose.mock.calls.length, promptQueue.isFree()]).toEqual([0, false]);
  rerender(modal(false));
  EventEmitterManager.emit(null, EVENTS.LINK_OPENED);
  expect(onClose).toHaveBeenCalledTimes(1);
  unmount();
  expect(promptQueue.isFree()).toBe(true);
});

test('moves a tray on phones only with a drag that does not scroll its content', () => {
  const scrolls = jest.fn(() => true);
  const motion = new SheetMotion([0, 400, 700], { onRoom() {}, onRest() {}, scrolls });
  const { panHandlers } = motion.pan;
  /** A finger that has moved up from 300 to `pageY`. */
  const touch = (pageY: number, mostRecentTimeStamp: number) => {
    const now = { touchActive: true, currentPageX: 0, currentPageY: pageY, currentTimeStamp: mostRecentTimeStamp };
    const touchBank = [{ ...now, previousPageX: 0, previousPageY: 300, previousTimeStamp: mostRecentTimeStamp - 1 }];
    const touchHistory = { touchBank, numberActiveTouches: 1, indexOfSingleActiveTouch: 0, mostRecentTimeStamp };
    return { nativeEvent: { touches: [{}] }, touchHistory } as unknown as GestureResponderEvent;
  };
  panHandlers.onStartShouldSetResponderCapture!(touch(300, 1));
  expect(panHandlers.onStartShouldSetResponder!(touch(300, 1))).toBe(false);
  panHandlers.onMoveShouldSetResponderCapture!(touch(280, 2));
  expect(panHandlers.onMoveShouldSetResponder!(touch(280, 2))).toBe(false);
  expect(scrolls).toHaveBeenCalledWith(300, -20);
  scrolls.mockReturnValue(false);
  expect(panHandlers.onMoveShouldSetResponder!(touch(280, 2))).toBe(true);

  // A flick opens the tray further, although phones report its height only after the finger has left.
  motion.open();
  jest.spyOn(motion.height, 'stopAnimation').mockImplementation(() => {});
  const snapTo = jest.spyOn(motion, 'snapTo').mockImplementation(() => {});
  panHandlers.onResponderGrant!(touch(280, 2));
  panHandlers.onResponderMove!(touch(100, 200));
  panHandlers.onResponderRelease!(touch(100, 200));
  expect(snapTo).toHaveBeenLastCalledWith(2);
});
