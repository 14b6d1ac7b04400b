import type { List } from '@/core/types';
import { moveItem } from './moveItem';

const book = (thirdPartyId: string) => ({ thirdPartyId, categories: ['Books'] });
const refused = { message: 'Not now.' };

/** What is done with "b" in a list, what the server says to each, and what stands there in the end. */
test.each<[string, string, moves: boolean[], refusals: number[], expected: string]>([
  ['added', 'ac', [true], [], 'acb'],
  ['an addition refused', 'ac', [true], [0], 'ac'],
  ['a removal refused', 'abc', [false], [0], 'abc'],
  ['added and taken out', 'ac', [true, false], [], 'ac'],
  ['added, taken out, added; the first refused', 'ac', [true, false, true], [0], 'acb'],
  ['added, and the removal refused', 'ac', [true, false], [1], 'acb'],
])('%s', (_, before, wanted, refusals, expected) => {
  const list: List = { _id: 'l', items: [...before].map(book), itemsCount: before.length };
  const shown = () => list.items!.map(({ thirdPartyId }) => thirdPartyId).join('');
  const answers = wanted.map((isIn) => moveItem(list, book('b'), isIn));
  expect(shown().includes('b')).toBe(wanted.at(-1));
  // Something else comes in while the answers are on their way, and stays.
  moveItem(list, book('x'), true)();
  answers.forEach((answer, index) => answer(refusals.includes(index) ? refused : null));
  expect(shown().replace('x', '')).toBe(expected);
  expect(shown()).toContain('x');
  expect(list.itemsCount).toBe(expected.length + 1);
});
