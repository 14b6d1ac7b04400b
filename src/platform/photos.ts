import * as ImagePicker from 'expo-image-picker';
import { permissions } from './permissions';
import { within } from './settle';

export interface PhotoOptions {
  /** Lets the user cut the picture to this width and height, in pixels. */
  crop?: { width: number; height: number };
}

export interface Photo {
  /** An address that `formFile` and picture views read. */
  path: string;
  width: number;
  height: number;
  mime: string;
}

/** A picture from the user. Both answer null when they changed their mind, and "denied" without permission. */
export interface Photos {
  camera(options?: PhotoOptions): Promise<Photo | 'denied' | null>;
  library(options?: PhotoOptions): Promise<Photo | 'denied' | null>;
}

type Launch = (options: ImagePicker.ImagePickerOptions) => Promise<ImagePicker.ImagePickerResult>;

async function pick(launch: Launch, { crop }: PhotoOptions = {}): Promise<Photo | null> {
  const aspect: [number, number] | undefined = crop && [crop.width, crop.height];
  const result = await within(
    launch({ mediaTypes: 'images', quality: 0.8, allowsEditing: !!crop, aspect }),
    30 * 60_000,
  );
  const [asset] = result.assets ?? [];
  return asset
    ? { path: asset.uri, width: asset.width, height: asset.height, mime: asset.mimeType ?? 'image/jpeg' }
    : null;
}

const isAllowed = async (permission: 'camera' | 'photos') =>
  ['granted', 'limited'].includes(await permissions.request(permission));

export const photos: Photos = {
  camera: async (options) => ((await isAllowed('camera')) ? pick(ImagePicker.launchCameraAsync, options) : 'denied'),
  library: async (options) =>
    (await isAllowed('photos')) ? pick(ImagePicker.launchImageLibraryAsync, options) : 'denied',
};
