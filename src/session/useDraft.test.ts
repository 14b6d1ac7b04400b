import { act, renderHook } from '@testing-library/react-native';
import { drafts } from './drafts';
import { useCanceledEdit, useDraft } from './useDraft';

test('adds a photo without restoring text that the user has deleted in the meantime', () => {
  const { result } = renderHook(() => useDraft('ask'));
  act(() => result.current.setText('Wrong words'));
  const { setImage } = result.current;
  act(() => result.current.setText(''));
  act(() => setImage('/files/1.png'));
  expect(result.current).toMatchObject({ text: '', image: '/files/1.png' });
});

test('keeps text that the user has written since the previous text was sent', () => {
  const { result } = renderHook(() => useDraft('bio'));
  act(() => result.current.setText('First'));
  const { discard } = result.current;
  act(() => result.current.setText('Second'));
  act(() => discard('First'));
  expect(drafts.get('bio')?.text).toBe('Second');
  act(() => discard('Second'));
  expect(drafts.get('bio')).toBeUndefined();
});

test('keeps the speakers of an event that has no title yet', () => {
  const speakers = [{ _id: 'u1', handle: 'hugo' }];
  const { result } = renderHook(() => useDraft('event'));
  act(() => result.current.setEvent({ speakers }));
  expect(drafts.get('event')?.speakers).toEqual(speakers);
  act(() => result.current.setEvent({ speakers: [] }));
  expect(drafts.get('event')).toBeUndefined();
});

test.each([
  ['discards an edit when the user leaves its page', [false], undefined],
  ['keeps an edit that is still being sent, because the request may fail', [false, true], 'Changed'],
  ['keeps an edit that could not be saved', [false, true, false], 'Changed'],
])('%s', (_, states, kept) => {
  const useEdit = (isSending?: boolean) => {
    const draft = useDraft('edit', 'Published');
    useCanceledEdit(true, !!isSending, draft.discard);
    return draft;
  };
  const { result, rerender, unmount } = renderHook(useEdit);
  act(() => result.current.setText('Changed'));
  for (const isSending of states) rerender(isSending);
  unmount();
  expect(drafts.get('edit')?.text).toBe(kept);
});
