import { act, renderHook } from '@testing-library/react-native';
import { StoreProvider } from '@/features/stores/StoreProvider';
import type { ScreenProps } from '@/nav/params';
import { useCreateComment } from './useCreateComment';

jest.useFakeTimers();

test('lets the user edit a comment that is longer than the limit for new ones', () => {
  const comment = { _id: 'c', comment: `teh ${'end '.repeat(600)}` };
  const route = { key: 'k', name: 'CreateComment', params: { commentId: 'c', comment } };
  const props = { navigation: {}, route } as unknown as ScreenProps<'CreateComment'>;
  const { result } = renderHook(() => useCreateComment(props), { wrapper: StoreProvider });
  const canSend = (text: string) => {
    act(() => result.current.setText(text));
    return result.current.canSend;
  };
  expect(canSend(comment.comment.replace('teh', 'the'))).toBe(true);
  expect(canSend(`${comment.comment}!`)).toBe(false);
});
