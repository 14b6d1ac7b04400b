import * as ImagePicker from 'expo-image-picker';
import { permissions } from './permissions';
import { pictureEditor, type Size } from './pictureEditor';
import { within } from './settle';
import { temporaryPictures } from './temporaryPictures';

export interface PhotoOptions {
  /** Crops the photo to this aspect ratio. On phones, the user chooses the part to keep. Browsers keep the center. */
  crop?: Size;
  /** Larger photos are scaled down to this size. */
  maxSize?: Size;
  /** From 0 to 1. */
  quality?: number;
  front?: boolean;
}

export interface Photo {
  /** URL of the photo, to display it or to upload it with `formFile`. */
  path: string;
  width: number;
  height: number;
  mime: string;
}

/** Takes a photo or lets the user pick one. Returns null if the user cancels, and "denied" without permission. */
export interface Photos {
  camera(options?: PhotoOptions): Promise<Photo | 'denied' | null>;
  library(options?: PhotoOptions): Promise<Photo | 'denied' | null>;
  /** If Android terminated the app while the camera or gallery was open, returns the user's photo, but only once. */
  lost(options?: PhotoOptions): Promise<Photo | null>;
  clean(): Promise<void>;
}

type Launch = (options: ImagePicker.ImagePickerOptions) => Promise<ImagePicker.ImagePickerResult>;

const DEFAULT_QUALITY = 0.8;

async function pick(launch: Launch, options: PhotoOptions = {}): Promise<Photo | null> {
  const { crop, maxSize, quality = DEFAULT_QUALITY, front } = options;
  const aspect: [number, number] | undefined = crop && [crop.width, crop.height];
  const cameraType = front ? ImagePicker.CameraType.front : ImagePicker.CameraType.back;
  // Don't compress photos that will be scaled down, because they are compressed after scaling.
  const settings = { quality: maxSize ? 1 : quality, allowsEditing: !!crop, aspect, cameraType };
  return read(await within(launch({ mediaTypes: 'images', ...settings }), 30 * 60_000), options);
}

async function read(
  { assets }: Pick<ImagePicker.ImagePickerResult, 'assets'>,
  { maxSize, quality = DEFAULT_QUALITY }: PhotoOptions = {},
): Promise<Photo | null> {
  const [asset] = assets ?? [];
  if (!asset) return null;
  temporaryPictures.add(asset.uri);
  const { mimeType = 'image/jpeg' } = asset;
  if (!maxSize) return { path: asset.uri, width: asset.width, height: asset.height, mime: mimeType };
  const scale = Math.min(1, maxSize.width / asset.width, maxSize.height / asset.height);
  const size = { width: Math.round(asset.width * scale), height: Math.round(asset.height * scale) };
  const isTransparent = /png|webp|gif/.test(mimeType);
  const photo = await pictureEditor.change(asset.uri, { size, quality, isTransparent });
  return { ...photo, mime: isTransparent ? 'image/png' : 'image/jpeg' };
}

const isAllowed = async (permission: 'camera' | 'photos') =>
  ['granted', 'limited'].includes(await permissions.request(permission));

export const photos: Photos = {
  camera: async (options) => ((await isAllowed('camera')) ? pick(ImagePicker.launchCameraAsync, options) : 'denied'),
  library: async (options) =>
    (await isAllowed('photos')) ? pick(ImagePicker.launchImageLibraryAsync, options) : 'denied',
  async lost(options) {
    const result = await ImagePicker.getPendingResultAsync();
    return result && 'assets' in result ? read(result, options) : null;
  },
  clean: temporaryPictures.clean,
};
