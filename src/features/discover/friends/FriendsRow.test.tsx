import { act, render, screen } from '@testing-library/react-native';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { lists } from '@/records/tables';
import { session } from '@/session/session';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { FriendsRow } from './FriendsRow';

test("removes a friend's like together with the list when the list is deleted", () => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  const record = { _id: 'list', title: 'Heists', owner: { _id: 'ann' }, categories: ['Movies'], items: [] };
  const deed = { by: { _id: 'ben', firstName: 'Ben' }, did: ' liked a list' };
  render(
    <StoreProvider>
      <FriendsRow shown={{ kind: 'card', type: 'list', record, deed }} onChange={() => {}} />
    </StoreProvider>,
    { wrapper: ThemeProvider },
  );
  screen.getByText(/liked a list/);
  act(() => void lists.upsert({ ...record, archived: true }));
  expect(screen.toJSON()).toBeNull();
});
