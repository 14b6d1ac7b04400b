import { ownership } from './ownership';
import { processState } from './processState';
import { session } from './session';

const me = (fields: object) => session.setUser({ _id: 'me', ...fields });

test('uses an item’s source user as its owner, or else its `owner`, each of which can be an id or a record', () => {
  me({});
  const { isItemOwner, isCommentOwner } = ownership;
  const mine = [
    { sourceUser: { _id: 'me' } },
    { sourceUser: 'me', owner: 'you' },
    { owner: { _id: 'me' } },
    { owner: 'me' },
  ];
  expect(mine.map(isItemOwner)).toEqual([true, true, true, true]);
  expect([{ sourceUser: 'you', owner: 'me' }, {}].map(isItemOwner)).toEqual([false, false]);
  expect([{ commentSourceUser: { id: 'me' } }, { commentSourceUser: 'me' }, {}].map(isCommentOwner)).toEqual([
    true,
    true,
    false,
  ]);
});

test('merges movies and shows into one category', () => {
  me({ interestProfile: { Books: [], Movies: [], Podcasts: [], Shows: [] } });
  expect(ownership.getUnlockedCategories()).toEqual(['Books', 'TV & Movies', 'Podcasts']);
  me({});
  expect(ownership.getOnboardingCategory()).toBeUndefined();
});

test('counts calendar days: an account created late yesterday is one day old after midnight', () => {
  jest.useFakeTimers({ now: new Date(2026, 5, 2, 0, 5) });
  me({ createDate: new Date(2026, 5, 1, 23, 30).toISOString() });
  ownership.setGlobalAccountAge();
  expect(processState.accountAge).toBe(1);
  me({});
  ownership.setGlobalAccountAge();
  expect(processState.accountAge).toBe(1);
  jest.useRealTimers();
});
