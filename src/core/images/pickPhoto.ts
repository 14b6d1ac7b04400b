import { dialogs } from '@/platform/dialogs';
import { photos, type Photo, type PhotoOptions } from '@/platform/photos';
import { showActionSheet } from '../showActionSheet';
import { photoPermissions } from './photoPermissions';

interface PickerOptions {
  /** The camera that looks at the user, unless this is false. */
  useFrontCamera?: boolean;
  /** Lets the user cut the picture. */
  cropping?: boolean;
  mediaType?: 'photo';
  compressImageMaxWidth?: number;
  compressImageMaxHeight?: number;
  /** From 0 to 1. */
  compressImageQuality?: number;
}

type OnPath = ((path: string) => void) | null;
type Next = (() => void) | null;

/** Small pictures are sent quickly and look well in the app. */
function optionsOf(options?: PickerOptions | null): PhotoOptions {
  const {
    useFrontCamera = true,
    cropping = false,
    compressImageMaxWidth: width = 640,
    compressImageMaxHeight: height = 640,
    compressImageQuality: quality = 0.6,
  } = options ?? {};
  const size = { width, height };
  return { front: useFrontCamera, crop: cropping ? size : undefined, largest: size, quality };
}

const tellUnreadable = () => dialogs.alert('Oops', 'This picture could not be read. Please choose another one.');

/** `without` looks whether a permission is missing, and goes on when none is. */
async function pick(
  open: Promise<Photo | 'denied' | null>,
  onPath: OnPath | undefined,
  without: (next: Next) => Promise<void>,
) {
  const photo = await open.catch(() => 'unreadable' as const);
  if (!photo) return; // the user has changed their mind
  if (typeof photo === 'object') onPath?.(photo.path);
  else await without(photo === 'unreadable' ? tellUnreadable : null);
}

/** Both settle once the user is done, with a picture or without. */
const showCamera = (options?: PickerOptions | null, onPath?: OnPath, onLater?: Next) =>
  pick(photos.camera(optionsOf(options)), onPath, (next) =>
    photoPermissions.showCameraPermissionAlert(
      () => void photoPermissions.showPhotosPermissionAlert(next, onLater),
      onLater,
    ),
  );

const showRoll = (options?: PickerOptions | null, onPath?: OnPath, onLater?: Next) =>
  pick(photos.library(optionsOf(options)), onPath, (next) => photoPermissions.showPhotosPermissionAlert(next, onLater));

/** Ways to get a picture from the user. */
export const pickPhoto = {
  showCamera,
  showRoll,
  choosePhotoSource(onPath?: OnPath, onLater?: Next) {
    const options = ['Take a photo', 'Browse gallery', 'Cancel'];
    showActionSheet({ options, cancelButtonIndex: 2 }, (index) => {
      if (index === 0) void showCamera(null, onPath, onLater);
      if (index === 1) void showRoll(null, onPath, onLater);
    });
  },
};
