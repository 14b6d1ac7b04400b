import { ownership } from './ownership';
import { running } from './process';
import { session } from './session';

const me = (fields: object) => session.setUser({ _id: 'me', ...fields });

test('an item belongs to its source user, else to its owner, whether sent as id or as record', () => {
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

test('films and shows are one category, where the first of them stands', () => {
  me({ interestProfile: { Books: [], Movies: [], Podcasts: [], Shows: [] } });
  expect(ownership.getUnlockedCategories()).toEqual(['Books', 'TV & Movies', 'Podcasts']);
  me({});
  expect(ownership.getOnboardingCategory()).toBeUndefined();
});

test('an account made late yesterday is a day old just after midnight', () => {
  jest.useFakeTimers({ now: new Date(2026, 5, 2, 0, 5) });
  me({ createDate: new Date(2026, 5, 1, 23, 30).toISOString() });
  ownership.setGlobalAccountAge();
  expect(running.accountAge).toBe(1);
  me({});
  ownership.setGlobalAccountAge();
  expect(running.accountAge).toBe(1);
  jest.useRealTimers();
});
