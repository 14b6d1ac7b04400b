import type { ShownCard } from '@/core/cardTypes';
import { placePromotions } from './promotions';

const plain = (count: number): ShownCard[] =>
  Array.from({ length: count }, (_, at) => ({ type: 'item', _id: `R${at}`, tab: 'today' }));
const paid = (_id: string, more: Partial<ShownCard> = {}) =>
  ({ type: 'item', _id, sponsored: true, ...more }) as ShownCard;
const since = (startDate: string, prioritize = false) => ({ trending: { prioritize, timing: { startDate } } });
const ids = (cards: ShownCard[]) => cards.map(({ _id }) => _id).join(' ');

const four = ['P0', 'P1', 'P2', 'P3'].map((id) => paid(id));

test.each([
  ['with one at the top for an old account', true, 8, four, 'P0 R0 R1 R2 P1 R3 R4 R5 P2 R6 R7 P3'],
  ['with none at the top for a new account', false, 8, four, 'R0 R1 R2 P0 R3 R4 R5 P1 R6 R7 P2 P3'],
  ['at the end if there are few cards', false, 2, four.slice(0, 2), 'R0 R1 P0 P1'],
  ['nowhere if there are none', true, 4, [], 'R0 R1 R2 R3'],
  [
    'by rank, then priority, then latest start',
    true,
    0,
    [
      paid('newer', since('2027-05-02')),
      paid('pushed', since('2027-01-01', true)),
      paid('second', { sponsoredRank: 2 }),
      paid('newest', since('2027-05-03')),
      { type: 'promoLinkCard', _id: 'first', sponsoredRank: 1 } as ShownCard,
    ],
    'first second pushed newest newer',
  ],
])('places promotions %s', (_, onTop, count, promotions, expected) => {
  expect(ids(placePromotions([...plain(count), ...promotions], onTop))).toBe(expected);
});

test('keeps similar items directly after their card, wherever that card is placed', () => {
  const cards = plain(4);
  const [promotion] = four;
  const like = (data?: ShownCard): ShownCard => ({ type: 'dynamicCard', _id: `like-${data?._id}`, data });
  const stack = [...cards.slice(0, 3), like(cards[2]), ...cards.slice(3), promotion!, like(promotion)];
  expect(ids(placePromotions([...stack, four[1]!], true))).toBe('P0 like-P0 R0 R1 R2 like-R2 P1 R3');
});
