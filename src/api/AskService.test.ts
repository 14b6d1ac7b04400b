import { EventEmitterManager } from '@/core/EventEmitterManager';
import { deviceInfo } from '@/platform/deviceInfo';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { AskService } from './AskService';
import type { NewAsk } from './routes/asks';

const emit = jest.spyOn(EventEmitterManager, 'emit');
const setCurrentUser = jest.spyOn(accountState, 'setCurrentUser');
const saveCurrentUser = jest.spyOn(accountState, 'saveCurrentUser');
const old = { _id: 'a1', askText: 'Old', open: true };
const draft: NewAsk = {
  askText: 'What now?',
  categories: ['Books'],
  networkType: 'korvanta',
  mentions: [],
  veskItUp: false,
};

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(deviceInfo, 'bundleId').mockReturnValue('com.korvanta');
  session.begin('token');
  session.setUser({ _id: 'ann', asks: [old] });
});

test.each([
  ['the whole community', { networkUsers: ['bob'], poll: true }, {}],
  ['chosen people', { networkType: 'users', networkUsers: ['bob'] }, { networkType: 'users', networkUsers: ['bob'] }],
  ['a place without coordinates', { geoLocation: { coordinates: [] }, displayLocation: 'Here' }, {}],
])('sends only the relevant fields of an ask to %s', async (_, fields, sent) => {
  const asked = fakeServer({ ask: { _id: 'a2' } });
  AskService.create({ ...draft, ...fields }, jest.fn());
  await settled();
  expect(asked[0]?.body).toEqual({ ask: { owner: 'ann', ...draft, ...sent } });
  expect(setCurrentUser).toHaveBeenCalledWith({ asks: [{ _id: 'a2' }, old] });
});

test.each([
  ['one of the user’s asks', 'a1', false, 1],
  ['an ask that is not in the user’s record', 'a9', true, 0],
])('closes %s', async (_, _id, open, saves) => {
  fakeServer({ ask: { _id, open: false, askText: 'Changed elsewhere' } });
  AskService.closeAsk(_id, jest.fn());
  await settled();
  expect(session.user.asks).toEqual([{ ...old, open }]);
  expect(saveCurrentUser).toHaveBeenCalledTimes(saves);
  expect(emit.mock.calls).toEqual([[null, 'ask.REFRESH']]);
});
