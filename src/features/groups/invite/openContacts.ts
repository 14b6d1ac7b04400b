import type { Club } from '@/core/types';
import { push, replace } from '@/nav/navigationRef';
import { dialogs } from '@/platform/dialogs';
import { links } from '@/platform/links';
import { permissions } from '@/platform/permissions';

/** Opens the contact picker, or the page that asks for permission if the app can't read the contacts yet. */
export async function openContacts(club: Club) {
  const isAllowed = (await permissions.check('contacts')) === 'granted';
  push(isAllowed ? 'GroupCreationInviteContacts' : 'GroupCreationInvitePrompt', { club, editMode: true });
}

/** Asks for permission to read the contacts. If granted, replaces the current page with the contact picker. */
export async function requestContacts(params: { club?: Club; editMode?: boolean }) {
  const status = await permissions.request('contacts');
  if (status === 'granted') return replace('GroupCreationInviteContacts', params);
  // Browsers have no address book, so there is nothing to allow.
  if (status === 'unavailable') {
    const others = 'Browsers can’t read your contacts. Go back to invite your followers or share a link.';
    return dialogs.alert('Contacts not available', others, [{ text: 'OK' }]);
  }
  const text = 'We need access to your contacts to invite your friends to your group';
  dialogs.alert('Allow Access To Contacts', text, [
    { text: 'Open Settings', onPress: () => void links.openSettings() },
    { text: 'Cancel', style: 'cancel' },
  ]);
}
