import { getRandomMovie, Movies } from './Movies';
import { ZephrinImages } from './ZephrinImages';

test('a picture keeps its handle, a sequence hands out lists of the same frames', () => {
  expect(ZephrinImages.CloseIcon).toBe(ZephrinImages.CloseIcon);
  expect(ZephrinImages.CloseIcon).toEqual({ uri: 'src/images/icons/close/icon-close.png', width: 24, height: 24 });

  const frames = ZephrinImages.CalloutImages;
  expect(ZephrinImages.CalloutImages).not.toBe(frames);
  expect(ZephrinImages.CalloutImages.every((frame, i) => frame === frames[i])).toBe(true);
  expect(frames.map(({ uri }) => uri.match(/_(\d\d)_\.png$/)?.[1]).join()).toBe(
    Array.from({ length: 45 }, (_, i) => String(i).padStart(2, '0')).join(),
  );
});

test('every name leads to a file, and an unknown name to nothing', () => {
  const all = Object.values(ZephrinImages).flat();
  expect(Object.keys(ZephrinImages)).toHaveLength(509);
  expect(all).toHaveLength(777);
  expect(new Set(all.map(({ uri }) => uri)).size).toBe(776); // two recap slides share a picture
  expect((ZephrinImages as Record<string, unknown>).AgeRatingsGeneralButton).toBeUndefined();
});

test('a random clip is any of the five card clips, never the list clip', () => {
  const { ListBg, ...cards } = Movies;
  const draws = Array.from({ length: 500 }, getRandomMovie);
  expect(new Set(draws)).toEqual(new Set(Object.values(cards)));
  expect(draws).not.toContain(ListBg);
});
