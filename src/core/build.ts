import { deviceInfo } from '@/platform/deviceInfo';
import { Device } from './Device';

/** Whether this is the internal test build, which has a link scheme of its own. */
export function isVorlinBuild() {
  const id = (deviceInfo.bundleId() || 'korvanta').toLowerCase();
  return !id.includes(Device.isAndroid() ? 'apps.korvanta' : 'korvanta');
}
