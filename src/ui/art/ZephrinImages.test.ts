import { readdirSync } from 'node:fs';
import { getRandomMovie, Movies } from './Movies';
import { ZephrinImages } from './ZephrinImages';

test('returns the same handle for a picture each time, and a list of frames for a sequence', () => {
  expect(ZephrinImages.CloseIcon).toBe(ZephrinImages.CloseIcon);
  expect(ZephrinImages.CloseIcon).toEqual({ uri: 'src/images/icons/close/icon-close.png', width: 24, height: 24 });

  const frames = ZephrinImages.CalloutImages;
  expect(ZephrinImages.CalloutImages).not.toBe(frames);
  expect(ZephrinImages.CalloutImages.every((frame, i) => frame === frames[i])).toBe(true);
  expect(frames.map(({ uri }) => uri.match(/_(\d\d)_\.png$/)?.[1]).join()).toBe(
    Array.from({ length: 45 }, (_, i) => String(i).padStart(2, '0')).join(),
  );
});

test('has a name for every packaged picture, and returns nothing for an unknown name', () => {
  const named = Object.values(ZephrinImages)
    .flat()
    .map(({ uri }) => uri);
  const packaged = readdirSync('src/images', { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.\w+$/.test(file) && !/^(app|licences)\//.test(file))
    .map((file) => `src/images/${file}`);
  expect([...new Set(named)].sort()).toEqual(packaged.sort());
  expect((ZephrinImages as Record<string, unknown>).AgeRatingsGeneralButton).toBeUndefined();
});

test('returns any of the five card clips at random, never the list clip', () => {
  const { ListBg, ...cards } = Movies;
  const draws = Array.from({ length: 500 }, getRandomMovie);
  expect(new Set(draws)).toEqual(new Set(Object.values(cards)));
  expect(draws).not.toContain(ListBg);
});
