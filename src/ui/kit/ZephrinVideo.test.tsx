import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { ZephrinVideo } from './ZephrinVideo';

let mockPage: { onError(): void } | null = null;
jest.mock('@/platform/WebPage', () => ({
  WebPage: (props: { onError(): void }) => {
    mockPage = props;
    return null;
  },
}));

test('offers to reload a video that could not be loaded', () => {
  render(
    <ThemeContext value={{ Theme: buildTheme('light') }}>
      <ZephrinVideo uri="https://www.youtube.com/watch?v=abc123" />
    </ThemeContext>,
  );
  act(() => mockPage!.onError());
  mockPage = null;
  fireEvent.press(screen.getByText('Try again'));
  expect(mockPage).not.toBeNull();
});
