import { useEffect, useRef, useState } from 'react';
import { track } from '@/core/analytics';
import { useStable } from '@/core/useStable';
import { useRetryOnReturn } from '@/nav/useReturn';
import { dialogs } from '@/platform/dialogs';
import { links } from '@/platform/links';
import { permissions } from '@/platform/permissions';
import { useAddressBook } from '../addressBook';

const location = 'InviteView';

const askForSettings = () =>
  dialogs.alert(
    'Allow Korvanta to access your contacts',
    'Open your phone settings and allow Korvanta to access your Contacts.\n\nThen come back!',
    [{ text: 'Maybe Later' }, { text: 'Open Settings', style: 'cancel', onPress: () => void links.openSettings() }],
    { cancelable: false },
  );

/**
 * Provides the address book and a function that asks for access to it. If access has already been granted, reads the
 * address book immediately.
 */
export function useContactAccess() {
  const [access, setAccess] = useState<'granted' | 'missing' | 'unavailable'>('missing');
  const { read, ...book } = useAddressBook();

  const isStarted = useRef(false);
  const start = useStable(() => {
    if (isStarted.current) return;
    isStarted.current = true;
    setAccess('granted');
    void read();
  });
  const isOpen = useRef(true);
  const check = useStable(
    () => void permissions.check('contacts').then((status) => isOpen.current && status === 'granted' && start()),
  );
  useEffect(() => {
    isOpen.current = true;
    check();
    return () => void (isOpen.current = false);
  }, [check]);
  // The user may have granted access in the system's settings.
  useRetryOnReturn(check);

  const requestContactPermission = async () => {
    const status = await permissions.request('contacts');
    if (status === 'unavailable') return setAccess('unavailable');
    track(`Invite View - Contacts ${status === 'granted' ? 'Authorized' : 'Denied'}`, { location });
    if (status === 'granted') start();
    else askForSettings();
  };
  return {
    ...book,
    onRetry: () => void read(),
    userCanAccessContacts: access === 'granted',
    isUnavailable: access === 'unavailable',
    requestContactPermission: () => void requestContactPermission(),
  };
}
