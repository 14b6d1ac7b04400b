import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render, screen as shown } from '@testing-library/react-native';
import { Text } from 'react-native';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { rest } from '../fetchRest';
import { getScreenProps } from './getScreenProps';
import { lateScreen } from './lateScreen';
import type { LateName } from './screen';

const mockAbout = Object.assign(() => <Text>about us</Text>, {
  navigationOptions: ({ route }: { route: { name: string } }) => ({ title: `Title of ${route.name}` }),
});
jest.mock('../screens', () => ({ screens: { About: mockAbout } }));

const theme = { colors: { background: 'white', text: 'black' } } as never;
const Stack = createStackNavigator();

const open = (name: LateName) =>
  render(
    <ThemeProvider>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen {...getScreenProps(lateScreen(name), theme)} />
        </Stack.Navigator>
      </NavigationContainer>
    </ThemeProvider>,
  );

test('offers to retry if the code doesn’t arrive or can’t be loaded, then shows the screen with its header', async () => {
  jest.useFakeTimers();
  const fetch = jest.spyOn(rest, 'fetch').mockReturnValueOnce(new Promise(() => {}));
  open('About');
  expect(shown.queryByText('About')).toBeNull();
  await act(() => jest.advanceTimersByTimeAsync(15_000));
  jest.useRealTimers();
  fetch.mockRejectedValueOnce(new Error('offline'));
  fireEvent.press(shown.getByRole('button', { name: 'Try again' }));
  fireEvent.press(await shown.findByRole('button', { name: 'Try again' }));
  // This imports the rest of the app, which can take several seconds.
  expect(await shown.findByText('about us', {}, { timeout: 10_000 })).toBeTruthy();
  expect(await shown.findByText('Title of About')).toBeTruthy();
});

test('shows a screen immediately if the rest of the app has loaded', async () => {
  await rest.fetch();
  open('About');
  expect(shown.getByText('about us')).toBeTruthy();
  expect(shown.getByText('Title of About')).toBeTruthy();
});
