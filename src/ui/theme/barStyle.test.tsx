import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { navigationRef } from '@/nav/navigationRef';
import { addBanner, setBarTheme, useTopGround } from './barStyle';

const Plain = () => null;
function Picture() {
  useTopGround('dark');
  return null;
}

test('keeps the status bar readable above the front screen in both themes', async () => {
  const setBarStyle = jest.fn();
  globalThis.KVStatusBar = { setBarStyle } as never;
  const Stack = createNativeStackNavigator();
  setBarTheme('light');
  const seen = [setBarStyle.mock.lastCall];
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen name="MainTabsScreen" component={Plain} />
        <Stack.Screen name="ListDetail" component={Picture} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  setBarTheme('light');
  seen.push(setBarStyle.mock.lastCall);
  await act(async () => navigationRef.navigate('ListDetail'));
  seen.push(setBarStyle.mock.lastCall);
  const removeBanner = addBanner();
  seen.push(setBarStyle.mock.lastCall);
  removeBanner();
  seen.push(setBarStyle.mock.lastCall);
  await act(async () => navigationRef.goBack());
  seen.push(setBarStyle.mock.lastCall);
  setBarTheme('dark');
  seen.push(setBarStyle.mock.lastCall);
  const [dark, light] = ['dark-content', 'light-content'];
  expect(seen.flat()).toEqual([light, dark, light, dark, light, dark, light]);
});
