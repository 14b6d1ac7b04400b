import { act, render, screen } from '@testing-library/react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { StoreProvider } from '@/features/stores/StoreProvider';
import type { ScreenProps } from '@/nav/params';
import { lists } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ListOfDiscussions } from './ListOfDiscussions';
import { ListOfEvents } from './ListOfEvents';
import { ListOfLists } from './ListOfLists';

const ben = { _id: 'ben', firstName: 'Ben' };
const data = ['Heists', 'Soups'].map((title) => ({
  _id: title,
  title,
  text: title,
  owner: ben,
  categories: ['Movies'],
  items: [{ _id: 'heat', thirdPartyId: 1, title: 'Heat', categories: ['Movies'] }],
}));
const screenProps = { navigation: {}, route: { params: { data } } };
const links = () => screen.getAllByRole('link', { name: /Heists|Soups/ }).length;

beforeEach(() => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
});

test("removes a deleted list from a band's page", () => {
  const props = screenProps as unknown as ScreenProps<'ListOfLists'>;
  render(<ListOfLists {...props} />, { wrapper: ThemeProvider });
  expect(links()).toBe(2);
  act(() => void lists.upsert({ ...data[0]!, archived: true }));
  expect(links()).toBe(1);
});

test("removes a deleted discussion from a band's page", async () => {
  const props = screenProps as unknown as ScreenProps<'ListOfDiscussions'>;
  render(
    <StoreProvider>
      <ListOfDiscussions {...props} />
    </StoreProvider>,
    { wrapper: ThemeProvider },
  );
  await act(settled);
  expect(links()).toBe(2);
  act(() => EventEmitterManager.emit(null, Constants.DISCUSSION_EVENTS.ARCHIVED, 'Heists'));
  expect(links()).toBe(1);
});

test('marks an event as live while it takes place, and then removes it', async () => {
  const navigation = { isFocused: () => true, addListener: () => () => {} };
  const props = { navigation, route: {} } as unknown as ScreenProps<'ListOfEvents'>;
  const [startTime, endTime] = [19, 20].map((hour) => new Date(2026, 4, 5, hour).toISOString());
  fakeServer({ events: [{ _id: 'e', name: 'Heist night', startTime, endTime }] });
  jest.useFakeTimers({ now: new Date(2026, 4, 5, 18, 59) });
  render(<ListOfEvents {...props} />, { wrapper: ThemeProvider });
  await act(settled);
  screen.getByText('7:00 pm');
  act(() => jest.advanceTimersByTime(2 * 60_000));
  screen.getByText('Live');
  act(() => jest.advanceTimersByTime(60 * 60_000));
  expect(screen.queryByText('Heist night')).toBeNull();
  jest.useRealTimers();
});

test("moves tomorrow's events to today when the user returns on the next day", async () => {
  const navigation = { isFocused: () => true, addListener: () => () => {} };
  const props = { navigation, route: {} } as unknown as ScreenProps<'ListOfEvents'>;
  const events = [{ _id: 'e', name: 'Heist night', startTime: new Date(2026, 4, 6, 19).toISOString() }];
  fakeServer({ events });
  jest.useFakeTimers({ now: new Date(2026, 4, 5, 22) });
  render(<ListOfEvents {...props} />, { wrapper: ThemeProvider });
  await act(settled);
  const heading = () => screen.getByRole('heading', { name: /^To/ }).props.children;
  expect(heading()).toBe('Tomorrow');
  jest.setSystemTime(new Date(2026, 4, 6, 9));
  await act(async () => EventEmitterManager.emit(null, Constants.APP_EVENTS.RESUME));
  await act(settled);
  jest.useRealTimers();
  expect(heading()).toBe('Today');
});
