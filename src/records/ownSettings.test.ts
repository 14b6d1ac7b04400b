import { PreferenceService } from '@/api/PreferenceService';
import { UserService } from '@/api/UserService';
import { AuthManager } from '@/features/account/AuthManager';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { ownSettings } from './ownSettings';

const later = () => {
  let come!: (reply: object) => void;
  const reply = new Promise<object>((resolve) => (come = resolve));
  return { reply, come };
};

const exclude = (service: string) =>
  ownSettings.change({
    show: ({ todaySettings }) => ({
      todaySettings: { excludedStreamingServices: [...(todaySettings?.excludedStreamingServices ?? []), service] },
    }),
    send: (done, { todaySettings }) =>
      PreferenceService.excludeServices([...(todaySettings?.excludedStreamingServices ?? []), service], ({ error }) =>
        done(error),
      ),
  });
const excluded = () => ownSettings.shown.todaySettings?.excludedStreamingServices;

beforeEach(() => {
  accountState.setCurrentUser = AuthManager.setCurrentUser;
  session.begin('token');
  session.setUser({ _id: 'ann', isPrivate: false, todaySettings: { excludedStreamingServices: [] } });
});
afterEach(() => session.end());

test('leaves a rejected entry out of the next request for the same list', async () => {
  const asked = fakeServer({ error: { code: 1, message: 'No.' } }, {});
  exclude('hulu');
  exclude('netflix');
  expect(excluded()).toEqual(['hulu', 'netflix']);
  for (let steps = 0; steps < 4; steps++) await settled();
  expect(asked.map(({ body }) => body)).toEqual([{ services: ['hulu'] }, { services: ['netflix'] }]);
  expect([excluded(), session.user.todaySettings?.excludedStreamingServices]).toEqual([['netflix'], ['netflix']]);
});

test('keeps a change when an older response arrives after it', async () => {
  const [record, change] = [later(), later()];
  fakeServer(record.reply, change.reply, { user: { _id: 'ann', firstName: 'Ann', isPrivate: true } });
  AuthManager.refreshCurrentUser();
  ownSettings.change({
    show: { isPrivate: true },
    send: (done) => UserService.markProfilePrivate(({ error }) => done(error)),
  });
  change.come({ success: true });
  await settled();
  await settled();
  record.come({ user: { _id: 'ann', isPrivate: false } });
  await settled();
  await settled();
  expect([session.user.firstName, session.user.isPrivate, ownSettings.shown.isPrivate]).toEqual(['Ann', true, true]);
});

test('starts with fresh settings for the next user while a change is pending', async () => {
  const change = later();
  fakeServer(change.reply);
  exclude('hulu');
  session.end();
  session.begin('other');
  session.setUser({ _id: 'ben', todaySettings: { excludedStreamingServices: ['apple'] } });
  expect(excluded()).toEqual(['apple']);
  change.come({});
  await settled();
  await settled();
  expect(excluded()).toEqual(['apple']);
});
