import { ItemService } from '@/api/ItemService';
import { promptQueue } from '@/nav/promptQueue';
import { phase } from '@/session/phase';
import { session } from '@/session/session';
import { permissionFlows } from './permissionFlows';
import { permissionPrompts } from './permissionPrompts';

test('offers notifications for a returning series once, but not during the setup', async () => {
  session.begin('token');
  jest.spyOn(permissionFlows, 'isAuthorized').mockImplementation((callback) => void callback(false));
  jest
    .spyOn(ItemService, 'getItemByThirdPartyId')
    .mockImplementation((_id, _category, done) => done?.(null, { status: 'Returning Series' }));
  const offers = jest.spyOn(promptQueue, 'showInTurn').mockReturnValue();
  const recommend = () => permissionPrompts.handleNotificationPermission({ thirdPartyId: '1', categories: ['Shows'] });

  phase.enter('setUp');
  await recommend();
  expect(offers).not.toHaveBeenCalled();
  phase.enter('main');
  await recommend();
  await recommend();
  expect(offers).toHaveBeenCalledTimes(1);
});
