import { ClubsService } from '@/api/ClubsService';
import { navigate } from '@/nav/navigationRef';
import { openGroup } from './groupLook';

jest.mock('@/nav/navigationRef', () => ({ ...jest.requireActual('@/nav/navigationRef'), navigate: jest.fn() }));

test('opens a private group without waiting long for the check of the membership', async () => {
  jest.useFakeTimers();
  let answer = (_isMember: boolean) => {};
  jest.spyOn(ClubsService, 'verifyMember').mockImplementation((_group, done) => void (answer = done));
  void openGroup({ _id: 'g1', isPrivate: true }, { color: 'red' });
  await jest.advanceTimersByTimeAsync(1000);
  const params = expect.objectContaining({ club: { _id: 'g1', isPrivate: true }, verified: undefined });
  expect(jest.mocked(navigate).mock.calls).toEqual([['ClubDetail', params]]);
  answer(true);
  await jest.advanceTimersByTimeAsync(1000);
  expect(navigate).toHaveBeenCalledTimes(1);
});
