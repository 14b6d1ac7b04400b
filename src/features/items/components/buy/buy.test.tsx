import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { push } from '@/nav/navigationRef';
import { fakeServer, settled } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { BuyNowBooksIcon } from './BuyNowBooksIcon';

jest.mock('@/nav/navigationRef', () => ({ ...jest.requireActual('@/nav/navigationRef'), push: jest.fn() }));

test('a book is looked up once, and one that takes its place anew', async () => {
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
