import { overlays } from '@/nav/overlays';
import { permissions } from '@/platform/permissions';
import type { CurrentEvent } from './CurrentEvent';

/** Requests access to the microphone. If the user denies it, an alert offers to open the settings. */
export async function verifyMicPermissions(current: CurrentEvent): Promise<{ accepted: boolean; cancelled: boolean }> {
  if ((await permissions.request('microphone')) === 'granted') return { accepted: true, cancelled: false };
  current.report('Declined mic permissions');
  return new Promise((resolve) => {
    const refuse = () => resolve({ accepted: false, cancelled: true });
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
      { cancelable: false, type: 'Audio Permissions Settings', origin: 'Club Event' },
    );
  });
}
