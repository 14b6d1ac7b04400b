import { OnboardingManager } from '@/features/account/OnboardingManager';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { offerGroup } from './offerGroup';

test('offers the next group once the user has answered an invitation', async () => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  const offer = jest.spyOn(OnboardingManager, 'checkPrivateGroupJoinPromptStatus').mockImplementation(() => {});
  const [sunday, heists] = [{ _id: 'sunday' }, { _id: 'heists' }];
  const groups = [
    { club: sunday, invitedBy: 'maya' },
    { club: heists, invitedBy: 'dov' },
  ];
  OnboardingManager.setPrivateGroupJoinPromptComplete({ club: sunday });
  const asked = fakeServer({ groups }, { clubs: heists }, { user: { _id: 'dov' } });
  offerGroup('Screenplay', () => true);
  while (asked.length < 3) await settled();
  await settled();
  expect(offer.mock.calls.map(([{ club, user }]) => [club, user])).toEqual([[heists, { _id: 'dov' }]]);
});
