import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { areNotificationsOff, setNotifications } from './notifications';

test('turns notifications off optimistically, and back on if the server rejects the change', async () => {
  session.begin('token');
  session.setUser({ _id: 'ann', disabledClubNotifications: ['porch'] });
  const club = { _id: 'cellar' };
  const asked = fakeServer({ error: { code: 1, message: 'Not today.' } }, { user: { _id: 'ann' } });
  setNotifications(club, false, 'Edit Group');
  expect(areNotificationsOff(club)).toBe(true);
  await settled();
  expect(areNotificationsOff(club)).toBe(false);

  setNotifications(club, false, 'Edit Group');
  await settled();
  expect([asked.length, areNotificationsOff(club)]).toEqual([2, true]);
});
