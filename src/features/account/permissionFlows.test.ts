import { NotificationManager } from '@/app/push/NotificationManager';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { dialogs } from '@/platform/dialogs';
import { permissions } from '@/platform/permissions';
import { push } from '@/platform/push';
import { session } from '@/session/session';

let registered: (result: { token: string }) => void;
let failed: (error: unknown) => void;
let granted = true;

/** How the platform responds to a permission request. */
const platform = {
  grants: async () => registered({ token: 't' }),
  'refuses, yet gives a token': async () => ((granted = false), registered({ token: 't' })),
  'refuses and gives none': async () => ((granted = false), failed({ code: 'denied' })),
  'has no tokens': async () => failed({ code: 3010 }),
  breaks: async () => Promise.reject(new Error('broken')),
};

jest.spyOn(push, 'setHandlers').mockImplementation((one, other) => {
  registered = one;
  failed = other;
});
const request = jest.spyOn(push, 'requestPermissions');
jest.spyOn(permissions, 'check').mockImplementation(async () => (granted ? 'granted' : 'denied'));
const alert = jest.spyOn(dialogs, 'alert').mockImplementation((_title, _message, buttons) => buttons![0]!.onPress!());

beforeAll(() => NotificationManager.initialize());
beforeEach(() => {
  granted = true;
  alert.mockClear();
});

test.each([
  ['grants', true, 0],
  ['refuses, yet gives a token', false, 1],
  ['refuses and gives none', false, 1],
  ['has no tokens', false, 0],
  ['breaks', false, 0],
] as const)('calls back once after a permission request: the platform %s', async (what, answer, alerts) => {
  request.mockImplementation(platform[what]);
  const answers: boolean[] = [];
  await new Promise<void>((resolve) => {
    NotificationManager.initiateRequestPermissionFlowWithBackup('Ask', (yes) => {
      answers.push(yes);
      resolve();
    });
  });
  registered({ token: 'again' }); // as happens when the next session starts
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect([answers, alert.mock.calls.length]).toEqual([[answer], alerts]);
});

test('calls back for each of two concurrent requests, and asks the system again only for a later request', async () => {
  request.mockClear().mockResolvedValue();
  const ask = (where: string) =>
    new Promise((resolve) => NotificationManager.initiateRequestPermissionFlow(where, resolve));
  const both = Promise.all([ask('Onboarding'), ask('Ask')]);
  registered({ token: 't' });
  expect(await both).toEqual([true, true]);
  await NotificationManager.requestPermissions();
  expect(request).toHaveBeenCalledTimes(2);
});

test("doesn't call back for the previous user's request after a sign-out", async () => {
  request.mockResolvedValue();
  const called: string[] = [];
  const ask = (who: string) => NotificationManager.initiateRequestPermissionFlow('Ask', () => called.push(who));
  session.begin('one');
  ask('one');
  session.end();
  session.begin('two');
  ask('two');
  registered({ token: 't' });
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect(called).toEqual(['two']);
  session.end();
});

test('registers the device once the user has allowed notifications in the system settings', async () => {
  const register = jest.spyOn(push, 'register').mockImplementation(() => registered({ token: 't' }));
  session.setUser({ ...session.user, _id: 'cleo' });
  const comeBack = async () => {
    EventEmitterManager.emit(null, Constants.APP_EVENTS.RESUME);
    await new Promise((resolve) => setTimeout(resolve, 10));
    return register.mock.calls.length;
  };
  granted = false;
  expect(await comeBack()).toBe(0);
  granted = true;
  expect([await comeBack(), await comeBack()]).toEqual([1, 1]);
  session.end();
});
