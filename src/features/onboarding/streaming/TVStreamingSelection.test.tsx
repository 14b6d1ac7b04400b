import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { TVStreamingSelection } from './TVStreamingSelection';

const Stack = createStackNavigator<Record<string, object | undefined>>();

test('keeps a choice that is still being sent when the user returns and adds another one', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {}); // React Navigation warns about functions in route parameters
  session.begin('token');
  session.setUser({ _id: 'ann' });
  let answerFirst!: (reply: object) => void;
  const asked = fakeServer(new Promise<object>((resolve) => (answerFirst = resolve)), { user: { _id: 'ann' } });
  const ref = createNavigationContainerRef<Record<string, object | undefined>>();
  render(
    <ThemeProvider>
      <NavigationContainer ref={ref}>
        <Stack.Navigator screenOptions={{ animation: 'none' }}>
          <Stack.Screen name="Settings">{() => <Text>Settings</Text>}</Stack.Screen>
          <Stack.Screen name="TVStreamingSelection" component={TVStreamingSelection as never} />
        </Stack.Navigator>
      </NavigationContainer>
    </ThemeProvider>,
  );
  for (const device of ['Roku', 'Xbox']) {
    act(() => ref.navigate('TVStreamingSelection', { fromSettings: true }));
    fireEvent.press(screen.getByRole('checkbox', { name: device }));
    fireEvent.press(screen.getByRole('button', { name: /back/i }));
    await act(() => new Promise<void>((resolve) => void setTimeout(resolve, 250))); // a quicker press would be ignored
  }
  answerFirst({ user: { _id: 'ann', streamingDevices: ['Roku'] } });
  await act(settled);
  await act(settled);
  const sent = asked.map(({ body }) => (body as { user: object }).user);
  expect(sent).toEqual([{ streamingDevices: ['Roku'] }, { streamingDevices: ['Roku', 'Xbox'] }]);
});
