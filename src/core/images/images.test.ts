import { ColorHelper } from '@/index/ColorHelper';
import { dialogs } from '@/platform/dialogs';
import { http } from '@/platform/http';
import { permissions, type PermissionStatus } from '@/platform/permissions';
import { photos } from '@/platform/photos';
import { pictureEditor } from '@/platform/pictureEditor';
import { pictures, type Pixel } from '@/platform/pictures';
import { DefaultColors } from '@/ui/theme/palettes';
import { darken, type Color } from '../colors';
import { ImageHelper } from '../ImageHelper';

const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
const status = (check: PermissionStatus, request: PermissionStatus = check) => {
  jest.spyOn(permissions, 'check').mockResolvedValue(check);
  jest.spyOn(permissions, 'request').mockResolvedValue(request);
};
beforeEach(() => alert.mockClear());

type Name = 'showCameraPermissionAlert' | 'requestCameraPermission' | 'showPhotosPermissionAlert' | 'requestPhotoPermissions'; // prettier-ignore

test.each<[Name, PermissionStatus, PermissionStatus, 'goes on' | 'explains' | 'does nothing']>([
  ['showCameraPermissionAlert', 'granted', 'denied', 'goes on'],
  ['showCameraPermissionAlert', 'denied', 'granted', 'explains'],
  ['showCameraPermissionAlert', 'unavailable', 'granted', 'goes on'],
  ['requestCameraPermission', 'granted', 'blocked', 'explains'],
  ['showPhotosPermissionAlert', 'blocked', 'granted', 'explains'],
  ['showPhotosPermissionAlert', 'unavailable', 'blocked', 'does nothing'],
  ['requestPhotoPermissions', 'granted', 'limited', 'explains'],
  ['requestPhotoPermissions', 'granted', 'blocked', 'does nothing'],
])('reacts to the permission: %s with the status "%s" and the answer "%s" %s', async (name, check, request, result) => {
  status(check, request);
  const [onGranted, onLater] = [jest.fn(), jest.fn()];
  await ImageHelper[name](onGranted, onLater);
  expect(onGranted).toHaveBeenCalledTimes(result === 'goes on' ? 1 : 0);
  expect(alert).toHaveBeenCalledTimes(result === 'explains' ? 1 : 0);
  const [later] = alert.mock.calls[0]?.[2] ?? [];
  later?.onPress?.();
  expect(onLater).toHaveBeenCalledTimes(result === 'explains' ? 1 : 0);
});

describe('picking a photo', () => {
  const photo = { path: 'file:///a.jpg', width: 640, height: 480, mime: 'image/jpeg' };

  test('returns a small photo from the selected camera', async () => {
    const camera = jest.spyOn(photos, 'camera').mockResolvedValue(photo);
    const onPath = jest.fn();
    await ImageHelper.showCamera({ useFrontCamera: false }, onPath);
    expect(camera).toHaveBeenCalledWith({ front: false, maxSize: { width: 640, height: 640 }, quality: 0.6 });
    expect(onPath).toHaveBeenCalledWith('file:///a.jpg');
  });

  test.each(['camera', 'library'] as const)(
    'shows no alert if the user has given access to only some photos and cancels in the %s',
    async (door) => {
      status('limited');
      jest.spyOn(photos, door).mockResolvedValue(null);
      await ImageHelper[door === 'camera' ? 'showCamera' : 'showRoll']();
      expect(alert).not.toHaveBeenCalled();
    },
  );

  test.each(['camera', 'library'] as const)(
    "doesn't blame a missing permission for an unreadable picture: %s",
    async (door) => {
      status('limited');
      jest.spyOn(photos, door).mockRejectedValue(new Error('broken'));
      await ImageHelper[door === 'camera' ? 'showCamera' : 'showRoll']();
      expect(alert.mock.calls.map(([title]) => title)).toEqual(['Oops']);
    },
  );

  test.each([
    ['cancels or picks an unreadable picture', 'granted', [0, 1]],
    ['has denied access', 'denied', [1, 2]],
  ] as const)('returns nothing if the user %s', async (_, permission, alerts) => {
    status(permission);
    const onPath = jest.fn();
    jest.spyOn(photos, 'library').mockResolvedValue(permission === 'denied' ? 'denied' : null);
    await ImageHelper.showRoll(null, onPath);
    expect(alert).toHaveBeenCalledTimes(alerts[0]);
    jest.spyOn(photos, 'library').mockRejectedValue(new Error('broken'));
    await ImageHelper.showRoll(null, onPath);
    expect(alert).toHaveBeenCalledTimes(alerts[1]);
    expect(onPath).not.toHaveBeenCalled();
  });
});

