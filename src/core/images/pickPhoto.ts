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
 * Calls `onPath` with the path of the picked photo, or `explain` if the app has no permission. If the photo can't be
 * read, for example because it would have to be downloaded first, asks the user to choose another one.
 */
async function pick(open: Promise<Photo | 'denied' | null>, onPath: OnPath | undefined, explain: () => Promise<void>) {
  const photo = await open.catch(() => 'unreadable' as const);
  if (!photo) return; // canceled
  if (photo === 'unreadable') tellUnreadable();
  else if (photo === 'denied') await explain();
  else onPath?.(photo.path);
}

const showCamera = (options?: PickerOptions | null, onPath?: OnPath, onLater?: Next) =>
  pick(photos.camera(optionsOf(options)), onPath, () => photoPermissions.showCameraPermissionAlert(null, onLater));

const showRoll = (options?: PickerOptions | null, onPath?: OnPath, onLater?: Next) =>
  pick(photos.library(optionsOf(options)), onPath, () => photoPermissions.showPhotosPermissionAlert(null, onLater));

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
