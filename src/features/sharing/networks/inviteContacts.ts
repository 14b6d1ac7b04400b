import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { permissions } from '@/platform/permissions';
import type { ShareRequest } from './request';

export async function inviteContacts({ club, callback }: ShareRequest) {
  const isGranted = (await permissions.request('contacts')) === 'granted';
  callback?.();
  if (isGranted) return push('GroupCreationInviteContacts', { club });
  overlays.alert(
    'Allow Access To Contacts',
    'We need access to your contacts to invite your friends to your group',
    [{ text: 'Open Settings', onPress: () => void overlays.openAppSettings() }],
    { cancelable: true },
  );
}
