import { act, renderHook } from '@testing-library/react-native';
import { useDraft } from './useDraft';

test('adds a photo to the current text, even if the user has deleted what they wrote when they chose it', () => {
  const { result } = renderHook(() => useDraft('ask'));
  act(() => result.current.setText('Wrong words'));
  const { setImage } = result.current;
  act(() => result.current.setText(''));
  act(() => setImage('/files/1.png'));
  expect(result.current).toMatchObject({ text: '', image: '/files/1.png' });
});
