import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StoreProvider } from '@/features/stores/StoreProvider';
import type { ScreenProps } from '@/nav/params';
import { RefreshControl } from '@/platform/RefreshControl';
import { lists } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ProfileTabs } from './ProfileTabs';

const navigation = { isFocused: () => true, addListener: () => () => {} } as unknown as ScreenProps['navigation'];
const wait = (ms: number) => act(() => new Promise<void>((resolve) => void setTimeout(resolve, ms)));
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test("doesn't load tabs that the user leaves immediately, and filters by category only until the user selects another tab", async () => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  const asked = fakeServer({ lists: [], asks: [], feed: [], next: null });
  const loaded = () => asked.splice(0).map(({ path }) => `${path.split('/')[3]} ${/category=(\w+)/.exec(path)?.[1]}`);
  render(
    <StoreProvider>
      <ThemeProvider>
        <ProfileTabs
          {...{ navigation, isOwn: false, first: 'Lists', firstCategory: 'Books' }}
          user={{ _id: 'ben', firstName: 'Ben' }}
          header={<></>}
          onRefresh={() => {}}
        />
      </ThemeProvider>
    </StoreProvider>,
  );
  await wait(20);
  expect(loaded()).toEqual(['lists Books']);
  screen.getByText("Ben hasn't created any Books lists");

  press('Latest');
  press('Asks');
  await wait(400);
  expect(loaded()).toEqual(['asks undefined']);
  press('Lists');
  await wait(400);
  expect(loaded()).toEqual(['lists undefined']);
  screen.getByText("Ben hasn't created any lists");
  press('Asks');
  screen.getByText("Ben hasn't created any asks");
  await wait(400);
  expect(loaded()).toEqual([]);

  act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh?.());
  press('Lists');
  press('Asks');
  await wait(400);
  expect(loaded()).toEqual(['asks undefined', 'lists undefined']);
});

test('removes a deleted list immediately, before the server has responded', async () => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  const own = { owner: { _id: 'ann' }, categories: ['Books'], items: [] };
  fakeServer({
    ellistrations: { ellistrations: [], next: {} },
    lists: [
      { ...own, _id: 'a', title: 'Kept' },
      { ...own, _id: 'b', title: 'Deleted' },
    ],
  });
  render(
    <StoreProvider>
      <ThemeProvider>
        <ProfileTabs
          {...{ navigation, isOwn: true, first: 'Lists', firstCategory: 'All' }}
          user={{ _id: 'ann' }}
          header={<></>}
          onRefresh={() => {}}
        />
      </ThemeProvider>
    </StoreProvider>,
  );
  await wait(50);
  screen.getByText('Deleted');
  act(() => void lists.upsert({ _id: 'b', archived: true }));
  expect(['Kept', 'Deleted'].map((title) => screen.queryAllByText(title).length)).toEqual([1, 0]);
});

test('loads a new post only once the user has scrolled back to the top', async () => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  const asked = fakeServer({ feed: [{ _id: 'a', type: 'none', source: { _id: 'a' } }], next: {} });
  const tabs = (posts: number) => (
    <StoreProvider>
      <ThemeProvider>
        <ProfileTabs
          {...{ navigation, posts, isOwn: false, first: 'Activity', firstCategory: 'All' }}
          user={{ _id: 'ben' }}
          header={<></>}
          onRefresh={() => {}}
        />
      </ThemeProvider>
    </StoreProvider>
  );
  const loads = () => asked.splice(0).filter(({ path }) => path.includes('/feed/personal/')).length;
  const scrollTo = (y: number) => {
    const nativeEvent = { contentOffset: { y }, contentSize: { height: 9000 }, layoutMeasurement: { height: 800 } };
    fireEvent.scroll(screen.getByRole('button', { name: 'Latest' }), { nativeEvent });
  };
  render(tabs(1));
  await wait(50);
  scrollTo(4000);
  loads();
  screen.rerender(tabs(2));
  await wait(50);
  expect(loads()).toBe(0);
  scrollTo(0);
  await wait(50);
  expect(loads()).toBe(1);
});