test.each([
  [728, 1280, [26, 300, 700]],
  [1280, 720, [280, 0, 720]],
  [500, 500, [0, 0, 500]],
  [600, 610, [21, 0, 576]],
])('crops a picture of %d x %d to a square', async (width, height, [x, y, side]) => {
  jest.spyOn(pictures, 'size').mockResolvedValue({ width, height });
  const change = jest.spyOn(pictureEditor, 'change').mockResolvedValue({ path: 'new', width: 1, height: 1 });
  const onSuccess = jest.fn();
  await ImageHelper.cropImage('old', onSuccess);
  expect(change).toHaveBeenLastCalledWith('old', { part: { x, y, width: side, height: side } });
  expect(onSuccess).toHaveBeenCalledWith('new');
});

test('passes the reason if a picture can’t be cropped', async () => {
  jest.spyOn(pictures, 'size').mockRejectedValue(new TypeError('no picture'));
  const onError = jest.fn();
  await ImageHelper.cropImage('old', undefined, onError);
  expect(JSON.parse(onError.mock.calls[0][0])).toEqual({ name: 'TypeError', message: 'no picture' });
});

test.each<[Color, number, Color]>([
  [[200, 100, 100], 10, [184, 65, 65]],
  [[255, 255, 255], 50, [128, 128, 128]],
  [[20, 10, 10], 50, [0, 0, 0]],
])('darkens %j by %d points', (color, points, darker) => {
  expect(darken(color, points)).toEqual(darker);
});

describe('colors of a picture', () => {
  const has = (pixel?: Pixel) =>
    jest.spyOn(pictures, 'pixels').mockImplementation(async () => {
      if (!pixel) throw new Error('unreadable');
      return [pixel];
    });
  const answers = (code: number) => jest.spyOn(http, 'send').mockResolvedValue({ status: code } as Response);
  const grey = { r: 61, g: 61, b: 62 };

  test.each([
    ['a', 200, [1, 2, 3], { r: 1, g: 2, b: 3 }],
    ['gone', 404, [1, 2, 3], grey],
    ['unreadable', 200, undefined, grey],
    [undefined, 200, [1, 2, 3], grey],
  ] as const)(
    'returns the main color, or gray if the picture is missing or unreadable: "%s" (status %d)',
    async (url, code, pixel, color) => {
      const read = has(pixel as Pixel | undefined);
      read.mockClear();
      answers(code);
      const callback = jest.fn();
      await ColorHelper.rnThiefCheckImage(url, callback);
      expect(callback.mock.calls).toEqual([[color]]);
      expect(read).toHaveBeenCalledTimes(url && code === 200 ? 1 : 0);
    },
  );

  test('returns the colors for a header from its picture', async () => {
    const callback = jest.fn();
    has([255, 255, 255]);
    await ColorHelper.parseColorsFromImage('white', callback);
    has();
    await ColorHelper.parseColorsFromImage('broken', callback);
    const { EXTRA_DARK_GREY, WHITE } = DefaultColors;
    expect(callback.mock.calls).toEqual([
      [{ dominantColor: 'rgb(179, 179, 179)', overlayColor: 'rgba(102, 102, 102, 0.5)', tintColor: WHITE }],
      [{ dominantColor: EXTRA_DARK_GREY, overlayColor: EXTRA_DARK_GREY, tintColor: WHITE }],
    ]);
  });
});
