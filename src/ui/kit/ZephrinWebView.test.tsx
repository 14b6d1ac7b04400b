import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { links } from '@/platform/links';
import type { WebPageProps } from '@/platform/WebPage';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ZephrinWebView } from './ZephrinWebView';

const mockPage = jest.fn((_props: WebPageProps) => null);
jest.mock('@/platform/WebPage', () => ({ WebPage: (props: WebPageProps) => mockPage(props) }));

test('opens a page in the browser if it fails to load, and offers to try again', () => {
  const open = jest.spyOn(links, 'open').mockResolvedValue(true);
  render(<ZephrinWebView uri="https://a.example" />, { wrapper: ThemeProvider });
  act(() => mockPage.mock.lastCall![0].onError!());
  expect(open.mock.calls).toEqual([['https://a.example']]);

  mockPage.mockClear();
  fireEvent.press(screen.getByText('Try again'));
  expect(mockPage).toHaveBeenCalled();
  expect(screen.queryByText('Try again')).toBeNull();
});
