import { renderHook } from '@testing-library/react-native';
import type { User } from '@/core/types';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { session } from '@/session/session';
import { rankTips, useItemTipsAll } from './useItemTipsAll';

const by = (id: string, followerCount: number, ...texts: string[]) => ({
  userId: id,
  followerCount,
  comments: texts.map((text) => ({
    _id: text,
    comment: text,
    commentSourceUser: { _id: id },
    commentedOnObject: { _id: 'i', rating: 2 },
  })),
});

test('puts followed people first, then sorts by number of followers, and puts ratings without text last', () => {
  session.user = { _id: 'me', following: ['shy', 'known'] } as User;
  const people = [
    by('star', 99_999, 'a'),
    by('me', 5, 'mine'),
    by('shy', 0, 'b', 'c'),
    by('small', 3, 'd'),
    by('known', 2, 'e'),
  ];
  const ratings = [
    { sourceUser: { _id: 'known' }, rating: 5, comment: { _id: 'e' } },
    { sourceUser: { _id: 'quiet' }, rating: 4 },
    { sourceUser: { _id: 'me' }, rating: 1 },
    { sourceUser: { _id: 'none' }, rating: null },
  ];
  const tips = rankTips(people, ratings).map(({ _id, rating }) => [_id, rating]);
  expect(tips).toEqual([['e', 5], ['b', 2], ['c', 2], ['a', 2], ['d', 2], ['quiet', 4]]); // prettier-ignore
});

test.each(['b', 'answer'])('puts a review first if a link leads to it or to a reply to it: %s', (wanted) => {
  const known = by('ben', 1, 'a', 'b', 'c').comments.map((tip) =>
    tip._id === 'b' ? { ...tip, replies: [{ _id: 'answer' }] } : tip,
  );
  const film = { _id: 'f', thirdPartyId: '7', categories: ['Movies'] };
  const { result } = renderHook(() => useItemTipsAll(film, { known, wanted, ratings: [] }), {
    wrapper: StoreProvider,
  });
  expect(result.current.rows.map(({ _id }) => _id)).toEqual(['b', 'a', 'c']);
});
