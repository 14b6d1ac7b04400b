import { EventEmitterManager } from '@/core/EventEmitterManager';
import { FeedbackReport } from '@/core/models/FeedbackReport';
import type { Ask, Suggestion } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { byVotes, suggestionsOf } from '@/records/suggestions';
import { comments, resetRecords, suggestions } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';

const { askStore: store } = globalRootStore;
const voters = (count: number) => Array.from({ length: count }, (_, at) => ({ _id: `u${at}` }));
const suggestion = (_id: string, votes = 0, more?: Partial<Suggestion>): Suggestion => ({
  _id,
  parentAsk: 'a',
  likes: voters(votes),
  ...more,
});
const ask = (_id: string, more: Partial<Ask> = {}): Ask => ({ _id, owner: 'ben', categories: ['Books'], ...more });
const ids = () => byVotes(suggestionsOf(store.getStoredAskById('a')!)).map(({ _id }) => _id);
const titles = (asks: readonly Ask[]) => asks.map(({ _id }) => _id).join(' ');

beforeEach(() => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  resetRecords();
});

test('adds live suggestions and votes to the stored ask, one vote per user', async () => {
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

test('replaces a withdrawn suggestion when another user suggests the same item', () => {
  const dune = { categories: ['Books'], thirdPartyId: 'dune' };
  const withdrawn = suggestion('s1', 1, { itemInfo: { ...dune, _id: 'of ben' } });
  store.updateAsk(ask('a', { suggestions: [withdrawn, suggestion('s2')] }));
  store.onSuggest(suggestion('s9', 4, { itemInfo: { ...dune, _id: 'of cleo' } }), { _id: 'a' });
  expect(suggestionsOf(store.getStoredAskById('a')!)).toMatchObject([{ _id: 's9', likes: voters(4) }, { _id: 's2' }]);
});

test('keeps live suggestions that a slightly older response lacks, but not withdrawn ones', async () => {
  const live = [1, 2, 3, 4].map((at) => suggestion(`s${at}`, 1, { createdAt: `2026-12-0${at}` }));
  const held = { _id: 'a', owner: 'ben', suggestions: live };
  const older = { ...held, askText: 'Why?', lastUpdateDate: '2026-12-03', suggestions: live.slice(0, 2) };
  fakeServer({ ask: held }, { ask: older });
  await store.fetchRemoteAskById('a');
  expect(await store.fetchRemoteAskById('a')).toMatchObject({ askText: 'Why?' });
  expect(ids()).toEqual(['s1', 's2', 's4']);
});

test('adds a new suggestion from a response that lacks several withdrawn ones', async () => {
  const before = [1, 2, 3].map((at) => suggestion(`s${at}`, 1, { createdAt: `2026-12-0${at}` }));
  const added = suggestion('s4', 1, { createdAt: '2026-12-04' });
  const held = { _id: 'a', owner: 'ben', suggestions: before };
  fakeServer({ ask: held }, { ask: { ...held, lastUpdateDate: '2026-12-05', suggestions: [before[0], added] } });
  await store.fetchRemoteAskById('a');
  await store.fetchRemoteAskById('a');
  expect(ids()).toEqual(['s1', 's4']);
});

test.each([
  ['page', (found: Ask) => ({ ask: found }), () => store.loadAsk('a')],
  ['list', (found: Ask) => ({ feed: { data: [found] } }), () => store.fetchAsksForCategory('Books')],
])("keeps a vote when the response for the ask's %s predates it", async (_, replyWith, load) => {
  const older = ask('a', { suggestions: [suggestion('s1', 1)] });
  store.updateAsk(older);
  let respond = (_reply: object) => {};
  fakeServer(new Promise<object>((resolve) => void (respond = resolve)));
  const loading = load();
  suggestions.change(suggestion('s1'), { show: { likes: voters(2) }, send: (done) => done() });
  respond(replyWith(older));
  await loading;
  expect(suggestions.get('s1')?.likes).toHaveLength(2);
});

test('ignores a response after the session has changed, and sends a new request for the next user', async () => {
  const asked = fakeServer({ ask: { _id: 'a', owner: 'ben' } });
  void store.fetchRemoteAskById('a');
  store.reset();
  session.begin('other');
  for (let steps = 0; steps < 5; steps++) await settled();
  expect(store.getStoredAskById('a')).toBeUndefined();
  expect(await store.fetchRemoteAskById('a')).toMatchObject({ owner: 'ben' });
  expect(asked).toHaveLength(2);
});

test('keeps known suggestions when a feed has only their ids or invalid data', () => {
  const owner = { _id: 'ben', firstName: 'Ben' };
  store.updateAsk(ask('a', { owner, suggestions: [suggestion('s1', 1)] }));
  const rows = [null, 'a', { _id: 'x' }, { _id: 'b', owner: 'ben', categories: null, suggestions: 'none' }];
  store.updateAsks([...rows, ask('a', { suggestions: ['s1'] })] as Ask[]);
  expect(store.getStoredAskById('a')).toMatchObject({ owner });
  expect(ids()).toEqual(['s1']);
  expect(titles(store.getAsksForCategory('Books'))).toBe('a');
});

test('lists the open asks of each category, newest first, and the user’s own separately', () => {
  const filmed = ['Movies', 'Shows'];
  store.updateAsks([
    ask('old', { createDate: '2027-01-01' }),
    ask('new', { createDate: '2027-01-02', intent: { genres: ['Fantasy'] } }),
    ask('ended', { open: false }),
    ask('film', { categories: filmed }),
    ask('mine', { owner: { _id: 'ann' }, lastUpdateDate: '2027-01-01' }),
    ask('mine too', { owner: 'ann', lastUpdateDate: '2027-01-03' }),
    ask('starter', { owner: 'ann', seedy: true }),
  ]);
  const found = {
    Books: titles(store.getAsksForCategory('Books')),
    Fantasy: titles(store.getAsksForCategoryAndGenre('Books', 'Fantasy')),
    'TV & Movies': titles(store.getAsksForCategory('TV & Movies')),
    All: titles(store.getAsksForCategory('All')),
    mine: titles(store.getMyAsksForCategory('Books')),
  };
  expect(found).toEqual({ Books: 'new old', Fantasy: 'new', 'TV & Movies': 'film', All: '', mine: 'mine too mine' });
});

test('removes asks that have ended when it reloads a category', async () => {
  store.updateAsks([ask('open'), ask('ended'), ask('film', { categories: ['Movies'] })]);
  fakeServer({ feed: { data: [ask('new'), ask('open')] } }, { feed: { data: [] } });
  await store.fetchAsksForCategory('Books');
  expect(titles(store.getAsksForCategory('Books'))).toBe('open new');
  expect(titles(store.getAsksForCategory('TV & Movies'))).toBe('film');
  await store.fetchAsksForCategory('Books');
  expect(titles(store.getAsksForCategory('Books'))).toBe('');
});

test('removes asks that have ended even if they were displayed from the device during the request', async () => {
  fakeServer({ feed: { data: [ask('open')] } });
  const loading = store.fetchAsksForCategory('Books');
  store.updateAsks([ask('open'), ask('ended')]);
  await loading;
  expect(titles(store.getAsksForCategory('Books'))).toBe('open');
});

test('removes asks that have ended when it reloads a genre, but keeps those that only moved to another genre', async () => {
  const intent = { genres: ['Fantasy'] };
  store.updateAsks(['open', 'ended', 'moved'].map((id) => ask(id, { intent })));
  const moved = ask('moved', { intent: { genres: ['Horror'] } });
  fakeServer({ asks: [ask('open', { intent })] }, { feed: { data: [ask('open', { intent }), moved] } });
  await store.fetchAsksForCategoryAndGenre('Books', 'Fantasy');
  await settled();
  expect(titles(store.getAsksForCategoryAndGenre('Books', 'Fantasy'))).toBe('open');
  expect(titles(store.getAsksForCategory('Books'))).toBe('open moved');
});

test("doesn't list an ask that was loaded only for its page, because its owner may be muted", async () => {
  store.updateAsks([ask('listed')]);
  fakeServer({ ask: ask('opened') });
  await store.fetchRemoteAskById('opened');
  expect(titles(store.getAsksForCategory('Books'))).toBe('listed');
});

test.each(['mute_user', 'mute_category_for_user'])('hides a user’s asks after "%s"', (actionType) => {
  store.updateAsks([ask('his'), ask('hers', { owner: 'cleo' })]);
  const report = new FeedbackReport({ user: { _id: 'ben' }, reportedCategory: 'Books' });
  EventEmitterManager.emit(null, 'PreferenceService.updated', { report, actionType });
  expect(titles(store.getAsksForCategory('Books'))).toBe('hers');
  EventEmitterManager.emit(null, 'PreferenceService.updated');
  expect(store.getAsksForCategory('Books')).toHaveLength(2);
});

test('reopens an ask if the server rejects closing it', async () => {
  store.updateAsk(ask('a', { owner: 'ann', open: true }));
  fakeServer({ error: { code: 1000 } });
  store.closeAsk('a');
  expect(store.getStoredAskById('a')).toMatchObject({ open: false });
  await settled();
  expect(store.getStoredAskById('a')).toMatchObject({ open: true });
});

test("adds a suggestion to an ask from a feed that isn't stored yet", async () => {
  fakeServer({ suggestion: suggestion('s1') });
  store.suggest(ask('a', { suggestions: [suggestion('s0', 1)] }), { _id: 'dune', title: 'Dune' }, () => {});
  await settled();
  expect(ids()).toEqual(['s0', 's1']);
});

test('keeps an ask closed when the response to an earlier edit arrives late', async () => {
  store.updateAsk(ask('a', { owner: 'ann', open: true }));
  let respond = () => {};
  const edited = { ask: ask('a', { askText: 'New', open: true }) };
  fakeServer(new Promise((resolve) => (respond = () => resolve(edited))), { ask: ask('a', { open: false }) });
  const edit = store.editAsk({ askId: 'a', askText: 'New' });
  store.closeAsk('a');
  await settled();
  respond();
  expect((await edit).ask).toMatchObject({ askText: 'New', open: false });
  await settled();
  expect(store.getStoredAskById('a')).toMatchObject({ askText: 'New', open: false });
});

test('keeps a comment that the user has liked while a vote for its suggestion was being sent', async () => {
  const comment = { _id: 'c1', likes: [] };
  let respond = () => {};
  const reply = { suggestion: { ...suggestion('s1'), comments: [comment] } };
  fakeServer(new Promise((resolve) => (respond = () => resolve(reply))));
  store.suggest(ask('a'), { _id: 'dune', title: 'Dune' }, () => {});
  comments.applyOptimistically(comment, { likes: ['ann'] })(true);
  respond();
  await settled();
  expect(comments.get('c1')).toMatchObject({ likes: ['ann'] });
});
