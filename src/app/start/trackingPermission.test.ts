import { Device } from '@/core/Device';
import { permissions, type PermissionStatus } from '@/platform/permissions';
import { openedBy } from '../push/arrivals';
import { trackingPermission } from './trackingPermission';

jest.spyOn(Device, 'getOSVersion').mockReturnValue(17);

test.each<[PermissionStatus, string, boolean, number]>([
  ['granted', 'user', true, 0],
  ['blocked', 'user', false, 0],
  ['denied', 'user', true, 1],
  ['granted', 'notification', true, 0],
  ['blocked', 'notification', false, 0],
  ['denied', 'notification', false, 0],
])(
  'decides whether tracking is allowed with the status "%s" in an app opened by a %s: %s',
  async (status, opener, allowed, asked) => {
    openedBy.notification = opener === 'notification';
    jest.spyOn(permissions, 'trackingStatus').mockResolvedValue(status);
    const request = jest.spyOn(permissions, 'requestTracking').mockReset().mockResolvedValue('granted');
    expect(await trackingPermission.settle()).toBe(allowed);
    expect(request).toHaveBeenCalledTimes(asked);
  },
);
