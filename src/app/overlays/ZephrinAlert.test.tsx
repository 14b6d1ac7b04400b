import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ZephrinAlert } from './ZephrinAlert';

test.each([
  ['tells its caller if it closes without an answer, as when the user opens a link', false],
  ["doesn't call `onDismiss` after an answer", true],
])('%s', (_name, isAnswered) => {
  const [onPress, onDismiss] = [jest.fn(), jest.fn()];
  const params = { title: 'Allow it?', buttons: [{ text: 'Yes', onPress }], options: { cancelable: false, onDismiss } };
  const navigation = { dispatch() {}, getState: () => ({ routes: [] }) };
  const props = { navigation, route: { key: 'alert', params } } as unknown as ComponentProps<typeof ZephrinAlert>;
  const { unmount } = render(<ZephrinAlert {...props} />, { wrapper: ThemeProvider });
  if (isAnswered) fireEvent.press(screen.getByText('Yes'));
  unmount();
  expect([onPress.mock.calls.length, onDismiss.mock.calls.length]).toEqual(isAnswered ? [1, 0] : [0, 1]);
});
