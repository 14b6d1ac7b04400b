import { act, render } from '@testing-library/react-native';
import { StoreProvider } from '@/features/stores/StoreProvider';
import type { ScreenProps } from '@/nav/params';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { Replies } from './Replies';

test("opens the comment's page when the user returns, if a prompt was covering this page", async () => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  fakeServer({ comment: { _id: 'c1', commentType: 'list', commentedOnObject: 'l1' } });
  const listeners: Record<string, () => void> = {};
  const navigation = {
    isFocused: jest.fn(() => false),
    addListener: (event: string, listener: () => void) => ((listeners[event] = listener), () => {}),
    replace: jest.fn(),
  };
  const props = { navigation, route: { params: { commentId: 'c1' } } } as unknown as ScreenProps<'Replies'>;
  render(
    <StoreProvider>
      <Replies {...props} />
    </StoreProvider>,
    { wrapper: ThemeProvider },
  );
  listeners.blur?.();
  await act(settled);
  expect(navigation.replace).not.toHaveBeenCalled();

  navigation.isFocused.mockReturnValue(true);
  listeners.focus?.();
  await act(settled);
  expect(navigation.replace).toHaveBeenCalledWith('ListComments', expect.objectContaining({ listId: 'l1' }));
});
