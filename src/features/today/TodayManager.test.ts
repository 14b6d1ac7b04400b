import type { ItemService } from '@/api/ItemService';
import type { ShownCard } from '@/core/cardTypes';
import type { Item } from '@/core/types';
import { newPhone } from '@/test/phone';

jest.mock('@/platform/keyValueStore', () => jest.requireActual('@/test/phone'));
jest.mock('@/platform/secretStore', () => jest.requireActual('@/test/phone'));

const quiet = async () => {
  for (let turn = 0; turn < 30; turn++) await new Promise(setImmediate);
};
const interests = (...names: string[]) => Object.fromEntries(names.map((name) => [name, {}]));

function start() {
  jest.resetModules();
  const { TodayManager: manager } = require('./TodayManager') as typeof import('./TodayManager');
  const { session } = require('@/session/session') as typeof import('@/session/session');
  const meet = (...names: string[]) => {
    session.setUser({ _id: 'ann', interestProfile: interests(...names) });
    manager.setupWithInterestCheck();
  };
  return { manager, meet };
}

beforeEach(newPhone);

test.each([
  [['Movies'], []],
  [
    ['Movies', 'Shows', 'Books'],
    ['screenplay', 'Books'],
  ],
  [['Podcasts'], ['Podcasts']],
])('derives the unlocked categories from interests in %j: %j', async (names, unlocked) => {
  const { manager, meet } = start();
  meet(...names);
  expect(manager.getUnlockedCategoriesAsArray()).toEqual(unlocked);
  await quiet();
  expect(manager.getUnlockedCategoriesAsArray()).toEqual(unlocked);
  expect(manager.isCategoryUnlocked('Shows')).toBe(unlocked.includes('screenplay'));
});

test('keeps categories unlocked after a restart, but not for the next user', async () => {
  const first = start();
  await quiet();
  first.meet('Books');
  await quiet();
  const { manager } = start();
  await quiet();
  expect(manager.isCategoryUnlocked('Books')).toBe(true);
  manager.reset();
  await quiet();
  expect(manager.getUnlockedCategoriesAsArray()).toEqual([]);
});

test('keeps a category locked if the user has picked enough titles, but left without continuing', () => {
  const { manager, meet } = start();
  const { itemRecords } = require('@/records/items/records') as typeof import('@/records/items/records');
  const like = (marks: Item) => {
    for (let thirdPartyId = 1; thirdPartyId <= 10; thirdPartyId++)
      itemRecords.addItemToMap({ thirdPartyId, categories: ['Books'], recommended: true, ...marks });
    meet('Movies', 'Shows');
    return manager.isCategoryUnlocked('Books');
  };
  expect([like({ fromRecSelection: true }), like({ doneIt: true })]).toEqual([false, true]);
});

test.each([
  [0.4, 'Books'],
  [3, 'Podcasts'],
  [13.4, 'Podcasts'],
  [13.6, 'Books'],
  [20, 'Books'],
])('offers a category %d days after Books was first offered: %s', (days, offered) => {
  const { manager, meet } = start();
  meet('Movies', 'Shows');
  manager.lockedLastSeenDates.Books = new Date(Date.now() - days * 86_400_000).toISOString();
  expect(manager.getTodayUnlockCategory()).toBe(offered);
});

test('inserts a card with similar items that are new to the user after a liked item, but only once', async () => {
  const { manager } = start();
  const { ItemService: service } = require('@/api/ItemService') as { ItemService: typeof ItemService };
  const { itemRecords } = require('@/records/items/records') as typeof import('@/records/items/records');
  const watched: Item = { title: 'Ronin', thirdPartyId: 7, categories: ['Movies'], doneIt: true };
  itemRecords.addItemToMap(watched);
  const similar = jest
    .spyOn(service, 'getInternalSimilarItemsWithPromise')
    .mockResolvedValue([{ ...watched, doneIt: undefined }, { title: 'Ran' }]);
  const liked: ShownCard = { type: 'item', title: 'Heat', thirdPartyId: 5, categories: ['Movies'] };
  const other: ShownCard = { type: 'item', title: 'Emma', thirdPartyId: 6, categories: ['Books'] };
  const options = { data: [liked, other], dataForCard: liked, index: 0, tab: 'today' };
  const cards = await manager.insertCardForType('dynamicCard', options);
  expect(cards).toEqual([
    liked,
    expect.objectContaining({
      _id: 'dynamicCard-5',
      index: 1,
      items: [{ title: 'Ran' }],
      reasonText: 'Based on Heat, you may also like',
    }),
    other,
  ]);
  expect(await manager.insertCardForType('dynamicCard', { ...options, data: cards })).toEqual(cards);
  similar.mockResolvedValue([]);
  expect(await manager.insertCardForType('dynamicCard', options)).toEqual(options.data);
});
