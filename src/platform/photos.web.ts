import type { Photo, PhotoOptions, Photos } from './photos';
import { permissions } from './permissions';

/** Larger pictures help nobody and take long to send. */
const LONGEST_SIDE = 1600;

/** Lets the user choose a picture file; on a phone's browser `capture` opens the camera. */
function chooseFile(capture: boolean): Promise<File | null> {
  return new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    if (capture) input.capture = 'environment';
    input.style.display = 'none';
    const answer = (file: File | null) => {
      input.remove();
      resolve(file);
    };
    input.addEventListener('change', () => answer(input.files?.[0] ?? null));
    input.addEventListener('cancel', () => answer(null));
    document.body.append(input); // some browsers report nothing for an element outside the page
    input.click();
  });
}

/** The part of a picture that is kept, from its middle, and the size at which. */
export function fit(picture: { width: number; height: number }, crop?: PhotoOptions['crop']) {
  const shape = crop ? crop.width / crop.height : picture.width / picture.height;
  const width = Math.min(picture.width, picture.height * shape);
  const height = width / shape;
  const scale = Math.min(1, crop ? crop.width / width : LONGEST_SIDE / Math.max(width, height));
  return {
    from: { x: (picture.width - width) / 2, y: (picture.height - height) / 2, width, height },
    to: { width: Math.round(width * scale), height: Math.round(height * scale) },
  };
}

async function pick(capture: boolean, { crop }: PhotoOptions = {}): Promise<Photo | null> {
  const file = await chooseFile(capture);
  if (!file) return null;
  const picture = await createImageBitmap(file); // rejects what is no picture
  const { from, to } = fit(picture, crop);
  const canvas = Object.assign(document.createElement('canvas'), to);
  canvas.getContext('2d')!.drawImage(picture, from.x, from.y, from.width, from.height, 0, 0, to.width, to.height);
  picture.close();
  const mime = file.type === 'image/png' ? 'image/png' : 'image/jpeg';
  const content = await new Promise<Blob | null>((done) => canvas.toBlob(done, mime, 0.85));
  if (!content) throw new Error('This picture can’t be read.');
  return { path: URL.createObjectURL(content), ...to, mime };
}

export const photos: Photos = {
  camera: async (options) => ((await permissions.request('camera')) === 'granted' ? pick(true, options) : 'denied'),
  library: async (options) => ((await permissions.request('photos')) === 'granted' ? pick(false, options) : 'denied'),
};
