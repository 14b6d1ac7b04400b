import type { Suggestion } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { byVotes, suggestionsOf } from '@/records/suggestions';
import { resetRecords } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer } from '@/test/fakeServer';

const { askStore: store } = globalRootStore;
const voters = (count: number) => Array.from({ length: count }, (_, at) => ({ _id: `u${at}` }));
const suggestion = (_id: string, votes = 0): Suggestion => ({ _id, parentAsk: 'a', likes: voters(votes) });
const ids = () => byVotes(suggestionsOf(store.getStoredAskById('a')!)).map(({ _id }) => _id);

beforeEach(() => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  resetRecords();
});

test('what others suggest and like shows in the held ask, the most liked first', async () => {
  fakeServer({ ask: { _id: 'a', owner: { _id: 'ben' }, suggestions: [suggestion('s0'), suggestion('s2', 2)] } });
  const held = await store.fetchRemoteAskById('a');
  expect(ids()).toEqual(['s2', 's0']);
  store.onSuggest(suggestion('s3', 3), { _id: 'a' });
  store.onUpvote({ _id: 'cleo' }, 's2');
  store.onUpvote({ _id: 'dora' }, 's2');
  store.onUpvote({ _id: 'dora' }, 's2');
  expect(ids()).toEqual(['s2', 's3', 's0']);
  expect(store.getStoredAskById('a')).toBe(held);
});

test('an answer that is a little behind takes nothing away that came live', async () => {
  const live = [1, 2, 3, 4].map((at) => suggestion(`s${at}`));
  const ask = { _id: 'a', owner: 'ben', suggestions: live };
  fakeServer({ ask }, { ask: { ...ask, askText: 'Why?', suggestions: live.slice(2) } });
  await store.fetchRemoteAskById('a');
  expect(await store.fetchRemoteAskById('a')).toMatchObject({ askText: 'Why?' });
  expect(ids()).toHaveLength(4);
});

test('an answer after a change of session is dropped', async () => {
  fakeServer({ ask: { _id: 'a', owner: 'ben' } });
  const answer = store.fetchRemoteAskById('a');
  session.begin('other');
  expect(await answer).toBeNull();
  expect(store.getStoredAskById('a')).toBeUndefined();
});
