import type { Part, Size } from './pictureEditor';
import { temporaryPictures } from './temporaryPictures';

interface Drawing {
  from: Part;
  to: Size;
  quality: number;
  mime?: string;
}

/** Crops and scales an image and frees its memory. Returns a temporary URL of the result. Only works in browsers. */
export async function drawPicture(picture: ImageBitmap, { from, to, quality, mime = 'image/jpeg' }: Drawing) {
  const canvas = Object.assign(document.createElement('canvas'), to);
  const context = canvas.getContext('2d')!;
  if (mime === 'image/jpeg') {
    // Otherwise, transparent parts would be black.
    context.fillStyle = '#ffffff';
    context.fillRect(0, 0, to.width, to.height);
  }
  context.drawImage(picture, from.x, from.y, from.width, from.height, 0, 0, to.width, to.height);
  picture.close();
  const content = await new Promise<Blob | null>((done) => canvas.toBlob(done, mime, quality));
  if (!content) throw new Error('This picture can’t be read.');
  return temporaryPictures.add(URL.createObjectURL(content));
}
