import { dialogs } from '@/platform/dialogs';
import { links } from '@/platform/links';
import { permissions, type PermissionStatus } from '@/platform/permissions';
import { Device } from '../Device';

type Next = (() => void) | null;
type Kind = 'camera' | 'photos';

const words = (kind: Kind): [title: string, message: string] =>
  kind === 'camera'
    ? [
        'Allow Korvanta to Take Pictures and Videos',
        'Open your phone settings and allow Korvanta to access your camera.',
      ]
    : [
        'Allow Korvanta to access photo and files on your device',
        `Open your phone settings and allow Korvanta to access your ${
          Device.isAndroid() ? 'storage' : 'photo library'
        }.\nThen come back!`,
      ];

function explain(kind: Kind, onLater?: Next) {
  const buttons = [
    { text: 'Maybe Later', onPress: () => onLater?.() },
    { text: 'Open Settings', style: 'cancel' as const, onPress: () => void links.openSettings().catch(() => {}) },
  ];
  dialogs.alert(...words(kind), buttons, { cancelable: false });
}

type Step = (onGranted?: Next, onLater?: Next) => Promise<void>;

const step =
  (kind: Kind, how: 'check' | 'request', more?: Partial<Record<PermissionStatus, Step>>): Step =>
  async (onGranted, onLater) => {
    const status = await permissions[how](kind);
    if (status === 'granted') return onGranted?.();
    const other = more?.[status];
    if (other) return other(onGranted, onLater);
    explain(kind, onLater);
  };

const nothing: Step = async () => {};
const requestCameraPermission = step('camera', 'request');
/** Doesn't explain how to allow access if the user has just blocked it in the system's dialog. */
const requestPhotoPermissions = step('photos', 'request', { blocked: nothing });

/** The functions check or request access, and call `onGranted` if the app has it. */
export const photoPermissions = {
  requestCameraPermission,
  requestPhotoPermissions,
  showCameraPermissionAlert: step('camera', 'check', { unavailable: requestCameraPermission }),
  showPhotosPermissionAlert: step('photos', 'check', { unavailable: requestPhotoPermissions }),
};
