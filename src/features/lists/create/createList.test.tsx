import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { StoreProvider } from '@/features/stores/StoreProvider';
import * as navigationRef from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import type { RouteParams } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { resetRecords } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import type { HeaderOptions } from '@/ui/kit/header/applyOverrides';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { CreateListDetail } from './CreateListDetail';
import { useCreateList, type CreateProps } from './useCreateList';

const film = (thirdPartyId: number) => ({ thirdPartyId, title: `Film ${thirdPartyId}`, categories: ['Movies'] });
const REFUSED = { error: { code: 1000, message: 'Not now.' } };

const alert = jest.spyOn(overlays, 'simpleAlert').mockImplementation(() => {});
const dispatch = jest.fn();
const navigation = { isFocused: () => true, dispatch, getState: () => ({ key: 's', routes: [{ key: 'k' }] }) };

function make(params: RouteParams['CreateListModal']) {
  const props = { navigation, route: { key: 'k', name: 'CreateListModal', params } } as unknown as CreateProps;
  return renderHook(() => useCreateList(props), { wrapper: StoreProvider }).result;
}

beforeEach(() => {
  jest.clearAllMocks();
  resetRecords();
  session.begin('token');
  session.setUser({ _id: 'ann' });
});

test.each([
  ['  ', 1, false],
  ['Rainy days', 0, false],
  [' Rainy days ', 1, true],
])('tells whether a list called "%s" can be created (items: %d): %s', (title, count, canCreate) => {
  const list = make({ category: 'Books', title, items: Array.from({ length: count }, (_, at) => film(at + 1)) });
  expect(list.current.canCreate).toBe(canCreate);
});

test('keeps the form after a failure, and passes the created list with its owner to the caller once', async () => {
  const items = [film(1), film(2)];
  const callback = jest.fn();
  const list = make({ category: 'TV & Movies', title: ' Rainy days ', items, callback });
  act(() => list.current.remove(items[0]!));
  expect(items).toHaveLength(2); // the caller's array must not change

  const asked = fakeServer(REFUSED, { list: { _id: 'l1', title: 'Rainy days' } });
  await act(async () => {
    void list.current.create();
    await settled();
  });
  expect(alert).toHaveBeenCalledWith('', 'OOPS - there was a problem creating your list');
  expect([list.current.items.length, list.current.canCreate, dispatch.mock.calls.length]).toEqual([1, true, 0]);
  await act(async () => {
    void list.current.create();
    await settled();
  });
  expect(asked[1]!.body).toMatchObject({
    list: { title: 'Rainy days', categories: ['Shows', 'Movies'], isPrivate: false, live: false },
    items: [{ thirdPartyId: 2 }],
  });
  expect(callback).toHaveBeenCalledTimes(1);
  expect(callback).toHaveBeenCalledWith(expect.objectContaining({ _id: 'l1', owner: { _id: 'ann' } }));
  expect(dispatch).toHaveBeenCalledTimes(1);
});

test("passes a group's new list to the group's page instead of creating it", async () => {
  const asked = fakeServer({});
  const heard = jest.fn();
  const subscription = EventEmitterManager.addListener(null, Constants.EVENTS.SUBMIT_CLUB_LIST, ([post]) =>
    heard(post),
  );
  const list = make({ category: 'Books', title: 'For us', items: [film(1)], forClub: true });
  await act(async () => list.current.create());
  subscription.remove();
  expect(heard).toHaveBeenCalledWith({
    listData: expect.objectContaining({ title: 'For us', categories: ['Books'], isPrivate: false }),
    listItems: [expect.objectContaining({ thirdPartyId: 1 })],
  });
  expect(asked).toEqual([]);
});

test('restores an unfinished list if the form has closed without asking, but not a discarded one', () => {
  const ask = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  const params = { category: 'Books', items: [film(1)] };
  const list = make(params);
  act(() => list.current.form.setTitle('Rainy days'));
  act(() => list.current.form.setDescription('For November'));
  act(() => list.current.add(film(2)));
  const push = jest.spyOn(navigationRef, 'push').mockImplementation(() => {});
  list.current.choose();
  const picker = push.mock.lastCall![1] as RouteParams['ItemSelection'];
  for (const id of [3, 4]) act(() => picker.onSelectItem!(film(id), () => {}));
  act(() => picker.onDeselectItem!(film(3), () => {}));

  const restored = make(params);
  expect(restored.current.form).toMatchObject({ title: 'Rainy days', description: 'For November' });
  expect(restored.current.items).toMatchObject([{ thirdPartyId: 1 }, { thirdPartyId: 2 }, { thirdPartyId: 4 }]);
  expect(make({ category: 'Books' }).current.isStarted).toBe(false);

  restored.current.leave();
  act(() => ask.mock.calls[0]![2]![0]!.onPress!());
  expect(make(params).current).toMatchObject({ form: { title: '' }, items: [{ thirdPartyId: 1 }] });
});

test('disables swiping back on iPhones while it would discard a new list', () => {
  const Stack = createStackNavigator();
  const ref = createNavigationContainerRef();
  render(
    <ThemeProvider>
      <StoreProvider>
        <NavigationContainer ref={ref}>
          <Stack.Navigator>
            <Stack.Screen name="CreateListModal">
              {(props) => <CreateListDetail {...(props as unknown as CreateProps)} />}
            </Stack.Screen>
          </Stack.Navigator>
        </NavigationContainer>
      </StoreProvider>
    </ThemeProvider>,
  );
  const canSwipe = () => (ref.getCurrentOptions() as HeaderOptions).gestureEnabled !== false;
  expect(canSwipe()).toBe(true);
  fireEvent.changeText(screen.getByLabelText('Title'), 'Rainy days');
  expect(canSwipe()).toBe(false);
});
