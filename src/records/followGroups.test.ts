import type { Ask, Club } from '@/core/types';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { followGroups } from './followGroups';
import { asks } from './tables';

const inGroup = (_id: string, isPrivate: boolean): Ask => ({ _id, club: { _id, isPrivate } as Club });

test('removes the posts of a private group that the user has left, but not at sign-out', async () => {
  session.begin('token');
  session.setUser({ _id: 'ann', clubs: ['open', 'secret', 'other'] });
  const stop = followGroups();
  for (const ask of [inGroup('open', false), inGroup('secret', true), inGroup('other', true)]) asks.upsert(ask);
  const band = '/api/feed/discovery/trending/lists/books';
  await CacheManager.setItem(band, { title: 'Hot lists', data: [{ _id: 'list' }] });
  session.setUser({ ...session.user, clubs: ['other'] });
  expect(asks.all.map(({ _id }) => _id)).toEqual(['open', 'other']);
  expect(await CacheManager.getItemWithPromise(band)).toBeNull();
  session.setUser({ _id: 'ben', clubs: [] });
  expect(asks.all).toHaveLength(2);
  stop();
});
