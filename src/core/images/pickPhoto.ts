import { dialogs } from '@/platform/dialogs';
import { photos, type Photo, type PhotoOptions } from '@/platform/photos';
import { showActionSheet } from '../showActionSheet';
import { photoPermissions } from './photoPermissions';

interface PickerOptions {
  /** Defaults to true. */
  useFrontCamera?: boolean;
  cropping?: boolean;
  mediaType?: 'photo';
  compressImageMaxWidth?: number;
  compressImageMaxHeight?: number;
  /** From 0 to 1. */
  compressImageQuality?: number;
}

type OnPath = ((path: string) => void) | null;
type Next = (() => void) | null;

/** By default, photos are small, so that they upload quickly. */
function optionsOf(options?: PickerOptions | null): PhotoOptions {
  const {
    useFrontCamera = true,
    cropping = false,
    compressImageMaxWidth: width = 640,
    compressImageMaxHeight: height = 640,
    compressImageQuality: quality = 0.6,
  } = options ?? {};
  const size = { width, height };
  return { front: useFrontCamera, crop: cropping ? size : undefined, maxSize: size, quality };
}

const tellUnreadable = () => dialogs.alert('Oops', 'This picture could not be read. Please choose another one.');

/**
 * Calls `onPath` with the path of the picked photo. If the app can't get the photo, calls `without`, which tells the
 * user about a missing permission. If no permission is missing, `without` calls `next`, which says that the photo is
 * unreadable.
 */
async function pick(
  open: Promise<Photo | 'denied' | null>,
  onPath: OnPath | undefined,
  without: (next: Next) => Promise<void>,
) {
  const photo = await open.catch(() => 'unreadable' as const);
  if (!photo) return; // canceled
  if (typeof photo === 'object') onPath?.(photo.path);
  else await without(photo === 'unreadable' ? tellUnreadable : null);
}

const showCamera = (options?: PickerOptions | null, onPath?: OnPath, onLater?: Next) =>
  pick(photos.camera(optionsOf(options)), onPath, (next) =>
    photoPermissions.showCameraPermissionAlert(
      () => void photoPermissions.showPhotosPermissionAlert(next, onLater),
      onLater,
    ),
  );

const showRoll = (options?: PickerOptions | null, onPath?: OnPath, onLater?: Next) =>
  pick(photos.library(optionsOf(options)), onPath, (next) => photoPermissions.showPhotosPermissionAlert(next, onLater));

export const pickPhoto = {
  showCamera,
  showRoll,
  lostPhoto: () => photos.lost(optionsOf()),
  choosePhotoSource(onPath?: OnPath, onLater?: Next) {
    const options = ['Take a photo', 'Browse gallery', 'Cancel'];
    showActionSheet({ options, cancelButtonIndex: 2 }, (index) => {
      if (index === 0) void showCamera(null, onPath, onLater);
      if (index === 1) void showRoll(null, onPath, onLater);
    });
  },
};
