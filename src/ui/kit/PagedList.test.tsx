import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { observable, runInAction } from 'mobx';
import { RefreshControl as NativeRefreshControl, ScrollView, Text } from 'react-native';
import { PagedFeed, type Page } from '@/core/PagedFeed';
import type { Done } from '@/core/types';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { PagedList, type PagedListProps } from './PagedList';

jest.useFakeTimers(); // the list renders its rows in batches, on timers

const value = { Theme: buildTheme('light') };

/** Renders a list whose pages the test resolves by hand. */
function open(props: Partial<PagedListProps<string>> = {}) {
  const asked: { cursor?: string; answer: Done<Page<string, string>> }[] = [];
  const feed = new PagedFeed<string>({ load: (cursor, answer) => asked.push({ cursor, answer }), keyOf: (row) => row });
  const row = (text: string) => <Text>{text}</Text>;
  render(
    <ThemeContext value={value}>
      <PagedList feed={feed} row={row} label="Films" empty="Save a film first." {...props} />
    </ThemeContext>,
  );
  const answer = (rows: string[] | string, next?: string) =>
    act(() => (typeof rows === 'string' ? asked.at(-1)!.answer(rows) : asked.at(-1)!.answer(null, { rows, next })));
  const reachEnd = () => fireEvent(screen.getByLabelText('Films'), 'endReached');
  return { feed, asked, answer, reachEnd };
}
const press = () => fireEvent.press(screen.getByRole('button', { name: 'Try again' }));

test('loads automatically, and displays an error or a hint if it is empty', () => {
  const { asked, answer } = open();
  screen.getByLabelText('Loading');
  answer('The line is down.');
  screen.getByText('The line is down.');
  press();
  expect(asked).toHaveLength(2);
  answer([]);
  screen.getByText('Save a film first.');
  expect(screen.queryByLabelText('Loading')).toBeNull();
});

test('keeps the rows when a later page or a refresh fails, and retries it', () => {
  const { feed, asked, answer, reachEnd } = open();
  answer(['Alien'], '2');
  reachEnd();
  answer('Not now.');
  screen.getByText('Alien');
  screen.getByText('Not now.');
  reachEnd();
  expect(asked).toHaveLength(2);
  press();
  expect(asked[2]!.cursor).toBe('2');
  answer(['Brazil']);
  screen.getByText('Brazil');

  act(feed.refresh);
  answer('Still not.');
  screen.getByText('Brazil');
  press();
  answer(['Casablanca']);
  expect(screen.queryByText('Alien')).toBeNull();
});

test('loads the next page after a refresh if the user reached the end of the list in the meantime', () => {
  const { feed, asked, answer, reachEnd } = open();
  answer(['Alien'], '2');
  act(feed.refresh);
  reachEnd(); // the list reports its end only once
  answer(['Alien'], '2');
  expect(asked.map(({ cursor }) => cursor)).toEqual([undefined, undefined, '2']);
});

test("loads the next page without scrolling while the rows don't fill the window", () => {
  const { asked, answer } = open();
  const list = screen.getByLabelText('Films');
  fireEvent(list, 'layout', { nativeEvent: { layout: { width: 390, height: 2000 } } });
  fireEvent(list, 'contentSizeChange', 390, 2000);
  const rest = () => act(() => jest.advanceTimersByTime(1000));
  answer(['Alien'], '2');
  rest();
  answer(['Brazil'], '3');
  fireEvent(list, 'contentSizeChange', 390, 2400);
  rest();
  expect(asked.map(({ cursor }) => cursor)).toEqual([undefined, '2']);
});

test('re-renders a row when its data changes, and hides only rows that fail to render', () => {
  jest.spyOn(console, 'error').mockReturnValue();
  const saved = observable.set<string>();
  const row = (film: string) => {
    if (film === 'Broken') throw new Error('no title');
    return <Text>{saved.has(film) ? `${film}, saved` : film}</Text>;
  };
  const { answer } = open({ row });
  answer(['Alien', 'Broken', 'Brazil']);
  act(() => runInAction(() => void saved.add('Brazil')));
  screen.getByText('Alien');
  screen.getByText('Brazil, saved');
});

