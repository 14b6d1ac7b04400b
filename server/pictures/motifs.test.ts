import { catalog } from '../catalog/catalog';
import { drawingOf, emojiIn } from './motifs';

test.each(['Movies', 'Shows', 'Books', 'Podcasts'])('draws a different picture for each title in %s', (category) => {
  const pictures = catalog.in(category).map((item) => ({
    title: item.title,
    things: emojiIn(catalog.find(category, item.thirdPartyId)?.picture ?? ''),
  }));
  expect(pictures.filter(({ things }) => things.length !== 3 || !things.every(drawingOf))).toEqual([]);
  const sorted = pictures.map(({ things }) => [...things].sort().join(''));
  expect(pictures.filter((_, at) => sorted.indexOf(sorted[at]!) !== at)).toEqual([]);
});
