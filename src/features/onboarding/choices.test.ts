import type { Item } from '@/core/types';
import { newPhone, phone } from '@/test/phone';

jest.mock('@/platform/keyValueStore', () => jest.requireActual('@/test/phone'));
jest.mock('@/platform/secretStore', () => jest.requireActual('@/test/phone'));
jest.mock('@/api/HashtagService', () => ({ HashtagService: { follow() {}, unfollow() {} } }));

const film: Item = { thirdPartyId: '550', title: 'Heat', categories: ['Movies'] };
const show: Item = { thirdPartyId: '550', title: 'The Wire', categories: ['Shows'] };

/** Simulates an app start with a signed-in user. */
async function start(userId = 'ann') {
  jest.resetModules();
  const { session } = require('@/session/session') as typeof import('@/session/session');
  session.setUser({ _id: userId, streamingServices: ['Netflix'] });
  const { choices } = require('./choices') as typeof import('./choices');
  await choices.restored;
  return choices;
}
const written = () => new Promise((resolve) => setTimeout(resolve, 20));
const genre = (choices: Awaited<ReturnType<typeof start>>, name: string) =>
  choices.getGenresForCategory('TV & Movies').find((one) => one.name === name)!;
const offered = (choices: Awaited<ReturnType<typeof start>>) =>
  choices.getGenresForCategory('TV & Movies').map(({ name }) => name);

beforeEach(newPhone);
afterEach(written);

test('restores the choices after a restart, but only for the same user', async () => {
  const before = await start();
  for (const name of ['Comedy', 'Dark Comedy', 'Comedy']) before.onGenreSelect(genre(before, name), 'TV & Movies');
  const pills = offered(before);
  before.addSelection(show);
  before.addSelection(film);
  before.onStreamingServiceSelect('Hulu');
  before.setAbout({ name: 'Ann Lee' });
  await written();

  const after = await start();
  expect(after.about).toEqual({ name: 'Ann Lee' });
  expect(after.getActiveGenresForCategory('TV & Movies')).toEqual(['Dark Comedy']);
  expect(offered(after)).toEqual(pills);
  expect(after.getSelectedItemsForCategory('TV & Movies')).toEqual([show, film]);
  expect(after.selectedStreamingServices).toEqual(['Netflix', 'Hulu']);

  const other = await start('ben');
  expect([other.getActiveGenresForCategory('TV & Movies'), other.getSelectedItemsForCategory('TV & Movies')]).toEqual([
    [],
    [],
  ]);
});

test('discards only the corrupt parts of stored choices', async () => {
  const item = show;
  const kept = {
    userId: 'ann',
    about: { birthYear: 'long ago', phone: 5, gender: 'female' },
    categories: 5,
    genres: { Books: ['Magic', null], Podcasts: 3 },
    picks: [null, { item }, {}],
  };
  phone.plain.set('onboarding.choices', JSON.stringify(kept));
  const choices = await start();
  expect(choices.about).toEqual({ gender: 'female' });
  expect(choices.getActiveGenresForCategory('Books')).toEqual(['Magic']);
  expect(choices.getSelectedItemsForCategory('TV & Movies')).toEqual([show]);

  phone.plain.set('onboarding.choices', JSON.stringify({ ...kept, about: 'rubbish', genres: null, services: {} }));
  const others = await start();
  expect(others.getSelectedItemsForCategory('TV & Movies')).toEqual([show]);
  expect(others.selectedStreamingServices).toEqual(['Netflix']);
});

test('keeps the picks for a category that is still locked after the setup', async () => {
  const choices = await start();
  const { session } = require('@/session/session') as typeof import('@/session/session');
  const bus = require('@/core/EventEmitterManager') as typeof import('@/core/EventEmitterManager');
  choices.addSelection(film);
  choices.addSelection({ thirdPartyId: '7', title: 'Emma', categories: ['Books'] });
  session.setUser({ ...session.user, interestProfile: { Books: [] } });
  bus.EventEmitterManager.emit(null, 'welcomeComplete');
  expect(['TV & Movies', 'Books'].map(choices.getSelectedItemsForCategory)).toEqual([[film], []]);
});

test('distinguishes a film and a show with the same id', async () => {
  const choices = await start();
  choices.addSelection(film);
  expect([choices.isItemSelected(film), choices.isItemSelected(show)]).toEqual([true, false]);
  choices.removeSelection(show);
  expect(choices.getSelectedItemsForCategory('TV & Movies')).toEqual([film]);
});

test("offers a genre's subgenres once, and keeps them when the genre is deselected", async () => {
  const choices = await start();
  const fresh = (name: string) => {
    const before = offered(choices);
    choices.onGenreSelect(genre(choices, name), 'TV & Movies');
    return offered(choices).filter((one) => !before.includes(one)).length;
  };
  expect([fresh('Comedy'), fresh('Romance'), fresh('Comedy')]).toEqual([7, 1, 0]);
  expect(choices.getActiveGenresForCategory('TV & Movies')).toEqual(['Romance']);
});

test('merges unsaved changes to the streaming services with changes from another device', async () => {
  const choices = await start();
  const { session } = require('@/session/session') as typeof import('@/session/session');
  const save = (services: readonly string[]) => {
    session.setUser({ ...session.user, streamingServices: [...services] });
    choices.markServicesSaved(services);
  };
  choices.onStreamingServiceSelect('Netflix');
  const chosen = choices.selectedStreamingServices;
  choices.onStreamingServiceSelect('Hulu');
  save(chosen); // the response to an earlier selection
  expect(choices.selectedStreamingServices).toEqual(['Hulu']);
  session.setUser({ ...session.user, streamingServices: ['Max'] });
  expect(choices.selectedStreamingServices).toEqual(['Max', 'Hulu']);
  save(choices.selectedStreamingServices);
  session.setUser({ ...session.user, streamingServices: ['Max'] });
  expect(choices.selectedStreamingServices).toEqual(['Max']);
});

test('keeps following a hashtag that another selected genre also has', async () => {
  const choices = await start();
  const { HashtagService } = require('@/api/HashtagService') as typeof import('@/api/HashtagService');
  const unfollow = jest.spyOn(HashtagService, 'unfollow');
  const toggle = (category: string) =>
    choices.onGenreSelect(
      choices.getGenresForCategory(category).find(({ name }) => name === 'Comedy')!,
      category,
    );
  for (const category of ['TV & Movies', 'Books', 'Books']) toggle(category);
  expect(unfollow).not.toHaveBeenCalled();
  toggle('TV & Movies');
  expect(unfollow).toHaveBeenCalledWith({ _id: 'comedy', name: 'comedy' });
});