test('puts rows side by side below the heading of their section', () => {
  const { answer } = open({
    columns: 2,
    sections: { of: (film) => film[0]!, heading: (title) => <Text role="heading">{title}</Text> },
  });
  answer(['Alien', 'Amadeus', 'Arrival', 'Brazil']);
  const texts = screen.getAllByText(/./).map(({ props }) => props.children);
  expect(texts).toEqual(['A', 'Alien', 'Amadeus', 'Arrival', 'B', 'Brazil']);
});

test('reports rows that came into view behind another tab once the user is back', () => {
  const onSeen = jest.fn();
  const feed = { rows: ['Alien', 'Brazil'], busy: null, ended: true, keyOf: (row: string) => row } as never;
  const list = (isHidden: boolean) => (
    <ThemeContext value={value}>
      <PagedList feed={feed} row={(text) => <Text>{text}</Text>} label="Films" empty="" {...{ isHidden, onSeen }} />
    </ThemeContext>
  );
  const see = (row: string, isViewable: boolean) =>
    fireEvent(screen.getByLabelText('Films'), 'viewableItemsChanged', {
      changed: [{ item: { rows: [row] }, isViewable }],
    });
  const { rerender } = render(list(true));
  see('Alien', true);
  see('Brazil', true);
  see('Brazil', false);
  expect(onSeen).not.toHaveBeenCalled();
  rerender(list(false));
  expect(onSeen.mock.calls).toEqual([['Alien', true]]);
});

test('spins on iPhones only after a pull, because the spinner would move the list under the reader', () => {
  const { feed, answer } = open();
  answer(['Alien']);
  const isSpinning = () => screen.UNSAFE_getByType(NativeRefreshControl).props.refreshing;
  act(feed.refresh);
  expect(isSpinning()).toBe(false);
  answer(['Alien']);
  act(() => screen.UNSAFE_getByType(NativeRefreshControl).props.onRefresh?.());
  expect(isSpinning()).toBe(true);
  answer(['Alien']);
  act(feed.refresh);
  expect(isSpinning()).toBe(false);
});

test("keeps a list's header in place on phones, and the scroll position on iPhones when a row is removed", () => {
  const { feed, answer } = open({ header: <Text>Header</Text> });
  answer(['Alien', 'Brazil', 'Casablanca']);
  const scroller = screen.UNSAFE_getByType(ScrollView);
  expect(scroller.props.maintainVisibleContentPosition.minIndexForVisible).toBe(0);
  const size = { width: 390, height: 800 };
  const scrolled = { contentOffset: { x: 0, y: 300 }, contentSize: size, layoutMeasurement: size };
  fireEvent.scroll(scroller, { nativeEvent: scrolled });
  act(() => jest.advanceTimersByTime(1000));
  const native = scroller.instance as ScrollView & { getInnerViewRef(): unknown };
  jest.spyOn(native, 'getScrollResponder').mockReturnValue(native as never);
  const offsetAfterRemoval = (height: number) => {
    const sized = (size: number) => ({ measure: (done: (...layout: number[]) => void) => done(0, 0, 390, size) });
    jest.spyOn(native, 'getInnerViewRef').mockReturnValue(sized(height));
    jest.spyOn(native, 'getNativeScrollRef').mockReturnValue(sized(800) as never);
    act(() => feed.change((rows) => rows.slice(1)));
    act(() => jest.advanceTimersByTime(50));
    return jest.mocked(native.scrollTo).mock.lastCall;
  };
  expect(offsetAfterRemoval(2000)).toEqual([{ animated: false, y: 300 }]);
  expect(offsetAfterRemoval(900)).toEqual([{ animated: false, y: 100 }]); // the end
});
