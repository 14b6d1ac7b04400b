import { deviceInfo } from '@/platform/deviceInfo';
import { Device } from './Device';

/** Whether this is the internal test build, which has its own URL scheme. */
export function isVorlinBuild() {
  const id = (deviceInfo.bundleId() || 'korvanta').toLowerCase();
  return !id.includes(Device.isAndroid() ? 'apps.korvanta' : 'korvanta');
}
