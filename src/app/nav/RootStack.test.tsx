import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { PanGestureHandler } from 'react-native-gesture-handler';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { fixScrolls } from '@/platform/fixScrolls';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { getScreenProps } from './getScreenProps';
import { PRESENTATIONS, RootStack } from './RootStack';
import { RouteConfig } from './RouteConfig';

const Below = () => null;

test('keeps an alert open on iPhones when the user swipes down, because its caller waits for an answer', () => {
  const [alert, player] = ['ZephrinAlert', 'VideoPlayer'].map((name) =>
    RouteConfig.transparentModals.find((entry) => entry.name === name)!,
  );
  const canSwipe = (entry: typeof alert) => {
    render(
      <ThemeProvider>
        <StoreProvider>
          <NavigationContainer initialState={{ index: 1, routes: [{ name: 'About' }, { name: entry!.name }] }}>
            <RootStack.Navigator screenOptions={PRESENTATIONS.transparentModal}>
              <RootStack.Screen name="About" component={Below} />
              <RootStack.Screen {...getScreenProps(entry!, DefaultTheme)} />
            </RootStack.Navigator>
          </NavigationContainer>
        </StoreProvider>
      </ThemeProvider>,
    );
    return screen.UNSAFE_getAllByType(PanGestureHandler).at(-1)!.props.enabled as boolean;
  };
  expect([canSwipe(player), canSwipe(alert)]).toEqual([true, false]);
});

test('lets iPhones swipe back from the left edge of a page that was opened from a tray', () => {
  render(
    <NavigationContainer initialState={{ index: 2, routes: [{ name: 'Tabs' }, { name: 'Tray' }, { name: 'Page' }] }}>
      <RootStack.Navigator screenOptions={{}}>
        <RootStack.Screen name="Tabs" component={Below} />
        <RootStack.Screen name="Tray" component={Below} options={PRESENTATIONS.slideUpTransparentModal} />
        <RootStack.Group screenOptions={PRESENTATIONS.card}>
          <RootStack.Screen name="Page" component={Below} />
        </RootStack.Group>
      </RootStack.Navigator>
    </NavigationContainer>,
  );
  const { enabled, hitSlop } = screen.UNSAFE_getAllByType(PanGestureHandler).at(-1)!.props;
  expect({ enabled, hitSlop }).toEqual({ enabled: true, hitSlop: { right: expect.any(Number) } });
});

test('lets a tap on the clock of an iPhone scroll one view only, because it would scroll none of several', () => {
  fixScrolls();
  const Page = () => (
    <ScrollView testID="page">
      <ScrollView horizontal testID="row" />
    </ScrollView>
  );
  render(
    <NavigationContainer initialState={{ index: 1, routes: [{ name: 'Tabs' }, { name: 'Page' }] }}>
      <RootStack.Navigator screenOptions={{}}>
        <RootStack.Screen name="Tabs" component={Page} />
        <RootStack.Screen name="Page" component={Page} />
      </RootStack.Navigator>
    </NavigationContainer>,
  );
  const scrolls = (id: string) =>
    screen.getAllByTestId(id, { includeHiddenElements: true }).map(({ props }) => props.scrollsToTop as boolean);
  expect([scrolls('page'), scrolls('row')]).toEqual([
    [false, true],
    [false, false],
  ]);
});
