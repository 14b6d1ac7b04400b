import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { navigationRef, push } from '@/nav/navigationRef';
import { dialogs } from '@/platform/dialogs';
import { fakeServer, settled } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { BuyNowBooksIcon } from './BuyNowBooksIcon';

jest.mock('@/nav/navigationRef', () => ({ ...jest.requireActual('@/nav/navigationRef'), push: jest.fn() }));

test('looks up a book only once, and again when the icon is reused for another book', async () => {
  const asked = fakeServer({ result: { title: 'Dune' } }, { result: { title: 'Emma' } });
  const icon = (thirdPartyId: string) => (
    <ThemeProvider>
      <BuyNowBooksIcon item={{ thirdPartyId, categories: ['Books'] }} thirdPartyId={thirdPartyId} />
    </ThemeProvider>
  );
  const { rerender } = render(icon('7'));
  for (const book of ['7', '7', '8']) {
    rerender(icon(book));
    fireEvent.press(screen.getByRole('button'));
    await act(settled);
  }
  const sold = jest.mocked(push).mock.calls.map(([, params]) => (params as { thirdPartyData: object }).thirdPartyData);
  expect(sold).toMatchObject([{ title: 'Dune' }, { title: 'Dune' }, { title: 'Emma' }]);
  expect(asked).toHaveLength(2);
});

test('doesn’t open the shops if the user has left the screen before the response', async () => {
  const route = (key: string) => ({ key, name: 'SavesItems' });
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  const current = jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue(route('a'));
  jest.mocked(push).mockClear();
  fakeServer({ result: { title: 'Dune' } });
  render(
    <ThemeProvider>
      <BuyNowBooksIcon item={{ thirdPartyId: '7', categories: ['Books'] }} thirdPartyId="7" />
    </ThemeProvider>,
  );
  fireEvent.press(screen.getByRole('button'));
  current.mockReturnValue(route('b'));
  await act(settled);
  expect(push).not.toHaveBeenCalled();
});

test('shows a loader, then an error if the shops can’t be loaded', async () => {
  const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  fakeServer({ error: { code: 1000, message: 'Not now.' } });
  render(
    <ThemeProvider>
      <BuyNowBooksIcon item={{ thirdPartyId: '7', categories: ['Books'] }} thirdPartyId="7" />
    </ThemeProvider>,
  );
  fireEvent.press(screen.getByRole('button'));
  expect(screen.getByRole('button')).toBeBusy();
  await act(settled);
  expect(screen.getByRole('button')).not.toBeBusy();
  expect(alert).toHaveBeenCalledWith('Oops!', 'Not now.', expect.anything(), expect.anything());
});
