import { createNavigationContainerRef, NavigationContainer, StackActions } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { dialogs } from '@/platform/dialogs';
import { resetRecords } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { serveRoutes } from '@/test/serveRoutes';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ProfileDetail } from './ProfileDetail';

const Stack = createStackNavigator<Record<string, object | undefined>>();
const ben = { _id: 'ben', firstName: 'Ben', handle: 'ben', isPrivate: true };

/** Opens a profile with these route parameters. Without `replies`, the test has to simulate the server itself. */
async function open(params: object, ...replies: object[]) {
  if (replies.length) fakeServer(...replies);
  const ref = createNavigationContainerRef<Record<string, object | undefined>>();
  render(
    <StoreProvider>
      <ThemeProvider>
        <NavigationContainer ref={ref}>
          <Stack.Navigator screenOptions={{ animation: 'none' }}>
            <Stack.Screen name="Card">{() => <Text>A card</Text>}</Stack.Screen>
            <Stack.Screen name="ProfileDetail" component={ProfileDetail as never} />
          </Stack.Navigator>
        </NavigationContainer>
      </ThemeProvider>
    </StoreProvider>,
  );
  act(() => ref.navigate('ProfileDetail', params));
  await act(settled);
  return { route: () => ref.getCurrentRoute()?.name, swipe: () => act(() => ref.dispatch(StackActions.pop())) };
}

beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation(() => {}); // React Navigation warns about functions in route parameters
  resetRecords();
  session.begin('token');
  session.setUser({ _id: 'ann', firstName: 'Ann', handle: 'ann' });
});

test.each(['the back button', 'a swipe'])('calls `onNext` when the user goes back with %s', async (way) => {
  const onNext = jest.fn();
  const { route, swipe } = await open({ userId: 'ben', defaultBack: false, onNext }, { user: ben });
  expect(screen.getByText('@ben')).toBeTruthy();
  if (way === 'a swipe') swipe();
  else fireEvent.press(screen.getByRole('button', { name: /back/i }));
  await waitFor(() => expect([onNext.mock.calls, route()]).toEqual([[[]], 'Card']));
});

test('lets the user retry a failed load after closing the alert', async () => {
  const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  await open({ userId: 'ben' }, { error: { message: 'Not now.' } }, { user: ben });
  const [title, , buttons] = alert.mock.calls[0]!;
  expect([title, buttons?.map(({ text }) => text)]).toEqual(['OOPS!', ['Retry', 'OK']]);
  act(() => buttons?.[1]?.onPress?.());
  fireEvent.press(screen.getByText('Try again'));
  await act(settled);
  expect(screen.getByText('@ben')).toBeTruthy();
});

test("shows the user's own profile and its menu while offline", async () => {
  const alert = jest.spyOn(dialogs, 'alert').mockClear();
  await open({}, { error: { message: 'Not now.' } });
  expect(screen.getByText('@ann')).toBeTruthy();
  for (const name of ['Profile options', 'Edit your profile'])
    expect(screen.getByRole('button', { name })).toBeTruthy();
  expect(alert).not.toHaveBeenCalled();
});

test("fetches ratings from the user's other devices when their own profile opens, because its menus need them", async () => {
  const asked = serveRoutes({ '/allitems/': { items: [] } });
  await open({});
  expect(asked.filter((url) => url.includes('/allitems/'))).toHaveLength(1);
});

test("recognizes the user's own profile by a former handle", async () => {
  const own = { _id: 'ann', firstName: 'Ann', handle: 'ann' };
  await open({ userId: 'annie' }, { user: own }, { error: { message: 'Not now.' } });
  expect(screen.getByRole('button', { name: 'Vesk' })).toBeTruthy();
});

test('shows the tabs once the statistics above them are complete, so that they stay in place', async () => {
  let answer = (_reply: object) => {};
  serveRoutes({
    '/liked/percentage/': { result: { categories: { Books: { percentage: 1 } }, totalLikes: 6, totalRatings: 6 } },
    '/taste/profile/genres/': new Promise<object>((resolve) => (answer = resolve)),
    '/users/': { user: { ...ben, isPrivate: false } },
  });
  await open({ userId: 'ben' });
  expect([screen.queryByText("Ben's Likes"), screen.queryByRole('button', { name: 'Lists' })]).toEqual([null, null]);
  answer({ tasteProfile: {} });
  await act(settled);
  screen.getByText("Ben's Likes");
  screen.getByRole('button', { name: 'Lists' });
});
