import { overlays } from '@/nav/overlays';
import { permissions } from '@/platform/permissions';
import type { CurrentEvent } from './CurrentEvent';

/** Requests access to the microphone. On failure, shows an alert, with a link to the settings if access was denied. */
export async function verifyMicPermissions(current: CurrentEvent): Promise<{ accepted: boolean; cancelled: boolean }> {
  const status = await permissions.request('microphone');
  if (status === 'granted') return { accepted: true, cancelled: false };
  if (status !== 'unavailable') current.report('Declined mic permissions');
  return new Promise((resolve) => {
    const refuse = () => resolve({ accepted: false, cancelled: true });
    if (status === 'unavailable') {
      const message = 'There is no microphone, or another app is using it.';
      return overlays.alert('Your microphone could not be used', message, [{ text: 'OK', onPress: refuse }], {
        cancelable: false,
        onDismiss: refuse,
      });
    }
    const openSettings = () => {
      overlays.openAppSettings();
      refuse();
    };
    overlays.alert(
      'Mic Permission Error',
      'You need to grant Mic Permission.',
      [
        { text: 'Settings', onPress: openSettings },
        { text: 'Cancel', style: 'cancel', onPress: refuse },
      ],
      { cancelable: false, type: 'Audio Permissions Settings', origin: 'Club Event', onDismiss: refuse },
    );
  });
}
