import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { fireEvent, render, screen as shown, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { getScreenProps } from './getScreenProps';
import { screen, type RouteEntry } from './screen';

const theme = { colors: { background: 'white', text: 'black' } } as never;
const Stack = createStackNavigator();

const open = (entry: RouteEntry) =>
  render(
    <ThemeProvider>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen {...getScreenProps(entry, theme)} />
        </Stack.Navigator>
      </NavigationContainer>
    </ThemeProvider>,
  );

const About = () => <Text>about us</Text>;
About.navigationOptions = ({ route }: { route: { name: string } }) => ({ title: `Title of ${route.name}` });

test('a screen shows, with its header, once its code is there', async () => {
  open(screen('About', async () => ({ default: About })));
  expect(shown.queryByText('About')).toBeNull();
  expect(await shown.findByText('about us')).toBeTruthy();
  expect(await shown.findByText('Title of About')).toBeTruthy();
});

test('a screen that was fetched ahead shows at once', async () => {
  const entry = screen('About', async () => ({ default: About }));
  await entry.load();
  open(entry);
  expect(shown.getByText('about us')).toBeTruthy();
  expect(shown.getByText('Title of About')).toBeTruthy();
});

test('code that did not come can be asked for again', async () => {
  const load = jest.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue({ default: About });
  open(screen('About', load));
  fireEvent.press(await shown.findByRole('button', { name: 'Try again' }));
  await waitFor(() => expect(shown.getByText('about us')).toBeTruthy());
});

test('a screen that does not exist yet says so', () => {
  open(screen('CreateListModal'));
  expect(shown.getByText('Create list')).toBeTruthy();
  expect(shown.getByText(/^This page isn’t here yet/)).toBeTruthy();
});
