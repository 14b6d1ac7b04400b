import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { UserService } from '../UserService';

beforeEach(() => {
  session.begin('token');
  session.setUser({ _id: 'ann', settings: [{ name: 'a', value: true }] });
});

test.each([
  [['Drama'], [['/api/users/update/genre/ann/screenplay', { userSelectedGenre: ['Drama'] }]]],
  [
    ['Heists'],
    [
      ['/api/users/update/sub/genres', { category: 'Screenplay', subGenres: ['Heists'] }],
      ['/api/users/update/genre/ann/screenplay', { userSelectedGenre: [] }],
    ],
  ],
])('separates genres from subgenres: %j', (names, requests) => {
  const asked = fakeServer();
  UserService.updateAllUserGenres({ 'TV & Movies': Object.fromEntries(names.map((name) => [name, true])), Books: {} });
  expect(asked.map(({ path, body }) => [path, body])).toEqual(requests);
});

test('removes the last subgenre from the server too', () => {
  const asked = fakeServer();
  for (const names of [['Comedy', 'Dark Comedy'], ['Comedy'], ['Comedy']])
    UserService.updateUserGenres('Screenplay', names);
  const sent = asked.flatMap(({ body }) => ('subGenres' in (body as object) ? [body] : []));
  expect(sent).toEqual([
    { category: 'Screenplay', subGenres: ['Dark Comedy'] },
    { category: 'Screenplay', subGenres: [] },
  ]);
});

test('removes subgenres that were selected in an earlier run of the app', () => {
  session.setUser({ _id: 'ann', userSelectedSubGenre: { Movies: ['Heists'], Books: [] } });
  const asked = fakeServer();
  for (const category of ['Screenplay', 'Books']) UserService.updateUserGenres(category, ['Comedy']);
  expect(asked[0]!.body).toEqual({ category: 'Screenplay', subGenres: [] });
  expect(asked).toHaveLength(3);
});

test('changes a setting only after the server has accepted it', async () => {
  const settings = [{ name: 'a', value: false }];
  fakeServer({ error: { code: 1 } }, { user: { _id: 'ann', settings } });
  const done = jest.fn();
  UserService.updateSetting('a', false, done);
  await settled();
  expect([done.mock.calls, session.user.settings]).toEqual([[], [{ name: 'a', value: true }]]);
  UserService.updateSetting('a', false, done);
  await settled();
  expect([done.mock.calls, session.user.settings]).toEqual([[[settings]], settings]);
});
