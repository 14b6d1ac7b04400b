import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render } from '@testing-library/react-native';
import { navigationRef, pop, push } from '@/nav/navigationRef';
import { shell } from '@/platform/shell';
import { withModalBehavior } from './withModalBehavior';

const Stack = createStackNavigator();
const Empty = () => null;
const Modal = withModalBehavior(Empty);

const handlers: (() => boolean)[] = [];
jest.spyOn(shell, 'onBack').mockImplementation((handler) => {
  const own = () => handler('back');
  handlers.push(own);
  return () => void handlers.splice(handlers.indexOf(own), 1);
});
const pressBack = () => act(() => void handlers.at(-1)?.());
const names = () => navigationRef.getRootState()!.routes.map(({ name }) => name);

beforeEach(() => {
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen name="Today" component={Empty} />
        <Stack.Screen name="RatingModal" component={Modal as unknown as typeof Empty} />
        <Stack.Screen name="About" component={Empty} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
});

test('closes a modal on Back only while it is in front', () => {
  act(() => push('RatingModal'));
  act(() => push('About'));
  expect(handlers).toHaveLength(0);
  act(() => pop());
  pressBack();
  expect(names()).toEqual(['Today']);
  expect(handlers).toHaveLength(0);
});

test('ignores Back in a modal that requires an answer', () => {
  act(() => push('RatingModal', { disableBack: true }));
  expect(handlers[0]!()).toBe(true);
  expect(names()).toEqual(['Today', 'RatingModal']);
});
