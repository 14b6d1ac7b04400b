import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { permissions } from '@/platform/permissions';
import type { ShareRequest } from './request';

/** Asks for permission to read the contacts, and then opens the screen to invite them. */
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
