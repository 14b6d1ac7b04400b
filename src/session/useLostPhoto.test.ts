import { renderHook } from '@testing-library/react-native';
import { photos } from '@/platform/photos';
import { settled } from '@/test/fakeServer';
import { session } from './session';
import { useLostPhoto } from './useLostPhoto';

test('returns a photo that was taken before Android terminated the app, but only to the form that it was taken for', async () => {
  session.begin('token');
  const lost = jest
    .spyOn(photos, 'lost')
    .mockResolvedValue({ path: '/1.jpg', width: 1, height: 1, mime: 'image/jpeg' });
  const taken: string[] = [];
  const open = async (purpose: string) => {
    const { result } = renderHook(() => useLostPhoto(purpose, (path) => taken.push(`${purpose} ${path}`)));
    await settled();
    return result.current;
  };
  const expectPhoto = await open('comment 1');
  expect(lost).not.toHaveBeenCalled();
  expectPhoto();
  await settled();
  await open('profile');
  await open('comment 1');
  expect(taken).toEqual(['comment 1 /1.jpg']);
});
