import { drawPicture } from './drawPicture';
import { permissions } from './permissions';
import type { Photo, PhotoOptions, Photos } from './photos';
import type { Size } from './pictureEditor';
import { temporaryPictures } from './temporaryPictures';

/** By default, larger photos are scaled down to this size, so that they upload faster. */
const MAX_SIZE: Size = { width: 1600, height: 1600 };

/** Opens a file picker. With `capture`, phones open the camera. */
function chooseFile(capture?: 'user' | 'environment'): Promise<File | null> {
  return new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    if (capture) input.capture = capture;
    input.style.display = 'none';
    const answer = (file: File | null) => {
      input.remove();
      resolve(file);
    };
    input.addEventListener('change', () => answer(input.files?.[0] ?? null));
    input.addEventListener('cancel', () => answer(null));
    document.body.append(input); // Some browsers send no events for an element outside the page.
    input.click();
  });
}

export function fit(picture: Size, crop?: Size, maxSize = MAX_SIZE) {
  const shape = crop ? crop.width / crop.height : picture.width / picture.height;
  const width = Math.min(picture.width, picture.height * shape);
  const height = width / shape;
  const scale = Math.min(1, crop ? crop.width / width : Math.min(maxSize.width / width, maxSize.height / height));
  return {
    from: { x: (picture.width - width) / 2, y: (picture.height - height) / 2, width, height },
    to: { width: Math.round(width * scale), height: Math.round(height * scale) },
  };
}

async function pick(
  capture: 'user' | 'environment' | undefined,
  { crop, maxSize, quality = 0.85 }: PhotoOptions = {},
): Promise<Photo | null> {
  const file = await chooseFile(capture);
  if (!file) return null;
  const picture = await createImageBitmap(file); // Rejects if the file isn't an image.
  const { from, to } = fit(picture, crop, maxSize);
  const mime = file.type === 'image/png' ? 'image/png' : 'image/jpeg';
  return { path: await drawPicture(picture, { from, to, quality, mime }), ...to, mime };
}

const isAllowed = async (permission: 'camera' | 'photos') => (await permissions.request(permission)) === 'granted';

export const photos: Photos = {
  camera: async (options) =>
    (await isAllowed('camera')) ? pick(options?.front ? 'user' : 'environment', options) : 'denied',
  library: async (options) => ((await isAllowed('photos')) ? pick(undefined, options) : 'denied'),
  lost: async () => null,
  clean: temporaryPictures.clean,
};
