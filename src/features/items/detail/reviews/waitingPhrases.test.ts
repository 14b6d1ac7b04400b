import { nextPhrase, phraseAt } from './waitingPhrases';

test('never shows the same phrase twice in a row', () => {
  expect([[7, 7], [0, 0], [3, 3], [3, 5]].map(([before, drawn]) => nextPhrase(before!, drawn))).toEqual([0, 7, 4, 5]); // prettier-ignore
});

test('types both lines of a phrase and fades them before the next one', () => {
  const at = (ms: number) => phraseAt(3, ms).map(({ text, opacity }) => [text, opacity]);
  expect(at(60)).toEqual([['Re', 0], ['', 0]]); // prettier-ignore
  expect(at(1360)[1]).toEqual(['re', 0]);
  expect(at(3000)).toEqual([['Reading the room...', 1], ['reviews incoming!', 1]]); // prettier-ignore
  expect(at(4900).map(([, opacity]) => opacity)).toEqual([0, 0]);
});
