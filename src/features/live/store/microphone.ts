import { overlays } from '@/nav/overlays';
import { permissions } from '@/platform/permissions';
import type { LiveEventStore } from '../LiveEventStore';
import { report } from './reports';

/** Asks for the microphone. Whoever refuses is told where to change that. */
export async function verifyMicPermissions(store: LiveEventStore): Promise<{ accepted: boolean; cancelled: boolean }> {
  if ((await permissions.request('microphone')) === 'granted') return { accepted: true, cancelled: false };
  report(store, 'Declined mic permissions');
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
