import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ActionRows } from './ActionRows';
import { readSheetRequest } from './sheetRequest';

test.each([
  ['ben', ['Save', 'Share']],
  ['ann', ['Share']],
])('offers ann the actions that she can take on a list by %s', async (owner, names) => {
  session.setUser({ _id: 'ann' });
  const request = readSheetRequest([JSON.stringify({ list: { _id: `of ${owner}`, owner: { _id: owner } } })])!;
  render(
    <StoreProvider>
      <ThemeProvider>
        <ActionRows request={request} onClose={jest.fn()} onChooseList={jest.fn()} />
      </ThemeProvider>
    </StoreProvider>,
  );
  await act(settled);
  expect(screen.getAllByRole('button').map(({ props }) => props['aria-label'] ?? props.accessibilityLabel)).toEqual(
    names,
  );
});

test('closes without waiting for the server when an item is removed from a list', () => {
  session.setUser({ _id: 'ann' });
  fakeServer(new Promise(() => {}));
  const item = { _id: 'i1', thirdPartyId: 1, categories: ['Books'] };
  const request = readSheetRequest([
    JSON.stringify({ item, list: { _id: 'l1', owner: { _id: 'ann' }, items: [item] } }),
  ])!;
  const close = jest.fn();
  render(
    <StoreProvider>
      <ThemeProvider>
        <ActionRows request={request} onClose={close} onChooseList={jest.fn()} />
      </ThemeProvider>
    </StoreProvider>,
  );
  fireEvent.press(screen.getByRole('button', { name: 'Remove from list' }));
  expect(close).toHaveBeenCalledTimes(1);
});

test('lets the user undo a save before the server has responded', () => {
  session.setUser({ _id: 'ann' });
  fakeServer(new Promise(() => {}));
  const now = jest.spyOn(performance, 'now');
  const request = readSheetRequest([JSON.stringify({ list: { _id: 'l2', owner: { _id: 'ben' } } })])!;
  render(
    <StoreProvider>
      <ThemeProvider>
        <ActionRows request={request} onClose={jest.fn()} onChooseList={jest.fn()} />
      </ThemeProvider>
    </StoreProvider>,
  );
  for (const [time, name] of ['Save', 'Saved', 'Save'].entries()) {
    now.mockReturnValue(time * 1000);
    fireEvent.press(screen.getByRole('button', { name }));
  }
  now.mockRestore();
});
